using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>The button that turns the sounds and music of Urchin Home off and on. All other games keep theirs.</summary>
public sealed class SoundButton : Component
{
    private const string SoundSetting = "SoundSettings";

    public Art? soundButtonEnabled, soundButtonDisabled; // The button's picture while sounds are on, and while they are off.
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

    /// <summary>Shows whether sounds are on. If they are off, also stops the music; <see cref="ToggleSoundButton"/> starts it again.</summary>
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
