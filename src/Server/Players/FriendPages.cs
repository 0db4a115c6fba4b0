using Platform;
using Server.Live;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>Finding each other and being friends.</summary>
internal sealed class FriendPages(Database database, Lines lines) : StoredPages(database)
{
    private const int MostFound = 50, MostListed = 100;
    private const string Error = "ERROR", NoFriend = "Enter valid Friend Player ID";

    public static bool AreFriends(Table table, string one, string other) => table.Any($"SELECT 1 FROM friends WHERE a = {one} AND b = {other}");

    protected override void Map(Pages pages)
    {
        pages.Post(AccountPages.Folder + "findplayer.php", FindByName);
        pages.Post(AccountPages.Folder + "findfriends.php", FindAnybody);
        pages.Post(AccountPages.Folder + "getfriends.php", List);
        pages.Post(AccountPages.Folder + "addfriend.php", Add);
        pages.Post(AccountPages.Folder + "removefriend.php", Remove);
        pages.Post(AccountPages.Folder + "addfriendrequest.php", ConfirmRequest);
        pages.Post(AccountPages.Folder + "getfriendrequest.php", ListRequests);
        pages.Post(AccountPages.Folder + "updatefriendrequest.php", AnswerRequest);
        pages.Get("/here", call => $"{call.Table.Number($"SELECT COUNT(*) FROM players WHERE is_here(id)")}");
    }

    private static Answer FindByName(Call call)
    {
        string name = AccountPages.Fold(call.Text("PlayerUserName").Trim());
        if (Scope.Read(call, call.Text("SearchIndex"), call.Player) is not { } scope)
            return Error;
        List<Card> found = call.Table.Rows(
            $"SELECT * FROM players WHERE instr(folded, {name}) > 0 AND id <> {call.Player} AND {scope.Condition} ORDER BY is_here(id) DESC, number DESC LIMIT {MostFound}", Card.Read);
        return found.Count == 0
            ? AccountPages.Nobody
            : Card.List(found.Select(player => Card.Join(player.Id, player.Name, player.Avatar, player.Platform, player.Stars, player.Levels, player.Country)));
    }

    /// <summary>Those who could become friends.</summary>
    private static Answer FindAnybody(Call call)
    {
        string self = call.Self();
        if (Scope.Read(call, call.Text("SearchIndex"), self) is not { } scope)
            return Error;
        return Card.List(call.Table.Rows($"""
            SELECT * FROM players WHERE id <> {self} AND id NOT IN (SELECT b FROM friends WHERE a = {self}) AND {scope.Condition}
            ORDER BY is_here(id) DESC, number DESC LIMIT {MostListed}
            """, Card.Read).Select(player => player.Line()));
    }

    private static Answer List(Call call)
    {
        _ = call.Player;
        List<Card> friends = call.Table.Rows($"SELECT players.* FROM friends JOIN players ON id = b WHERE a = {call.Text("PlayerID")} ORDER BY number", Card.Read);
        return friends.Count == 0 ? "You Have No Friends" : Card.List(friends.Select(player => player.Line()));
    }

    private Answer Add(Call call)
    {
        string self = call.Self(), other = call.Text("FriendPlayerID");
        if (other == self || !call.Table.Any($"SELECT 1 FROM players WHERE id = {other}"))
            return NoFriend;
        bool areFriends = AreFriends(call.Table, self, other);
        if (!areFriends && !HasAsked(call, other, self))
            return NoFriend;
        call.Table.Run($"INSERT OR IGNORE INTO friends (a, b) VALUES ({self}, {other}), ({other}, {self})");
        call.Table.Run($"""
            UPDATE requests SET status = 'Accepted'
            WHERE status = 'Pending' AND ((sender = {self} AND receiver = {other}) OR (sender = {other} AND receiver = {self}))
            """);
        foreach ((string sender, string receiver) in (ReadOnlySpan<(string, string)>)[(self, other), (other, self)])
            TakeAway(call, sender, receiver);
        return areFriends ? "Already Friends" : "Added Friend";
    }

    /// <summary>By a request, or by an invitation that this player has come upon.</summary>
    private static bool HasAsked(Call call, string other, string self) =>
        call.Table.Any($"SELECT 1 FROM requests WHERE sender = {other} AND receiver = {self} AND status = 'Pending'")
        || call.Table.Rows($"SELECT hash FROM keys WHERE player = {other}", row => row.GetString(0)).Exists(hash => HarbourGreeting.InvitationOf(hash) == call.Text("Invitation"));

    /// <summary>The request has been answered, so it needn't be shown any more.</summary>
    private void TakeAway(Call call, string sender, string receiver)
    {
        string path = $"QuorFriendRequest/{receiver}/Requests";
        int gone = call.Table.Run($"UPDATE documents SET fields = '', gone = {DateTimeOffset.UtcNow.ToUnixTimeSeconds()} WHERE path = {path} AND sender = {sender} AND gone IS NULL");
        if (gone > 0)
            call.Afterwards(() => lines.TellList(path));
    }

    private static Answer Remove(Call call)
    {
        string self = call.Self(), other = call.Text("FriendPlayerID");
        call.Table.Run($"DELETE FROM friends WHERE (a = {self} AND b = {other}) OR (a = {other} AND b = {self})");
        return AccountPages.Done;
    }

    /// <summary>The request itself is a document; writing it has made the row.</summary>
    private static Answer ConfirmRequest(Call call) =>
        call.Table.Any($"SELECT 1 FROM requests WHERE id = {call.Text("FriendRequestID")} AND sender = {call.Self()}") ? "Added Friend Request" : Error;

    private static Answer ListRequests(Call call) => Card.List(call.Table.Rows(
        $"SELECT receiver, status FROM requests WHERE sender = {call.Self()}", row => Card.Join(row.GetString(0), row.GetString(1))));

    private static Answer AnswerRequest(Call call)
    {
        string status = call.Text("RequestStatus");
        if (status is "Accepted" or "Rejected")
        {
            call.Table.Run($"""
                UPDATE requests SET status = {status}
                WHERE id = {call.Text("FriendRequestID")} AND sender = {call.Text("PlayerID")} AND receiver = {call.Self("FriendPlayerID")}
                """);
        }

        return AccountPages.Done;
    }
}
