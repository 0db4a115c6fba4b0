using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Server.Players;
using Server.Storage;
using Server.Web;
using static Server.Players.GameProtocol;

namespace Server.Live;

/// <summary>
/// Passes on push notifications between players: only their type, for which the receiver's game has a text. So nobody can send words of their own.
/// </summary>
internal sealed class PushPages(Database database, GameConnections connections) : DatabasePages(database)
{
    private const int MaxWaiting = 50;
    private const string FriendRequest = "FriendRequest"; // Only for players who aren't friends yet. All other types are only for friends.
    private static readonly TimeSpan _handleLifetime = TimeSpan.FromMinutes(1);
    private static readonly HashSet<string> _types =
    [
        "Borrow", "Donate", "Claim", "ChallengeFriends", "AcceptChallengeFriends", "DeclineChallengeFriends", "RetryChallengeFriends",
        "ChallengeFriendsVictory", "ChallengeFriendsDefeat", "ChallengeFriendsQuit", "FriendAdded", FriendRequest, "Chat",
    ];

    private readonly OneTimeCodes<(string Sender, string Receiver)> _handles = new(() => RandomNumberGenerator.GetHexString(32), _handleLifetime);

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Post(Folder + "adduser.php", call =>
        {
            call.Sql.Run($"UPDATE players SET takes_pushes = 1 WHERE id = {call.Self()}");
            return "ok";
        });
        routes.Post(Folder + "getplayertokenid.php", call =>
        {
            (string sender, string receiver) = (call.Player, call.Text("PlayerID"));
            return call.Sql.Any($"SELECT 1 FROM players WHERE id = {receiver} AND takes_pushes = 1") ? _handles.Add((sender, receiver)) : "";
        });
        routes.Post("/vespary/fcmnot.php", Send);
    }

    private Answer Send(Call call)
    {
        string type = call.Text("Type");
        if (!_types.Contains(type) || !_handles.TryTake(call.Text("TokenID"), out (string Sender, string Receiver) handle) || handle.Sender != call.Player
            || FriendPages.AreFriends(call.Sql, handle.Receiver, handle.Sender) == (type == FriendRequest)
            || !call.Sql.Any($"SELECT 1 FROM players WHERE id = {handle.Receiver}"))
        {
            throw new Refusal(StatusCodes.Status403Forbidden);
        }

        long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        call.Sql.Run($"INSERT INTO pushes (receiver, sender, type, at) VALUES ({handle.Receiver}, {handle.Sender}, {type}, {now})");
        call.Sql.Run($"""
            DELETE FROM pushes WHERE receiver = {handle.Receiver}
            AND id NOT IN (SELECT id FROM pushes WHERE receiver = {handle.Receiver} ORDER BY id DESC LIMIT {MaxWaiting})
            """);
        call.AfterCommit(() => connections.NotifyPush(handle.Receiver));
        return "ok";
    }
}
