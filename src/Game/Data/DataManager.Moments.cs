// Whether a level has shown its leaderboard, and the end of a pass for free help.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int InitialLength = 2000;

    /// <summary>Whether the level may still show its leaderboard, which it does once. In spite of the name, true means that it wasn't shown yet.</summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public bool GetIsFirstTaskAlreadyShownTask(int level) => LeaderboardShownFlag(level) == 0;

    /// <summary>
    /// In spite of the name, lets a level show its leaderboard once more. Called when the level was completed or skipped, and when the player starts it anew.
    /// </summary>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public void ResetFirstTaskShown(int level)
    {
        if (GetIsFirstTaskAlreadyShownTask(level))
            return;
        LeaderboardShownFlag(level) = 0;
        SaveGameData();
    }

    /// <summary>
    /// Called when the time of a pass is used up. Ends the pass, and saves that: hints and other helps in levels cost something again. If the pass gives free
    /// hours on each of seven days, this only ends the day's hours: <see cref="CheckStarterPack"/> gives those of the next day.
    /// </summary>
    public void OnPackOfferOver()
    {
        gameData.IsFreeForNow = false;
        gameData.PackTimer = 0;
        gameData.PackType1 = gameData.PackType2 = gameData.PackType5 = gameData.PackType6 = gameData.PackType7 = false;
        SaveGameData();
        InvokeUIUpdate();
    }

    private ref int LeaderboardShownFlag(int level)
    {
        if (gameData.FirstTimeTaskShown.Length <= level)
            Array.Resize(ref gameData.FirstTimeTaskShown, Math.Max(InitialLength, level + 1));
        return ref gameData.FirstTimeTaskShown[level];
    }
}
