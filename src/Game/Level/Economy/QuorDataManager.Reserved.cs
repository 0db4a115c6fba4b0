using System.Runtime.CompilerServices;
using Korb_Mirel;

namespace Quor_Common;

public partial class QuorDataManager
{
    public int GetSilverCoinCount() => QuorGameData.SilverCoinCount;

    public int GetHintCount() => QuorGameData.HintCount;

    public int GetSkipCount() => QuorGameData.SkipCount;

    public void AddCoins(int amount, int delay) => AddGoldCoinCount(amount, delay);

    public void AddHintCount(int amount, int delay) => Add(ref QuorGameData.HintCount, amount, delay);

    public void AddVideoCount(int amount, int delay) => Add(ref QuorGameData.VideoCount, amount, delay);

    public void AddSkipCount(int amount, int delay) => Add(ref QuorGameData.SkipCount, amount, delay);

    public void RemoveCoins(int amount, int delay, [CallerMemberName] string reason = "") => RemoveGoldCoinCount(amount, delay, reason);

    public void RemoveSilverCoinCount(int amount, int delay, [CallerMemberName] string reason = "") =>
        Remove(ref QuorGameData.SilverCoinCount, amount, delay, hub => hub.RemoveSilverCoinCount(amount, 0, reason));

    public void RemoveSilverKeyCount(int amount, int delay, [CallerMemberName] string reason = "") =>
        Remove(ref QuorGameData.SilverKeyCount, amount, delay, hub => hub.RemoveSilverKeyCount(amount, 0, reason));

    public void SetQuorGameDataValues()
    {
        SetMusicAudioVolume(QuorGameData.MusicVolume);
        SetSFXAudioVolume(QuorGameData.SFXVolume);
    }

    public bool GetIsVoiceOverOn() => QuorGameData.IsVoiceOverOn;

    public bool GetIsFreeForNow() => QuorGameData.IsFreeForNow;

    public int GetTotalLevels() => QuorGameData.numTotalLevels;

    public int GetCurrentLevel() => QuorGameData.CurrentLevel;

    public int GetNeededGoldCoinSkipCount(DeductGoldCoinCountID goldCoinCountID) => GetPrice(goldCoinCountID) - QuorGameData.GoldCoinCount;
}
