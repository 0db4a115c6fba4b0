// Leaderboards, on which players compare their times. Each level has one of its own, which the server knows by a name.
using System.Globalization;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int TopRows = 100;

    private Boards Boards => new Boards(Harbour, Token);

    /// <summary>
    /// First part of the names of the current chapter's leaderboards, such as "Quor37_Level_"; the level's number in the chapter follows. Empty for the
    /// values of <see cref="EnumLevelCategory"/> that have no chapter. Older levels have other names: <see cref="GetLevelBoard"/> returns the right one.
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

    /// <summary>Sends the player's best time in the current level to the level's leaderboard. Sends nothing if the player has just skipped the level.</summary>
    /// <param name="added">
    /// Called when the server has the time, and at once after a skipped level. Never called if the level has no leaderboard or the time can't be sent.
    /// </param>
    public void AddLevelTime(Action added)
    {
        string board = GetLevelBoard();
        // LEVEL_SKIPED is back at 0 when the result page opens a second time, or after a restart; the player's record still knows how the level has ended.
        bool isSkipped = UtilityData.LEVEL_SKIPED == 1 || gameData.congratulationPageId == LevelEnd.Skipped;
        if (!isSkipped)
            AddScore(UtilityClass.GetBestTimeCompletion(gameData.CurrentLevel) * 1000, board, added);
        else if (board != "")
            added();
    }

    /// <summary>Sends a time to a leaderboard.</summary>
    /// <param name="milliseconds">The player's time. Up to a minute, nothing is sent: nobody can finish a level that fast.</param>
    /// <param name="board">The leaderboard's name, such as "Quor37_Level_1". If it is empty, nothing is sent.</param>
    /// <param name="added">Called when the server has the time.</param>
    public async void AddScore(int milliseconds, string board, Action? added = null)
    {
        if (board != "" && milliseconds > UtilityData.LEADERBOARD_REPORT_RESTRICT_VALUE && await Boards.Report(board, milliseconds) != null)
            added?.Invoke();
    }

    /// <summary>Loads the best scores of a leaderboard: times, or on "levels-completed" how many levels each player has completed.</summary>
    /// <param name="board">The leaderboard's name, such as "Quor37_Level_1".</param>
    /// <param name="rows">How many scores to load at most, the best first.</param>
    /// <param name="friends">Whether to load only the scores of the player and their friends.</param>
    /// <returns>Null if the request has failed.</returns>
    public Task<BoardPage?> GetScoresPlayers(string board, int rows = TopRows, bool friends = false) => Boards.Top(board, rows, friends);

    /// <summary>Loads the player's own row of a leaderboard.</summary>
    /// <param name="board">The leaderboard's name, such as "Quor37_Level_1".</param>
    /// <returns>Null if the player has no time on it, or if the server doesn't answer.</returns>
    public Task<BoardEntry?> GetPlayerScore(string board) => Boards.OwnEntry(board);
}
