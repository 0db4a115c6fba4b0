using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>Some like the urchin, but not his humming. It silences this game alone, music and all.</summary>
public sealed class SoundButton : Component
{
    private const string SoundSetting = "SoundSettings";

    public Art? soundButtonEnabled, soundButtonDisabled;
    public Picture? Image;
    public Speaker? music;

    public void ToggleSoundButton()
    {
        GameManager.soundEnabled = !GameManager.soundEnabled;
        App.Preferences.Set(SoundSetting, GameManager.soundEnabled ? 1 : 0);
        if (GameManager.soundEnabled)
            music?.Play();
        LoadSoundButtonImage();
    }

    public void LoadSoundButtonImage()
    {
        if (!GameManager.soundEnabled)
            music?.Stop();
        Image?.Art = GameManager.soundEnabled ? soundButtonEnabled : soundButtonDisabled;
    }

    protected override void Started()
    {
        GameManager.soundEnabled = App.Preferences.Number(SoundSetting, 1) != 0;
        LoadSoundButtonImage();
    }
}
