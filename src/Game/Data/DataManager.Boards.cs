using System.Globalization;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>The boards on which players compare their times: one for each level.</summary>
public sealed partial class DataManager
{
    private const int TopRows = 10;

    private Boards Boards => new Boards(Harbour, Token);

    /// <summary>Names the current chapter's boards; the level's number in the chapter follows. Empty for a chapter without levels.</summary>
    public string GetLeaderboardID() => CurrentChapter == null ? "" : $"{gameData.CurrentLevelCategory}_Level_";

    /// <summary>The board of the current level. Empty if it has none.</summary>
    public string GetLevelBoard()
    {
        int number = UtilityClass.GetCurrentLevelNumberFromCategory(gameData.CurrentLevelCategory, gameData.CurrentLevel);
        if (!UtilityClass.IsTamberLeaderboardChapter(gameData.CurrentLevelCategory, number))
            return UtilityData.allLeaderBoard.ElementAtOrDefault(gameData.CurrentLevel - 1) ?? "";
        string chapter = GetLeaderboardID();
        return chapter == "" ? "" : chapter + number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Reports the best time of the level that the player has just left. A skipped one has none.</summary>
    /// <param name="added">Told when the board knows all that there is to know.</param>
    public void AddLevelTime(Action added)
    {
        string board = GetLevelBoard();
        if (UtilityData.LEVEL_SKIPED != 1)
            AddScore(UtilityClass.GetBestTimeCompletion(gameData.CurrentLevel) * 1000, board, added);
        else if (board != "")
            added();
    }

    /// <param name="milliseconds">A time that nobody could have played stays out, and nobody hears of it.</param>
    /// <param name="added">Told when it has arrived.</param>
    public async void AddScore(int milliseconds, string board, Action? added = null)
    {
        if (board != "" && milliseconds > UtilityData.LEADERBOARD_REPORT_RESTRICT_VALUE && await Boards.Report(board, milliseconds) != null)
            added?.Invoke();
    }

    /// <returns>Null if nobody answers.</returns>
    public Task<BoardPage?> GetScoresPlayers(string board, int rows = TopRows, bool friends = false) => Boards.Top(board, rows, friends);

    /// <returns>Null if the player has no time there.</returns>
    public Task<BoardEntry?> GetPlayerScore(string board) => Boards.OwnEntry(board);
}
