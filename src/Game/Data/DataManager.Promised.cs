namespace Korb_Mirel;

/// <summary>Coins that were won and not collected yet.</summary>
public sealed partial class DataManager
{
    /// <summary>Puts them into the purse, once. Counters show them when they are told.</summary>
    public void PayPromisedCoins()
    {
        if (gameData.PromisedCoins == 0)
            return;
        Change(ref gameData.GoldCoinCount, gameData.PromisedCoins, $"reward of level {gameData.LevelOfPromisedCoins}");
        gameData.PromisedCoins = 0;
        SaveGameData();
    }
}
