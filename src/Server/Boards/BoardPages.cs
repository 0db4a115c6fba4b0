using System.Globalization;
using Microsoft.AspNetCore.Http;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Boards;

/// <summary>The best of each board. Most measure time, so the smaller score is the better one.</summary>
internal sealed class BoardPages(Database database) : StoredPages(database)
{
    private const string Levels = "levels-completed"; // Who has finished the most. Games tell it with the player's name, so nobody reports it here.
    private const int MostRows = 250, LongestName = 80, LongestData = 200;
    private const int MostOfAPlayer = 1500; // There are fewer levels and small games.
    private const int ShortestLevel = 60_001; // Milliseconds. Nobody can have played it faster.

    protected override void Map(Pages pages)
    {
        pages.Post("/boards/{id}", Report);
        pages.Get("/boards/{id}", call =>
        {
            (string board, string self) = (Board(call), call.Player);
            int rows = int.TryParse(call.Query("rows"), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? Math.Clamp(number, 1, MostRows) : 10;
            FormattableString ranked = Ranked(board, call.Query("friends") == "1" ? self : null);
            return Answer.Json(new BoardPage(
                (int)call.Table.Number($"SELECT COUNT(*) FROM ({ranked})")!,
                call.Table.Rows($"SELECT * FROM ({ranked}) ORDER BY rank LIMIT {rows}", Read)));
        });
        pages.Get("/boards/{id}/own", call => Own(call) is { } entry ? Answer.Json(entry) : Answer.NotFound);
    }

    private static Answer Report(Call call)
    {
        (string board, string self, string data) = (Board(call), call.Player, call.Text("Data"));
        bool isNumber = double.TryParse(call.Text("Score"), NumberStyles.Float, CultureInfo.InvariantCulture, out double score);
        if (board == Levels || !isNumber || !double.IsFinite(score) || score < (IsLevel(board) ? ShortestLevel : 0) || data.Length > LongestData)
            throw new Refusal(StatusCodes.Status400BadRequest);
        if (call.Table.Number($"SELECT COUNT(*) FROM scores WHERE player = {self} AND board <> {board}") >= MostOfAPlayer)
            throw new Refusal(StatusCodes.Status409Conflict);
        int sign = IsMoreBetter(board) ? -1 : 1;
        call.Table.Run($"""
            INSERT INTO scores (board, player, score, data, at) VALUES ({board}, {self}, {score}, {data}, {DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()})
            ON CONFLICT DO UPDATE SET score = excluded.score, data = excluded.data, at = excluded.at WHERE excluded.score * {sign} < score * {sign}
            """);
        return Answer.Json(Own(call));
    }

    private static BoardEntry? Own(Call call) =>
        call.Table.Rows($"SELECT * FROM ({Ranked(Board(call), null)}) WHERE player = {call.Player}", Read) is [var entry] ? entry : null;

    /// <summary>Of two with the same score, the first one is ahead.</summary>
    private static FormattableString Ranked(string board, string? friendsOf)
    {
        int sign = IsMoreBetter(board) ? -1 : 1;
        FormattableString scores = board == Levels
            ? $"SELECT id AS player, levels AS score, '' AS data, number AS at FROM players"
            : (FormattableString)$"SELECT player, score, data, at FROM scores WHERE board = {board}";
        return $"""
            SELECT player, name, score, data, ROW_NUMBER() OVER (ORDER BY score * {sign}, at, player) - 1 AS rank
            FROM ({scores}) JOIN players ON id = player
            WHERE ({friendsOf} IS NULL OR player = {friendsOf} OR player IN (SELECT b FROM friends WHERE a = {friendsOf}))
            """;
    }

    private static BoardEntry Read(Microsoft.Data.Sqlite.SqliteDataReader row) => new(row.GetString(0), row.GetString(1), row.GetInt32(4), row.GetDouble(2), row.GetString(3));

    private static bool IsMoreBetter(string board) => board == Levels || board.StartsWith("points-", StringComparison.Ordinal);

    private static bool IsLevel(string board) => board.StartsWith("level-", StringComparison.Ordinal) || board.Contains("_Level_", StringComparison.Ordinal);

    private static string Board(Call call) => call.Part("id") is { Length: <= LongestName } id && id.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_')
        ? id
        : throw new Refusal(StatusCodes.Status400BadRequest);
}
