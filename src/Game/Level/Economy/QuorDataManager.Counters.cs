using System.Runtime.CompilerServices;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Counters and settings. What is added here stays in the copy, until the player's own purse changes: rewards go through the level's manager instead.
/// </summary>
public partial class QuorDataManager
{
    public int GetGoldCoinCount() => QuorGameData.GoldCoinCount;

    public int GetVideoCount() => QuorGameData.VideoCount;

    public void AddGoldCoinCount(int amount, int delay) => Add(ref QuorGameData.GoldCoinCount, amount, delay);

    public void AddSilverCoinCount(int amount, int delay) => Add(ref QuorGameData.SilverCoinCount, amount, delay);

    public void AddSilverKeyCount(int amount, int delay) => Add(ref QuorGameData.SilverKeyCount, amount, delay);

    public void RemoveGoldCoinCount(int amount, int delay, [CallerMemberName] string reason = "") =>
        Remove(ref QuorGameData.GoldCoinCount, amount, delay, hub => hub.RemoveGoldCoinCount(amount, 0, reason));

    public void RemoveHintCount(int amount, int delay, [CallerMemberName] string reason = "") =>
        Remove(ref QuorGameData.HintCount, amount, delay, hub => hub.RemoveHintCount(amount, 0, reason));

    public void RemoveVideoCount(int amount, int delay, [CallerMemberName] string reason = "") =>
        Remove(ref QuorGameData.VideoCount, amount, delay, hub => hub.RemoveVideoCount(amount, 0, reason));

    public void RemoveSkipCount(int amount, int delay, [CallerMemberName] string reason = "") =>
        Remove(ref QuorGameData.SkipCount, amount, delay, hub => hub.RemoveSkipCount(amount, 0, reason));

    public void SetMusicAudioVolume(float volume)
    {
        QuorGameData.MusicVolume = volume;
        App.Mixer.Music.Decibels = 20 * MathF.Log10(volume);
        SaveGameData();
    }

    public void SetSFXAudioVolume(float volume)
    {
        QuorGameData.SFXVolume = volume;
        App.Mixer.Effects.Decibels = 20 * MathF.Log10(volume);
        SaveGameData();
    }

    public float GetMusicVolume() => QuorGameData.MusicVolume;

    public float GetSFXVolume() => QuorGameData.SFXVolume;

    public void SetIsVoiceOverOn(bool value)
    {
        QuorGameData.IsVoiceOverOn = value;
        SaveGameData();
    }

    public void SetNeedHintConfirmation(bool value)
    {
        QuorGameData.NeedHintConfirmation = value;
        SaveGameData();
    }

    public bool GetNeedHintConfirmation() => QuorGameData.NeedHintConfirmation;

    public void SetCurrentLevel(int level)
    {
        QuorGameData.CurrentLevel = level;
        SaveGameData();
    }

    private void Add(ref int counter, int amount, int delay)
    {
        counter += amount;
        SaveGameData();
        Later(delay, UpdateUI);
    }

    private void Remove(ref int counter, int amount, int delay, Action<BaseDataManager> removeFromPurse)
    {
        if (BaseDataManager != null)
            removeFromPurse(BaseDataManager);
        else
            Add(ref counter, -amount, delay);
    }
}
