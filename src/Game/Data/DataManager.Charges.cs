using Zeph;

namespace Korb_Mirel;

/// <summary>Paying for something, if there is enough to pay with.</summary>
public sealed partial class DataManager
{
    /// <summary>What opening a locked level costs in gold.</summary>
    public const int LevelPrice = 10;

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

    /// <summary>Brings the copy in the player's account up to date.</summary>
    partial void SaveToAccount();
}
