using System.Runtime.CompilerServices;
using Korb_Mirel;

namespace Quor_Common;

public partial class QuorDataManager
{
    public int GetSilverCoinCount() => Hub.GetSilverCoinCount();

    public void AddCoins(int amount, int delay) => AddGoldCoinCount(amount, delay);

    public void AddHintCount(int amount, int delay) => Add(Hub.AddHintCount, amount, delay);

    public void AddVideoCount(int amount, int delay) => Add(Hub.AddVideoCount, amount, delay);

    public void AddSkipCount(int amount, int delay) => Add(Hub.AddSkipCount, amount, delay);

    public void RemoveCoins(int amount, int delay, [CallerMemberName] string reason = "") => RemoveGoldCoinCount(amount, delay, reason);

    public void RemoveSilverCoinCount(int amount, int delay, [CallerMemberName] string reason = "") => Hub.RemoveSilverCoinCount(amount, delay, reason);

    public void RemoveSilverKeyCount(int amount, int delay, [CallerMemberName] string reason = "") => Hub.RemoveSilverKeyCount(amount, delay, reason);

    public void SetQuorGameDataValues() => Hub.LoadMusicGroupVolume();

    public void SetIsVoiceOverOn(bool value) => Hub.SetIsVoiceOverOn(value);

    public bool GetIsVoiceOverOn() => Hub.GetIsVoiceOverOn();

    public int GetTotalLevels() => QuorGameData.numTotalLevels;

    public int GetCurrentLevel() => QuorGameData.CurrentLevel;

    public int GetNeededGoldCoinSkipCount(DeductGoldCoinCountID goldCoinCountID) => GetPrice(goldCoinCountID) - GetGoldCoinCount();
}
