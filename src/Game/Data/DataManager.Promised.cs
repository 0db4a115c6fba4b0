namespace Korb_Mirel;

/// <summary>What a level has brought: promised in the player's record at once, so that it arrives also if the game ends before it is collected.</summary>
public sealed partial class DataManager
{
    /// <summary>
    /// For the current level. This record is saved first and names it: if the other one, where the level has its mark, isn't saved any more,
    /// nothing is promised twice.
    /// </summary>
    /// <returns>False if they were promised already.</returns>
    public bool PromiseCoins(int coins)
    {
        if (gameData.LevelOfPromisedCoins == gameData.CurrentLevel)
            return false;
        gameData.PromisedCoins += coins;
        gameData.LevelOfPromisedCoins = gameData.CurrentLevel;
        return true;
    }

    /// <summary>Puts them into the purse, once. Counters show them when they are told.</summary>
    public void PayPromisedCoins()
    {
        if (gameData.PromisedCoins == 0)
            return;
        Change(ref gameData.GoldCoinCount, gameData.PromisedCoins, $"reward of level {gameData.LevelOfPromisedCoins}");
        gameData.PromisedCoins = 0;
        SaveGameData();
    }

    /// <summary>The level's key, once.</summary>
    /// <param name="keys">Two for who has watched a card.</param>
    /// <returns>Whether it was still due.</returns>
    public bool PayPromisedKey(int keys = 1)
    {
        if (!gameData.IsKeyDue)
            return false;
        gameData.IsKeyDue = false;
        AddKeyCount(keys, ShownByCaller, "level completed");
        return true;
    }
}
