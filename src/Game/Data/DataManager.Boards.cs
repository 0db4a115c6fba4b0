// Leaderboards, on which players compare their times. Each level has one.
using System.Globalization;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int TopRows = 10;

    private Boards Boards => new Boards(Harbour, Token);

    /// <summary>
    /// How the names of the current chapter's leaderboards begin; the level's number in the chapter follows. Empty for a chapter without levels.
    /// </summary>
    public string GetLeaderboardID() => CurrentChapter == null ? "" : $"{gameData.CurrentLevelCategory}_Level_";

    /// <summary>Name of the current level's leaderboard; empty if it has none.</summary>
    public string GetLevelBoard()
    {
        int number = UtilityClass.GetCurrentLevelNumberFromCategory(gameData.CurrentLevelCategory, gameData.CurrentLevel);
        if (!UtilityClass.IsTamberLeaderboardChapter(gameData.CurrentLevelCategory, number))
            return UtilityData.allLeaderBoard.ElementAtOrDefault(gameData.CurrentLevel - 1) ?? "";
        string chapter = GetLeaderboardID();
        return chapter == "" ? "" : chapter + number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Sends the player's best time in the current level to its leaderboard. If the level was just skipped, nothing is sent.</summary>
    /// <param name="added">Called when the time has arrived; after a skipped level, at once. Not called without a leaderboard or an answer.</param>
    public void AddLevelTime(Action added)
    {
        string board = GetLevelBoard();
        if (UtilityData.LEVEL_SKIPED != 1)
            AddScore(UtilityClass.GetBestTimeCompletion(gameData.CurrentLevel) * 1000, board, added);
        else if (board != "")
            added();
    }

    /// <summary>Sends a time to a leaderboard.</summary>
    /// <param name="milliseconds">A minute or less is ignored: nobody can finish a level that fast.</param>
    /// <param name="added">Called when the time has arrived.</param>
    public async void AddScore(int milliseconds, string board, Action? added = null)
    {
        if (board != "" && milliseconds > UtilityData.LEADERBOARD_REPORT_RESTRICT_VALUE && await Boards.Report(board, milliseconds) != null)
            added?.Invoke();
    }

    /// <returns>The best times; null if the server doesn't answer.</returns>
    public Task<BoardPage?> GetScoresPlayers(string board, int rows = TopRows, bool friends = false) => Boards.Top(board, rows, friends);

    /// <returns>The player's own row; null if they have no time there, or if the server doesn't answer.</returns>
    public Task<BoardEntry?> GetPlayerScore(string board) => Boards.OwnEntry(board);
}
