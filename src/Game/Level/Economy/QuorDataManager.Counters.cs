using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Counters and settings. What is added here stays in the copy, until the player's own purse changes: rewards go through the level's manager instead.
/// </summary>
public partial class QuorDataManager
{
    public int GetGoldCoinCount() => QuorGameData.GoldCoinCount;

    public int GetSilverCoinCount() => QuorGameData.SilverCoinCount;

    public int GetHintCount() => QuorGameData.HintCount;

    public int GetVideoCount() => QuorGameData.VideoCount;

    public int GetSkipCount() => QuorGameData.SkipCount;

    public void AddGoldCoinCount(int amount, int delay) => Add(ref QuorGameData.GoldCoinCount, amount, delay);

    public void AddCoins(int amount, int delay) => AddGoldCoinCount(amount, delay);

    public void AddSilverCoinCount(int amount, int delay) => Add(ref QuorGameData.SilverCoinCount, amount, delay);

    public void AddSilverKeyCount(int amount, int delay) => Add(ref QuorGameData.SilverKeyCount, amount, delay);

    public void AddHintCount(int amount, int delay) => Add(ref QuorGameData.HintCount, amount, delay);

    public void AddVideoCount(int amount, int delay) => Add(ref QuorGameData.VideoCount, amount, delay);

    public void AddSkipCount(int amount, int delay) => Add(ref QuorGameData.SkipCount, amount, delay);

    public void RemoveGoldCoinCount(int amount, int delay) =>
        Remove(ref QuorGameData.GoldCoinCount, amount, delay, (hub, taken) => hub.RemoveGoldCoinCount(taken, 0));

    public void RemoveCoins(int amount, int delay) => RemoveGoldCoinCount(amount, delay);

    public void RemoveSilverCoinCount(int amount, int delay) =>
        Remove(ref QuorGameData.SilverCoinCount, amount, delay, (hub, taken) => hub.RemoveSilverCoinCount(taken, 0));

    public void RemoveSilverKeyCount(int amount, int delay) =>
        Remove(ref QuorGameData.SilverKeyCount, amount, delay, (hub, taken) => hub.RemoveSilverKeyCount(taken, 0));

    public void RemoveHintCount(int amount, int delay) =>
        Remove(ref QuorGameData.HintCount, amount, delay, (hub, taken) => hub.RemoveHintCount(taken, 0));

    public void RemoveVideoCount(int amount, int delay) =>
        Remove(ref QuorGameData.VideoCount, amount, delay, (hub, taken) => hub.RemoveVideoCount(taken, 0));

    public void RemoveSkipCount(int amount, int delay) =>
        Remove(ref QuorGameData.SkipCount, amount, delay, (hub, taken) => hub.RemoveSkipCount(taken, 0));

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

    public void SetQuorGameDataValues()
    {
        SetMusicAudioVolume(QuorGameData.MusicVolume);
        SetSFXAudioVolume(QuorGameData.SFXVolume);
    }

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

    public bool GetIsVoiceOverOn() => QuorGameData.IsVoiceOverOn;

    public bool GetNeedHintConfirmation() => QuorGameData.NeedHintConfirmation;

    public bool GetIsFreeForNow() => QuorGameData.IsFreeForNow;

    public int GetTotalLevels() => QuorGameData.numTotalLevels;

    public int GetCurrentLevel() => QuorGameData.CurrentLevel;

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

    private void Remove(ref int counter, int amount, int delay, Action<BaseDataManager, int> removeFromPurse)
    {
        if (BaseDataManager != null)
            removeFromPurse(BaseDataManager, amount);
        else
            Add(ref counter, -amount, delay);
    }
}
