using Platform;
using Server.Documents;
using Server.Live;
using Server.Storage;
using Server.Web;
using static Server.Players.GameProtocol;

namespace Server.Players;

/// <summary>Pages for finding other players, for friend requests, and for lists of friends.</summary>
internal sealed class FriendPages(Database database, GameConnections connections) : DatabasePages(database)
{
    private const int MaxFound = 50, MaxListed = 100;
    private const string NoFriend = "Enter valid Friend Player ID";

    public static bool AreFriends(Sql sql, string one, string other) => sql.Any($"SELECT 1 FROM friends WHERE a = {one} AND b = {other}");

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Post(Folder + "findplayer.php", FindByName);
        routes.Post(Folder + "findfriends.php", SuggestFriends);
        routes.Post(Folder + "getfriends.php", List);
        routes.Post(Folder + "addfriend.php", Add);
        routes.Post(Folder + "removefriend.php", Remove);
        routes.Post(Folder + "addfriendrequest.php", ConfirmRequest);
        routes.Post(Folder + "getfriendrequest.php", ListRequests);
        routes.Post(Folder + "updatefriendrequest.php", AnswerRequest);
        routes.Get("/here", call => $"{call.Sql.Number($"SELECT COUNT(*) FROM players WHERE is_online(id)")}");
    }

    private static Answer FindByName(Call call)
    {
        string name = AccountPages.Fold(call.Text("PlayerUserName").Trim());
        if (Scope.Read(call, call.Text("SearchIndex"), call.Player) is not { } scope)
            return Error;
        List<PlayerProfile> found = call.Sql.Rows($"""
            SELECT * FROM players WHERE instr(folded, {name}) > 0 AND id <> {call.Player} AND {scope.Condition}
            ORDER BY is_online(id) DESC, number DESC LIMIT {MaxFound}
            """, PlayerProfile.Read);
        return found.Count == 0 ? Nobody : PlayerProfile.JoinRecords(found.Select(player => player.ToRecord()));
    }

    /// <summary>Lists players of the requested <see cref="Scope"/> who aren't the caller's friends yet, first those who are online.</summary>
    private static Answer SuggestFriends(Call call)
    {
        string self = call.Self();
        if (Scope.Read(call, call.Text("SearchIndex"), self) is not { } scope)
            return Error;
        return PlayerProfile.JoinRecords(call.Sql.Rows($"""
            SELECT * FROM players WHERE id <> {self} AND id NOT IN (SELECT b FROM friends WHERE a = {self}) AND {scope.Condition}
            ORDER BY is_online(id) DESC, number DESC LIMIT {MaxListed}
            """, PlayerProfile.Read).Select(player => player.ToRecord()));
    }

    private static Answer List(Call call)
    {
        call.RequireKey();
        List<PlayerProfile> friends = call.Sql.Rows($"SELECT players.* FROM friends JOIN players ON id = b WHERE a = {call.Text("PlayerID")} ORDER BY number",
            PlayerProfile.Read);
        return friends.Count == 0 ? "You Have No Friends" : PlayerProfile.JoinRecords(friends.Select(player => player.ToRecord()));
    }

    private Answer Add(Call call)
    {
        string self = call.Self(), other = call.Text("FriendPlayerID");
        if (other == self || !call.Sql.Any($"SELECT 1 FROM players WHERE id = {other}"))
            return NoFriend;
        bool areFriends = AreFriends(call.Sql, self, other);
        if (!areFriends && !WantsFriendship(call, other, self))
            return NoFriend;
        call.Sql.Run($"INSERT OR IGNORE INTO friends (a, b) VALUES ({self}, {other}), ({other}, {self})");
        call.Sql.Run($"""
            UPDATE requests SET status = 'Accepted'
            WHERE status = 'Pending' AND ((sender = {self} AND receiver = {other}) OR (sender = {other} AND receiver = {self}))
            """);
        foreach ((string sender, string receiver) in (ReadOnlySpan<(string, string)>)[(self, other), (other, self)])
            DeleteDocuments(call, $"QuorFriendRequest/{receiver}/Requests", sender);
        return areFriends ? "Already Friends" : "Added Friend";
    }

    /// <summary>Whether the other player has asked for this friendship: by a friend request, or by an invitation, whose token is then in the form.</summary>
    private static bool WantsFriendship(Call call, string other, string self) =>
        call.Sql.Any($"SELECT 1 FROM requests WHERE sender = {other} AND receiver = {self} AND status = 'Pending'")
        || call.Sql.Rows($"SELECT hash FROM keys WHERE player = {other}", row => row.GetString(0))
            .Exists(hash => HarbourGreeting.InvitationOf(hash) == call.Text("Invitation"));

    /// <summary>Deletes what a player has sent to a list of documents and can't be answered any more, so that the receiver's game no longer shows it.</summary>
    private void DeleteDocuments(Call call, string path, string sender)
    {
        if (DocumentStore.Delete(call.Sql, $"path = {path} AND sender = {sender}") > 0)
            call.AfterCommit(() => connections.NotifyList(path));
    }

    /// <summary>Ends a friendship, and deletes what the two have asked each other for. Gifts stay, because they are paid for.</summary>
    private Answer Remove(Call call)
    {
        string self = call.Self(), other = call.Text("FriendPlayerID");
        call.Sql.Run($"DELETE FROM friends WHERE (a = {self} AND b = {other}) OR (a = {other} AND b = {self})");
        foreach ((string sender, string receiver) in (ReadOnlySpan<(string, string)>)[(self, other), (other, self)])
            DeleteDocuments(call, $"QuorPlayers/{receiver}/Requests", sender);
        return Done;
    }

    /// <summary>
    /// Answers "Added Friend Request" if the caller's request with the id "FriendRequestID" has arrived, or else "ERROR". Games send the request itself to
    /// another page, as a document in the receiver's list of requests, and then ask here.
    /// </summary>
    private static Answer ConfirmRequest(Call call) =>
        call.Sql.Any($"SELECT 1 FROM requests WHERE id = {call.Text("FriendRequestID")} AND sender = {call.Self()}") ? "Added Friend Request" : Error;

    private static Answer ListRequests(Call call) => PlayerProfile.JoinRecords(call.Sql.Rows(
        $"SELECT receiver, status FROM requests WHERE sender = {call.Self()}", row => PlayerProfile.JoinFields(row.GetString(0), row.GetString(1))));

    private static Answer AnswerRequest(Call call)
    {
        string status = call.Text("RequestStatus");
        if (status is "Accepted" or "Rejected")
        {
            call.Sql.Run($"""
                UPDATE requests SET status = {status}
                WHERE id = {call.Text("FriendRequestID")} AND sender = {call.Text("PlayerID")} AND receiver = {call.Self("FriendPlayerID")}
                """);
        }

        return Done;
    }
}
