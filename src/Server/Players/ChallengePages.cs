using System.Globalization;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>
/// Times that players dare each other to beat. Each is a document that its receiver keeps; writing it has made the row here, which stays
/// when the document goes.
/// </summary>
internal sealed class ChallengePages(Database database) : StoredPages(database)
{
    private const string Claims = "claims";
    private const int MostListed = 100;

    protected override void Map(Pages pages)
    {
        pages.Post(AccountPages.Folder + "addchallenge.php", call =>
            call.Table.Any($"SELECT 1 FROM challenges WHERE id = {call.Text("ChallengeID")} AND sender = {call.Self("ChallengerID")}") ? AccountPages.Done : "ERROR");
        pages.Post(AccountPages.Folder + "updatechallenge.php", Settle);
        pages.Post(AccountPages.Folder + "getplayerchallengeclaimcount.php", TellClaims);
        pages.Post(AccountPages.Folder + "updateplayerchallengeclaimcount.php", TakeClaims);
        pages.Post(AccountPages.Folder + "getchallenges.php", List);
        pages.Post(AccountPages.Folder + "getchallengestatus.php", CountResults);
    }

    /// <summary>The first time that the receiver fails is a win for the sender. Trying again makes no second one.</summary>
    private static Answer Settle(Call call)
    {
        string self = call.Self(), id = call.Text("ChallengeID"), status = call.Text("ChallengeStatus");
        string? before = call.Table.Text($"SELECT status FROM challenges WHERE id = {id} AND receiver = {self}");
        bool isResult = status is "Quit" or "Victory" or "Defeat";
        if (before == null || !(isResult || (status == "Declined" && before == "Pending")))
            return "ERROR";
        call.Table.Run($"UPDATE challenges SET status = {status} WHERE id = {id}");
        if (status is "Defeat" or "Quit" && before == "Pending")
        {
            call.Table.Run($"""
                INSERT INTO owed (player, what, count) SELECT sender, {Claims}, 1 FROM challenges WHERE id = {id}
                ON CONFLICT DO UPDATE SET count = count + 1
                """);
        }

        return AccountPages.Done;
    }

    private static Answer TellClaims(Call call)
    {
        string self = call.Self();
        call.Table.Run($"UPDATE owed SET told = count WHERE player = {self} AND what = {Claims}");
        return (call.Table.Number($"SELECT count FROM owed WHERE player = {self} AND what = {Claims}") ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Takes off only what the player was told, and once: wins that came since then wait for the next time.</summary>
    private static Answer TakeClaims(Call call)
    {
        if (call.Text("SetCount") == "Reset")
            call.Table.Run($"UPDATE owed SET count = count - told, told = 0 WHERE player = {call.Self()} AND what = {Claims}");
        else
            _ = call.Player; // "Add" has been counted with the result.
        return AccountPages.Done;
    }

    private static Answer List(Call call)
    {
        List<string> sent = call.Table.Rows(
            $"SELECT receiver, target, seconds, status FROM challenges WHERE sender = {call.Self()} ORDER BY number DESC LIMIT {MostListed}",
            row => Card.Join(row.GetString(0), row.GetString(1), row.GetInt64(2), row.GetString(3)));
        return sent.Count == 0 ? "No Challenge Records" : Card.List(sent);
    }

    private static Answer CountResults(Call call)
    {
        _ = call.Player;
        string of = call.Text("PlayerID");
        long won = Count("Victory", "Victory", "Defeat", "Quit"), lost = Count("Defeat", "Quit", "Victory", "Victory");
        return won + lost == 0 ? "No Data" : string.Create(CultureInfo.InvariantCulture, $"{won}{PlayerText.RecordSeparator}{lost}");

        long Count(string received, string orReceived, string sent, string orSent) => call.Table.Number($"""
            SELECT COUNT(*) FROM challenges
            WHERE (receiver = {of} AND status IN ({received}, {orReceived})) OR (sender = {of} AND status IN ({sent}, {orSent}))
            """) ?? 0;
    }
}
