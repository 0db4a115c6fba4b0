// Paying to unlock a level.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Price in gold to unlock a level.</summary>
    public const int LevelPrice = 10;

    /// <summary>
    /// Takes the keys that it costs to unlock the chosen level from the purse. The chosen level is <see cref="GameData.currentLevelForPurchase"/>. The caller
    /// then calls <see cref="EnableLevel"/>, which unlocks it and redraws the counters.
    /// </summary>
    /// <returns>False if the player has too few keys. Then nothing is taken.</returns>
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

    /// <summary>Takes the gold that it costs to unlock the chosen level from the purse, as <see cref="DeductKeys"/> does with keys.</summary>
    /// <returns>False if the player has too little gold. Then nothing is taken.</returns>
    public bool DeductCoin()
    {
        if (gameData.GoldCoinCount < LevelPrice)
            return false;
        Change(ref gameData.GoldCoinCount, -LevelPrice, $"unlocks level {gameData.currentLevelForPurchase}");
        SaveGameData();
        return true;
    }
}
