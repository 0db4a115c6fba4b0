using Engine;

namespace Quor_Common;

/// <summary>A simple menu for a level's scene that developers run alone, without the rest of the game. Players see <c>LevelSettingsPage</c> instead.</summary>
public sealed class QuorSettingsPage : Component
{
    private const float ResetSeconds = 0.5f;

    public QuorGameManager? GameManager;
    public Button? CloseButton, HomeButton, ResetButton, StoreButton, SkipLevelButton;
    public Slider? MusicSlider, SFXSlider;

    private QuorGameManager Helps => GameManager ??= Scenes.Find<QuorGameManager>(Node)!;

    public void OpenSettingsPage() => Node.Show();

    public void CloseSettingsPage()
    {
        Node.Hide();
        Helps.CloseSettingsPage();
    }

    public void OnHomeButtonClicked()
    {
        Helps.GoHome();
        Scenes.Load(BaseQuorCommonClass.QuorMainMenuSceneName);
    }

    public void OnResetButtonClicked()
    {
        Helps.ResetCurrentLevel();
        Later(ResetSeconds, () => Scenes.Load(Node.Scene!.Name));
    }

    public void OnStoreButtonClicked()
    {
        CloseSettingsPage();
        Helps.OpenStorePage();
    }

    public void OnSkipLevelButtonClicked() => Helps.OnClickLevelSkip();

    public void OnMusicValueChanged(float value) => Helps.QuorDataManager.SetMusicAudioVolume(value);

    public void OnSFXValueChanged(float value) => Helps.QuorDataManager.SetSFXAudioVolume(value);

    public void LoadSoundVolume()
    {
        MusicSlider?.SetQuietly(Helps.QuorDataManager.GetMusicVolume());
        SFXSlider?.SetQuietly(Helps.QuorDataManager.GetSFXVolume());
    }

    protected override void Enabled() => LoadSoundVolume();

    protected override void Started()
    {
        CloseButton?.OnClick.Add(CloseSettingsPage);
        HomeButton?.OnClick.Add(OnHomeButtonClicked);
        ResetButton?.OnClick.Add(OnResetButtonClicked);
        StoreButton?.OnClick.Add(OnStoreButtonClicked);
        SkipLevelButton?.OnClick.Add(OnSkipLevelButtonClicked);
        MusicSlider?.OnChanged.Add(OnMusicValueChanged);
        SFXSlider?.OnChanged.Add(OnSFXValueChanged);
    }
}
