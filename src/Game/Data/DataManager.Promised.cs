// Rewards for completed levels and won challenges. They are saved as promised first, so that they aren't lost if the game ends before they are collected.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>
    /// Promises the player gold for completing the current level, once. Doesn't save. The caller first saves <see cref="gameData"/>, and then
    /// <see cref="levelData"/>, where the reward is marked as given. If that second save is lost, <see cref="GameData.LevelOfPromisedCoins"/> keeps the reward
    /// from being promised again.
    /// </summary>
    /// <returns>False if the gold was promised already.</returns>
    public bool PromiseCoins(int coins)
    {
        if (gameData.LevelOfPromisedCoins == gameData.CurrentLevel)
            return false;
        gameData.PromisedCoins += coins;
        gameData.LevelOfPromisedCoins = gameData.CurrentLevel;
        return true;
    }

    /// <summary>
    /// Adds the gold that <see cref="PromiseCoins"/> and <see cref="PlayerTransfers.PromiseReward"/> have promised to the purse, if there is any. Doesn't
    /// update the counters on the screen: for that, call <see cref="InvokeUIUpdate"/>.
    /// </summary>
    public void PayPromisedCoins()
    {
        if (gameData.PromisedCoins == 0)
            return;
        Change(ref gameData.GoldCoinCount, gameData.PromisedCoins, "reward of a level or challenge");
        gameData.PromisedCoins = 0;
        SaveGameData();
    }

    /// <summary>
    /// Adds the key for completing a level to the purse, unless the player has taken it already. Doesn't update the counters on the screen: for that,
    /// call <see cref="InvokeUIUpdate"/>.
    /// </summary>
    /// <param name="keys">2 if the player has watched an ad to double it.</param>
    /// <returns>False if there was no key to take.</returns>
    public bool PayPromisedKey(int keys = 1)
    {
        if (!gameData.IsKeyDue)
            return false;
        gameData.IsKeyDue = false;
        AddKeyCount(keys, UpdatedByCaller, "level completed");
        return true;
    }
}
