using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>The menu of a level: its settings, and buttons to leave, restart or skip the level. Changed settings apply and are saved at once.</summary>
public sealed partial class LevelSettingsPage : Component
{
    public GameManager? GameManager;
    public Button? CloseButton, LevelsButton, StoreButton, HomeButton, RateUsButton, SupportButton, ResetButton;
    public Button? HintPopUpButton, VoiceOverButton, LevelSkipButton, ReloadAssetsButton;

    // Of each pair, one is shown.
    public Node? HintShowOn, HintShowOff, VoiceOverOn, VoiceOverOff;

    /// <summary>Buttons that are hidden during a friend's challenge, such as the one that restarts the level.</summary>
    public List<Node> NotInChallenge = [];

    /// <summary>The address of the game's makers. Empty until the player presses the button to write to them.</summary>
    public Label? MailAddress;

    public Slider? MusicSlider, SFXSlider, brightnessSlider;
    public Picture? MusicImage, SFXImage;
    public TaskManager? taskManager;
    public BaseLevelManager? baseLevelManager;

    private static DataManager Hub => DataManager.Instance;
    private static GameData Data => Hub.gameData;

    public void OpenSettingsPage() => Node.Show();

    public void CloseSettingsPage()
    {
        Node.Hide();
        GameManager?.CloseSettingsPage();
    }

    /// <summary>Opens the store. When the player closes it, the menu opens again.</summary>
    public void OpenStorePage()
    {
        CloseSettingsPage();
        GameManager?.StorePage?.OnStoreClosed += ReturnFromStore; // Called after the level goes on, so the menu pauses it again.
        Hub.OpenStorePage?.Invoke(); // Unlike GameManager.OpenStorePage, this also pauses the level's puzzles.
    }

    public void ShowWalkthrough()
    {
        CloseSettingsPage();
        GameManager?.ShowWalkthrough();
    }

    /// <summary>Closes the menu, and asks whether to skip the level.</summary>
    public void SkipCurrentLevel()
    {
        CloseSettingsPage();
        GameManager?.SkipCurrentLevel();
    }

    /// <summary>Leaves the level for the chapter's map.</summary>
    public void GoToLevelsPage()
    {
        if (SaveManager.HasEnded)
            return;
        UtilityData.mainMenuId = UtilityData.MenuOnMap;
        (int chapter, int level, int progress) = LevelAndProgress();
        UtilityClass.AnalyticsLevelExitToLevelsEvent(chapter, level, progress);
        GoHome();
    }

    /// <summary>Leaves the level for the main menu. During a friend's challenge, which is lost then, a dialog asks first.</summary>
    public void AskToGoHome()
    {
        if (!CurrentActiveChallenge.IsInChallenge)
        {
            GoHome();
            return;
        }

        CloseSettingsPage();
        Hub.EscapeGame();
    }

    public void GoHome()
    {
        if (SaveManager.HasEnded)
            return; // The level is over, and its next page is loading already.
        (int chapter, int level, int progress) = LevelAndProgress();
        GameManager?.OnHome();
        UtilityClass.AnalyticsLevelExitToHomeEvent(chapter, level, progress);
        Hub.LeaveLevel();
    }

    public void ResetLevel()
    {
        GameManager?.ResetCurrentLevel();
        Hub.ResetFirstTaskShown(Data.CurrentLevel);
    }

    public void RateUs() => InAppReviewManager.Instance.Alive()?.RequestReview();

    public void Support() => MailLinkSO.Open(MailAddress);

    public void ChangeHintPopUp()
    {
        Hub.SetNeedHintConfirmation(!Hub.GetNeedHintConfirmation());
        ShowChoices();
    }

    public void ChangeVoiceOver()
    {
        Hub.SetIsVoiceOverOn(!Hub.GetIsVoiceOverOn());
        ShowChoices();
    }

    public void ChangeMusicVolume(float value)
    {
        Hub.SetMusicAudioVolume(value);
        MusicImage?.Fill = value;
    }

    public void ChangeSFXVolume(float value)
    {
        Hub.SetSFXAudioVolume(value);
        SFXImage?.Fill = value;
    }

    public void OnBrightnessChanged(float value) => Hub.SetBrightness(value);

    /// <summary>Leaves the level for a page that downloads its files again. The player's progress in it stays.</summary>
    public void ReloadAssets()
    {
        Scenes.Load("ReloadAssets");
        UtilityClass.DeleteLocalizationFiles(Data.CurrentLevel);
    }

    /// <summary>
    /// Ends the level at once as completed, without a price. For developers: <see cref="LevelSkipButton"/> is always hidden. Players skip the level by
    /// <see cref="SkipCurrentLevel"/>.
    /// </summary>
    public void LevelSkip()
    {
        UtilityData.LEVEL_SKIPED = 1;
        baseLevelManager?.Debug_CompleteLevel();
    }

    protected override void Enabled()
    {
        ShowChoices();
        MailAddress?.Text = "";
        ReloadAssetsButton?.Node.IsOn = Hub.RetrieveDeleteFolderData(Data.CurrentLevel) != ""; // Only for levels that were downloaded.
        NotInChallenge.ForEach(way => way.IsOn = !CurrentActiveChallenge.IsInChallenge);
        MusicSlider?.SetQuietly(Hub.GetMusicVolume());
        SFXSlider?.SetQuietly(Hub.GetSFXVolume());
        brightnessSlider?.SetQuietly(Data.Brightness);
        MusicImage?.Fill = Hub.GetMusicVolume();
        SFXImage?.Fill = Hub.GetSFXVolume();
    }

    protected override void Started()
    {
        baseLevelManager ??= Scenes.Find<BaseLevelManager>(Node);
        taskManager ??= Scenes.Find<TaskManager>(Node);
        CloseButton?.OnClick.Add(CloseSettingsPage);
        LevelsButton?.OnClick.Add(GoToLevelsPage);
        StoreButton?.OnClick.Add(OpenStorePage);
        HomeButton?.OnClick.Add(GoHome);
        RateUsButton?.OnClick.Add(RateUs);
        SupportButton?.OnClick.Add(Support);
        ResetButton?.OnClick.Add(ResetLevel);
        HintPopUpButton?.OnClick.Add(ChangeHintPopUp);
        VoiceOverButton?.OnClick.Add(ChangeVoiceOver);
        LevelSkipButton?.OnClick.Add(LevelSkip);
        ReloadAssetsButton?.OnClick.Add(ReloadAssets);
        MusicSlider?.OnChanged.Add(ChangeMusicVolume);
        SFXSlider?.OnChanged.Add(ChangeSFXVolume);
        brightnessSlider?.OnChanged.Add(OnBrightnessChanged);
        LevelSkipButton?.Node.Hide();
    }

    private static (int Chapter, int Level, int Progress) LevelAndProgress() => (
        (int)Data.CurrentLevelCategory,
        UtilityClass.GetCurrentLevelNumberFromCategory(Data.CurrentLevelCategory, Data.CurrentLevel),
        (int)SaveManager.LevelData.currentLevelProgress);

    private void ReturnFromStore()
    {
        GameManager!.StorePage!.OnStoreClosed -= ReturnFromStore;
        GameManager.QuorGameManager?.OpenSettingsPage();
    }

    private void ShowChoices()
    {
        Choose(Hub.GetNeedHintConfirmation(), HintShowOn, HintShowOff);
        Choose(Hub.GetIsVoiceOverOn(), VoiceOverOn, VoiceOverOff);

        static void Choose(bool isOn, Node? on, Node? off)
        {
            on?.IsOn = isOn;
            off?.IsOn = !isOn;
        }
    }
}
