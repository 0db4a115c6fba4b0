using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Korb_Mirel;

/// <summary>Paying for something, if there is enough to pay with.</summary>
public sealed partial class DataManager
{
    /// <summary>What opening a locked level costs in gold.</summary>
    public const int LevelPrice = 10;

    public override bool DeductGoldCoinCount(DeductGoldCoinCountID goldCoinCountID)
    {
        if (!Charge(gameData.GoldCoinCount, Price.GoldFor(goldCoinCountID), RemoveGoldCoinCount, $"{goldCoinCountID}"))
            return false;
        SaveToAccount();
        return true;
    }

    public override bool DeductHintCount(DeductHintCountID hintCountID) => Charge(gameData.HintCount, Price.CountFor(hintCountID), RemoveHintCount, $"{hintCountID}");

    public override bool DeductSkipCount(DeductSkipCountID skipCountID) => Charge(gameData.SkipCount, Price.CountFor(skipCountID), RemoveSkipCount, $"{skipCountID}");

    public override bool DeductVideoCount(DeductVideoCountID videoCountID)
    {
        int count = videoCountID == DeductVideoCountID.SHOW_VIDEO ? Price.LEVEL_VIDEO_COUNT : Price.LEVEL_PUZZLE_VIDEO_COUNT;
        return Charge(gameData.VideoCount, count, RemoveVideoCount, $"{videoCountID}");
    }

    /// <summary>Pays with keys for the locked level that the player has chosen. The page that asked shows the counters itself.</summary>
    public bool DeductKeys()
    {
        int number = UtilityClass.GetCurrentLevelNumberFromCategory(gameData.CurrentLevelCategory, gameData.currentLevelForPurchase);
        int price = UtilityClass.GetLevelUnlockKeyCountValue(number, UtilityClass.GetTotalNoOfLevels(gameData.CurrentLevelCategory, levelData));
        if (gameData.KeyCount < price)
            return false;
        Change(ref gameData.KeyCount, -price, $"unlocks level {gameData.currentLevelForPurchase}");
        SaveGameData();
        return true;
    }

    /// <summary>The same with gold.</summary>
    public bool DeductCoin()
    {
        if (gameData.GoldCoinCount < LevelPrice)
            return false;
        Change(ref gameData.GoldCoinCount, -LevelPrice, $"unlocks level {gameData.currentLevelForPurchase}");
        SaveGameData();
        return true;
    }

    private static bool Charge(int balance, int price, Action<int, int, string> remove, string reason)
    {
        if (balance < price)
            return false;
        remove(price, 0, reason);
        return true;
    }

    /// <summary>Brings the copy in the player's account up to date.</summary>
    partial void SaveToAccount();
}
