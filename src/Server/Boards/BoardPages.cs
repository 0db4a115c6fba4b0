using System.Globalization;
using Microsoft.AspNetCore.Http;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Boards;

/// <summary>
/// Stores the best score of each player on each leaderboard, and ranks them. Most scores are times in milliseconds, of which the smaller one is better. On the
/// board "levels-completed" and those named "points-…", the larger one is.
/// </summary>
internal sealed class BoardPages(Database database) : DatabasePages(database)
{
    private const string LevelsBoard = "levels-completed"; // Ranks players by the number of finished levels in their profile. Nobody reports scores to it.
    private const int MaxRows = 250, LongestName = 80, LongestData = 200;
    private const int MaxPerPlayer = 1500; // Scores, one for each board. There are fewer levels and small games.
    private const int MinLevelTime = PlayerLimits.ImpossibleLevelTime + 1;

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Post("/boards/{id}", Report);
        routes.Get("/boards/{id}", call =>
        {
            (string board, string self) = (Board(call), call.Player);
            int rows = int.TryParse(call.Query("rows"), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? Math.Clamp(number, 1, MaxRows) : 10;
            FormattableString ranked = Ranked(board, call.Query("friends") == "1" ? self : null);
            return Answer.Json(new BoardPage(
                (int)call.Sql.Number($"SELECT COUNT(*) FROM ({ranked})")!,
                call.Sql.Rows($"SELECT * FROM ({ranked}) ORDER BY rank LIMIT {rows}", Read)));
        });
        routes.Get("/boards/{id}/own", call => OwnEntry(call) is { } entry ? Answer.Json(entry) : Answer.NotFound);
    }

    private static Answer Report(Call call)
    {
        (string board, string self, string data) = (Board(call), call.Player, call.Text("Data"));
        bool isNumber = double.TryParse(call.Text("Score"), NumberStyles.Float, CultureInfo.InvariantCulture, out double score);
        if (board == LevelsBoard || !isNumber || !double.IsFinite(score) || score < (IsLevel(board) ? MinLevelTime : 0) || data.Length > LongestData)
            throw new Refusal(StatusCodes.Status400BadRequest);
        if (call.Sql.Number($"SELECT COUNT(*) FROM scores WHERE player = {self} AND board <> {board}") >= MaxPerPlayer)
            throw new Refusal(StatusCodes.Status409Conflict);
        int sign = IsMoreBetter(board) ? -1 : 1;
        call.Sql.Run($"""
            INSERT INTO scores (board, player, score, data, at) VALUES ({board}, {self}, {score}, {data}, {DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()})
            ON CONFLICT DO UPDATE SET score = excluded.score, data = excluded.data, at = excluded.at WHERE excluded.score * {sign} < score * {sign}
            """);
        return Answer.Json(OwnEntry(call));
    }

    private static BoardEntry? OwnEntry(Call call) =>
        call.Sql.Rows($"SELECT * FROM ({Ranked(Board(call), null)}) WHERE player = {call.Player}", Read) is [var entry] ? entry : null;

    /// <summary>
    /// Returns an SQL query for a board's scores in any order, with the columns player, name, score, data and rank. Ranks begin with 0; of equal scores, the
    /// earlier one leads.
    /// </summary>
    /// <param name="friendsOf">Only this player and their friends are ranked; null for all players.</param>
    private static FormattableString Ranked(string board, string? friendsOf)
    {
        int sign = IsMoreBetter(board) ? -1 : 1;
        FormattableString scores = board == LevelsBoard
            ? $"SELECT id AS player, levels AS score, '' AS data, number AS at FROM players"
            : (FormattableString)$"SELECT player, score, data, at FROM scores WHERE board = {board}";
        return $"""
            SELECT player, name, score, data, ROW_NUMBER() OVER (ORDER BY score * {sign}, at, player) - 1 AS rank
            FROM ({scores}) JOIN players ON id = player
            WHERE ({friendsOf} IS NULL OR player = {friendsOf} OR player IN (SELECT b FROM friends WHERE a = {friendsOf}))
            """;
    }

    private static BoardEntry Read(Microsoft.Data.Sqlite.SqliteDataReader row) =>
        new(row.GetString(0), row.GetString(1), row.GetInt32(4), row.GetDouble(2), row.GetString(3));

    private static bool IsMoreBetter(string board) => board == LevelsBoard || board.StartsWith("points-", StringComparison.Ordinal);

    private static bool IsLevel(string board) => board.StartsWith("level-", StringComparison.Ordinal) || board.Contains("_Level_", StringComparison.Ordinal);

    private static string Board(Call call) => call.RouteValue("id") is { Length: <= LongestName } id
        && id.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_')
        ? id
        : throw new Refusal(StatusCodes.Status400BadRequest);
}
