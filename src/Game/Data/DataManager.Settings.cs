// The player's settings. Each change is saved at once.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    public override float GetMusicVolume() => gameData.MusicVolume;

    public override float GetSFXVolume() => gameData.SFXVolume;

    /// <summary>Sets the volume of the music, and unmutes it.</summary>
    /// <param name="newMusicVolume">From 0 to 1.</param>
    public override void SetMusicAudioVolume(float newMusicVolume)
    {
        gameData.MusicVolume = newMusicVolume;
        SetAudible(ref gameData.musicMover, true);
    }

    /// <summary>Sets the volume of the sound effects, and unmutes them.</summary>
    /// <param name="newSFXVolume">From 0 to 1.</param>
    public override void SetSFXAudioVolume(float newSFXVolume)
    {
        gameData.SFXVolume = newSFXVolume;
        SetAudible(ref gameData.soundMover, true);
    }

    /// <summary>Mutes the music, or unmutes it at its former volume.</summary>
    public void MusicOnOff() => SetAudible(ref gameData.musicMover, gameData.musicMover < 1);

    /// <summary>Mutes the sound effects, or unmutes them at their former volume.</summary>
    public void SoundOnOff() => SetAudible(ref gameData.soundMover, gameData.soundMover < 1);

    /// <summary>Applies the saved volumes of music and sound effects to the sound output.</summary>
    public void LoadMusicGroupVolume()
    {
        Apply(App.Mixer.Music, gameData.MusicVolume, gameData.musicMover);
        Apply(App.Mixer.Effects, gameData.SFXVolume, gameData.soundMover);
    }

    public void SetBrightness(float brightness)
    {
        App.Screen.Brightness = gameData.Brightness = brightness;
        SaveGameData();
    }

    public override bool GetIsVoiceOverOn() => gameData.IsVoiceOverOn;

    public override void SetIsVoiceOverOn(bool Value)
    {
        gameData.IsVoiceOverOn = Value;
        SaveGameData();
        if (Value)
            UtilityClass.VoiceOverON();
        else
            UtilityClass.VoiceOverOFF();
    }

    public override bool GetNeedHintConfirmation() => gameData.NeedHintConfirmation;

    public override void SetNeedHintConfirmation(bool Value)
    {
        gameData.NeedHintConfirmation = Value;
        SaveGameData();
        if (Value)
            UtilityClass.HintdeductionPopUpON();
        else
            UtilityClass.HintdeductionPopUpOFF();
    }

    public override bool GetIsFreeForNow() => gameData.IsFreeForNow;

    /// <summary>
    /// Returns the number of the player's language, counted from 1. Until they have chosen one: 1 for English, or 0 while the game starts for the first time.
    /// </summary>
    public int GetCurrentLanguageIndex() => gameData.currentLanguage;

    /// <summary>Mutes or unmutes music or sound effects.</summary>
    /// <param name="mover">The record's field for this: <see cref="GameData.musicMover"/> or <see cref="GameData.soundMover"/>. Becomes 1; 0 if muted.</param>
    private void SetAudible(ref float mover, bool isHeard)
    {
        float before = mover;
        mover = isHeard ? 1 : 0;
        LoadMusicGroupVolume();
        SaveGameData();
        if (mover != before)
            InvokeUIUpdate();
    }

    /// <param name="mover">1 if the group is heard, 0 if it is muted.</param>
    private static void Apply(SoundGroup group, float volume, float mover)
    {
        if (mover < 1)
            UtilityClass.SetVolumeUsingAudioMixer(group, mover);
        else
            group.Decibels = 20 * MathF.Log10(volume); // Half the volume is 6 dB less; 0 is silence.
    }
}
