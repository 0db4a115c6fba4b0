using Korb_Mirel;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

// What helps cost now, and the methods that take their price from the player. Labels and dialogs get the prices here, too.
public partial class QuorDataManager
{
    public int GetPrice(DeductGoldCoinCountID goldCoinCountID) => goldCoinCountID switch
    {
        DeductGoldCoinCountID.SOLVING_HINT or DeductGoldCoinCountID.LEVEL_SKIP => 0, // Locks give the level's hint, and the skip of a level costs skips.
        _ => Price.GoldPrice(DataManager.Instance.GetTotalLevelsCompletedOnyEscapeGame(), goldCoinCountID),
    };

    /// <returns>False if the player has too little. Then nothing is taken.</returns>
    public bool DeductGoldCoinCount(DeductGoldCoinCountID goldCoinCountID)
    {
        if (goldCoinCountID == DeductGoldCoinCountID.LEVEL_HINT)
            UtilityClass.AnalyticsHintCash();
        return Charge(GetGoldCoinCount(), GetPrice(goldCoinCountID), RemoveGoldCoinCount, $"{goldCoinCountID}");
    }

    public bool DeductHintCount(DeductHintCountID hintCountID)
    {
        int count = Price.PriceOf(hintCountID);
        if (!Charge(GetHintCount(), count, RemoveHintCount, $"{hintCountID}"))
            return false;
        if (hintCountID is DeductHintCountID.SHOW_HINT or DeductHintCountID.SHOW_PUZZLE_HINT)
            OnHintCountUsed?.Invoke(count, hintCountID == DeductHintCountID.SHOW_HINT ? 0 : 1);
        return true;
    }

    public bool DeductVideoCount(DeductVideoCountID videoCountID)
    {
        (int count, int kind) = videoCountID switch
        {
            DeductVideoCountID.SHOW_VIDEO => (Price.LEVEL_VIDEO_COUNT, 0),
            DeductVideoCountID.SHOW_PUZZLE_VIDEO => (Price.LEVEL_PUZZLE_VIDEO_COUNT, 1),
            _ => (0, -1),
        };
        if (!Charge(GetVideoCount(), count, RemoveVideoCount, $"{videoCountID}"))
            return false;
        OnVideoCountUsed?.Invoke(count, kind);
        return true;
    }

    public bool DeductSkipCount(DeductSkipCountID skipCountID)
    {
        int count = Price.PriceOf(skipCountID);
        if (!Charge(GetSkipCount(), count, RemoveSkipCount, $"{skipCountID}"))
            return false;
        if (skipCountID == DeductSkipCountID.SHOW_PUZZLE_SKIP)
            OnSkipCountUsed?.Invoke(count, 1);
        return true;
    }

    /// <summary>How many skips the player still lacks to pay for this one; 0 or less if they have enough.</summary>
    public int GetNeededSkipCount(DeductSkipCountID skipCountID) => Price.PriceOf(skipCountID) - GetSkipCount();

    private static bool Charge(int balance, int price, Action<int, int, string> remove, string reason)
    {
        if (balance < price)
            return false;
        remove(price, 1, reason);
        return true;
    }
}
