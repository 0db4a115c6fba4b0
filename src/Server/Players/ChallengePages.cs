using System.Globalization;
using Platform;
using Server.Storage;
using Server.Web;
using static Server.Players.GameProtocol;

namespace Server.Players;

/// <summary>
/// Answers requests about challenges between players: their results, and the rewards for won ones. A challenge is sent as a document, which also adds a row to
/// the table "challenges". That row stays when the document is deleted.
/// </summary>
internal sealed class ChallengePages(Database database) : DatabasePages(database)
{
    private const string Claims = "claims";
    private const int MaxListed = 100, MaxClaimed = 1000, ClaimsKeptDays = 90;

    // SQL conditions on a row of "challenges", within a statement about "players": whether that player has won or lost it. Declined and unfinished ones are
    // neither.
    private static readonly FormattableString _isWon =
        $"((receiver = players.id AND status = 'Victory') OR (sender = players.id AND status IN ('Defeat', 'Quit')))";
    private static readonly FormattableString _isLost =
        $"((receiver = players.id AND status IN ('Defeat', 'Quit')) OR (sender = players.id AND status = 'Victory'))";

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Post(Folder + "addchallenge.php", call =>
            call.Sql.Any($"SELECT 1 FROM challenges WHERE id = {call.Text("ChallengeID")} AND sender = {call.Self("ChallengerID")}") ? Done : Error);
        routes.Post(Folder + "updatechallenge.php", SetResult);
        routes.Post(Folder + "getplayerchallengeclaimcount.php", TellClaims);
        routes.Post(Folder + "updateplayerchallengeclaimcount.php", TakeClaims);
        routes.Post(Folder + "getchallenges.php", List);
        routes.Post(Folder + "getchallengestatus.php", CountResults);
    }

    /// <summary>
    /// Saves how a challenge ended for its receiver, or that it was declined. If the receiver loses or gives up at the first try, the sender has won a reward;
    /// results of further tries are only saved.
    /// </summary>
    private static Answer SetResult(Call call)
    {
        string self = call.Self(), id = call.Text("ChallengeID"), status = call.Text("ChallengeStatus");
        string? before = call.Sql.Text($"SELECT status FROM challenges WHERE id = {id} AND receiver = {self}");
        bool isResult = status is "Quit" or "Victory" or "Defeat";
        if (before == null || !(isResult || (status == "Declined" && before == "Pending")))
            return Error;
        call.Sql.Run($"UPDATE challenges SET status = {status} WHERE id = {id}");
        if (status is "Defeat" or "Quit" && before == "Pending")
        {
            call.Sql.Run($"""
                INSERT INTO owed (player, what, count) SELECT sender, {Claims}, 1 FROM challenges WHERE id = {id}
                ON CONFLICT DO UPDATE SET count = count + 1
                """);
        }

        return Done;
    }

    /// <summary>
    /// Answers how many rewards for won challenges the player hasn't taken yet. Also saves that number: for older games, <see cref="TakeClaims"/> then removes
    /// just as many.
    /// </summary>
    private static Answer TellClaims(Call call)
    {
        string self = call.Self();
        call.Sql.Run($"UPDATE owed SET told = count WHERE player = {self} AND what = {Claims}");
        return (call.Sql.Number($"SELECT count FROM owed WHERE player = {self} AND what = {Claims}") ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// If the field "SetCount" is "Reset", removes the rewards that the player has taken: as many as "Count" says, or, for older games without a "ClaimID", as
    /// many as <see cref="TellClaims"/> has last answered. Later ones stay. If it is "Add", does nothing.
    /// </summary>
    /// <returns>
    /// With a "ClaimID", how many rewards there were to take: fewer than "Count" if another computer of the player was faster. A repeated request has the same
    /// id, gets the same answer, and removes nothing.
    /// </returns>
    private static Answer TakeClaims(Call call)
    {
        if (call.Text("SetCount") != "Reset")
        {
            call.RequireKey(); // "Add" needs nothing but a valid key: SetResult has counted the win.
            return Done;
        }

        string self = call.Self(), claim = call.Text("ClaimID");
        if (claim.Length != Document.IdLength)
        {
            call.Sql.Run($"UPDATE owed SET count = count - told, told = 0 WHERE player = {self} AND what = {Claims}");
            return Done;
        }

        if (call.Sql.Number($"SELECT count FROM claims WHERE player = {self} AND id = {claim}") is not { } taken)
        {
            taken = Math.Min(call.Number("Count", 0, MaxClaimed), call.Sql.Number($"SELECT count FROM owed WHERE player = {self} AND what = {Claims}") ?? 0);
            call.Sql.Run($"UPDATE owed SET count = count - {taken}, told = MAX(0, told - {taken}) WHERE player = {self} AND what = {Claims}");
            call.Sql.Run($"INSERT INTO claims (player, id, count, at) VALUES ({self}, {claim}, {taken}, {DateTimeOffset.UtcNow.ToUnixTimeSeconds()})");
            call.Sql.Run($"DELETE FROM claims WHERE at < {DateTimeOffset.UtcNow.AddDays(-ClaimsKeptDays).ToUnixTimeSeconds()}");
        }

        return taken.ToString(CultureInfo.InvariantCulture);
    }

    private static Answer List(Call call)
    {
        List<string> sent = call.Sql.Rows(
            $"SELECT receiver, target, seconds, status FROM challenges WHERE sender = {call.Self()} ORDER BY number DESC LIMIT {MaxListed}",
            row => PlayerProfile.JoinFields(row.GetString(0), row.GetString(1), row.GetInt64(2), row.GetString(3)));
        return sent.Count == 0 ? "No Challenge Records" : PlayerProfile.JoinRecords(sent);
    }

    private static Answer CountResults(Call call)
    {
        call.RequireKey();
        List<(long Won, long Lost)> results = call.Sql.Rows($"""
            SELECT past_won + (SELECT COUNT(*) FROM challenges WHERE {_isWon}), past_lost + (SELECT COUNT(*) FROM challenges WHERE {_isLost})
            FROM players WHERE id = {call.Text("PlayerID")}
            """, row => (row.GetInt64(0), row.GetInt64(1)));
        return results is [var (won, lost)] && won + lost > 0
            ? string.Create(CultureInfo.InvariantCulture, $"{won}{PlayerText.RecordSeparator}{lost}")
            : "No Data";
    }

    /// <summary>
    /// Adds the results of all challenges with a player to the numbers that their opponents keep. Called before the player's account is deleted, because that
    /// deletes these challenges.
    /// </summary>
    public static void KeepResultsOfOpponents(Sql sql, string player) => sql.Run($"""
        UPDATE players SET
            past_won = past_won + (SELECT COUNT(*) FROM challenges WHERE {player} IN (sender, receiver) AND {_isWon}),
            past_lost = past_lost + (SELECT COUNT(*) FROM challenges WHERE {player} IN (sender, receiver) AND {_isLost})
        WHERE id IN (SELECT receiver FROM challenges WHERE sender = {player} UNION SELECT sender FROM challenges WHERE receiver = {player})
        """);
}
