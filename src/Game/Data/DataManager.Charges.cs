// Paying to unlock a level.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>What it costs to unlock a level with gold.</summary>
    public const int LevelPrice = 10;

    /// <summary>Pays keys to unlock the level <c>currentLevelForPurchase</c>. Doesn't update the counters: the calling page does.</summary>
    /// <returns>False if the player has too few keys.</returns>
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

    /// <summary>Pays gold to unlock the level <c>currentLevelForPurchase</c>. Doesn't update the counters.</summary>
    /// <returns>False if the player has too little gold.</returns>
    public bool DeductCoin()
    {
        if (gameData.GoldCoinCount < LevelPrice)
            return false;
        Change(ref gameData.GoldCoinCount, -LevelPrice, $"unlocks level {gameData.currentLevelForPurchase}");
        SaveGameData();
        return true;
    }

    /// <summary>Updates the copy of the records in the player's account.</summary>
    partial void SaveToAccount();
}
