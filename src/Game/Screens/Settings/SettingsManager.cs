using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page with the player's settings, in the menu and in levels. Each change takes effect at once and is saved.</summary>
public sealed class SettingsManager : Component
{
    public Slider? MusicSlider, SFXSlider, brightnessSlider;
    public Toggle? VoiceOverButton, HintPopUpButton;

    // The page with the languages, and the button that opens it. If a scene has no such page, the button is hidden.
    public Node? languagePanel, LanguageButton;
    public Node? PrivacyPanel;

    /// <summary>Shown if there is a newer version of the game to download.</summary>
    public Node? Newer;

    private static DataManager Hub => DataManager.Instance;

    public void ChangeMusicVolume(float volume) => Hub.SetMusicAudioVolume(volume);

    public void ChangeSFXVolume(float volume) => Hub.SetSFXAudioVolume(volume);

    public void OnBrightnessChanged(float brightness) => Hub.SetBrightness(brightness);

    public void ChangeVoiceOver(bool isOn) => Hub.SetIsVoiceOverOn(isOn);

    public void ChangeHintPopUp(bool isAsked)
    {
        Hub.SetNeedHintConfirmation(isAsked);
        Hub.OnToggleNeedHint?.Invoke(isAsked);
    }

    public void LoadLanguagePage()
    {
        languagePanel?.Show();
        Hub.InvokeUIUpdate();
    }

    public void LoadPrivacayPanel() => PrivacyPanel?.Show();

    public void RateUs() => InAppReviewManager.Instance.Alive()?.RequestReview();

    /// <summary>Opens the web page from which the newest version of the game can be downloaded.</summary>
    public void Upgrade() => App.OpenLink(UtilityData.rateUsUrl);

    public void LoadCreditPage() => Hub.LoadCreditPage();

    public void CloseBtn()
    {
        Node.Hide();
        Hub.OnSettingsPageClosed?.Invoke();
    }

    protected override void Enabled()
    {
        Newer?.IsOn = Hub.gameData.ischeckUpdate;
        LanguageButton?.IsOn = languagePanel != null;
        MusicSlider?.SetQuietly(Hub.GetMusicVolume());
        SFXSlider?.SetQuietly(Hub.GetSFXVolume());
        brightnessSlider?.SetQuietly(Hub.gameData.Brightness);
        VoiceOverButton?.SetQuietly(Hub.GetIsVoiceOverOn());
        HintPopUpButton?.SetQuietly(Hub.GetNeedHintConfirmation());
    }
}
