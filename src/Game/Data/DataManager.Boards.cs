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

    /// <param name="milliseconds">A time that nobody could have played stays out, and nobody hears of it.</param>
    /// <param name="added">Told when it has arrived.</param>
    public async void AddScore(int milliseconds, string board, Action? added = null)
    {
        if (milliseconds > UtilityData.LEADERBOARD_REPORT_RESTRICT_VALUE && await Boards.Report(board, milliseconds) != null)
            added?.Invoke();
    }

    /// <returns>Null if nobody answers.</returns>
    public Task<BoardPage?> GetScoresPlayers(string board) => Boards.Top(board, TopRows, friends: false);

    /// <returns>Null if the player has no time there.</returns>
    public Task<Entry?> GetPlayerScore(string board) => Boards.Own(board);
}
