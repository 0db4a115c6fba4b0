using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The player's settings.</summary>
public sealed partial class DataManager
{
    public override float GetMusicVolume() => gameData.MusicVolume;

    public override float GetSFXVolume() => gameData.SFXVolume;

    /// <summary>Moving the slider ends a mute as well.</summary>
    public override void SetMusicAudioVolume(float newMusicVolume)
    {
        gameData.MusicVolume = newMusicVolume;
        gameData.musicMover = 1;
        LoadMusicGroupVolume();
        SaveGameData();
    }

    public override void SetSFXAudioVolume(float newSFXVolume)
    {
        gameData.SFXVolume = newSFXVolume;
        gameData.soundMover = 1;
        LoadMusicGroupVolume();
        SaveGameData();
    }

    /// <summary>Applies what is stored.</summary>
    public void LoadMusicGroupVolume()
    {
        Apply(App.Mixer.Music, gameData.MusicVolume, gameData.musicMover);
        Apply(App.Mixer.Effects, gameData.SFXVolume, gameData.soundMover);
    }

    public override bool GetIsVoiceOverOn() => gameData.IsVoiceOverOn;

    public override void SetIsVoiceOverOn(bool Value)
    {
        gameData.IsVoiceOverOn = Value;
        SaveGameData();
    }

    public override bool GetNeedHintConfirmation() => gameData.NeedHintConfirmation;

    public override void SetNeedHintConfirmation(bool Value)
    {
        gameData.NeedHintConfirmation = Value;
        SaveGameData();
    }

    public override int GetCurrentLevel() => gameData.CurrentLevel;

    public override void SetCurrentLevel(int currentLevel)
    {
        gameData.CurrentLevel = currentLevel;
        SaveGameData();
    }

    public override bool GetIsFreeForNow() => gameData.IsFreeForNow;

    public int GetCurrentLanguageIndex() => gameData.currentLanguage;

    /// <param name="mover">The settings page's switch for this group: 1 is on.</param>
    private static void Apply(SoundGroup group, float volume, float mover)
    {
        if (mover < 1)
            UtilityClass.SetVolumeUsingAudioMixer(group, mover);
        else
            group.Decibels = 20 * MathF.Log10(volume); // Half the volume is 6 dB less, and none is silence.
    }
}
