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
        Hear(ref gameData.musicMover, true);
    }

    public override void SetSFXAudioVolume(float newSFXVolume)
    {
        gameData.SFXVolume = newSFXVolume;
        Hear(ref gameData.soundMover, true);
    }

    /// <summary>Silence, or as loud as it was.</summary>
    public void MusicOnOff() => Hear(ref gameData.musicMover, gameData.musicMover < 1);

    public void SoundOnOff() => Hear(ref gameData.soundMover, gameData.soundMover < 1);

    /// <summary>Applies what is stored.</summary>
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

    public int GetCurrentLanguageIndex() => gameData.currentLanguage;

    /// <param name="mover">Is 1 while this group is heard.</param>
    private void Hear(ref float mover, bool isHeard)
    {
        float before = mover;
        mover = isHeard ? 1 : 0;
        LoadMusicGroupVolume();
        SaveGameData();
        if (mover != before)
            InvokeUIUpdate();
    }

    /// <param name="mover">The settings page's switch for this group: 1 is on.</param>
    private static void Apply(SoundGroup group, float volume, float mover)
    {
        if (mover < 1)
            UtilityClass.SetVolumeUsingAudioMixer(group, mover);
        else
            group.Decibels = 20 * MathF.Log10(volume); // Half the volume is 6 dB less, and none is silence.
    }
}
