using System.Collections.Concurrent;
using System.Security.Cryptography;
using Server.Players;
using Server.Storage;
using Server.Web;

namespace Server.Live;

/// <summary>Short notices between friends. Only their kind is sent on: the receiver's game has the words.</summary>
internal sealed class PushPages(Database database, Lines lines) : StoredPages(database)
{
    private const int MostWaiting = 50;
    private const string ForStrangers = "FriendRequest";
    private static readonly TimeSpan _life = TimeSpan.FromMinutes(1);
    private static readonly HashSet<string> _types =
    [
        "Borrow", "Donate", "Claim", "ChallengeFriends", "AcceptChallengeFriends", "DeclineChallengeFriends", "RetryChallengeFriends",
        "ChallengeFriendsVictory", "ChallengeFriendsDefeat", "ChallengeFriendsQuit", "FriendAdded", ForStrangers, "Chat",
    ];

    private readonly ConcurrentDictionary<string, (string Sender, string Receiver, long Until)> _handles = new();

    protected override void Map(Pages pages)
    {
        pages.Post(AccountPages.Folder + "adduser.php", call =>
        {
            call.Table.Run($"UPDATE players SET takes_pushes = 1 WHERE id = {call.Self()}");
            return "ok";
        });
        pages.Post(AccountPages.Folder + "getplayertokenid.php", call =>
        {
            (string sender, string receiver) = (call.Player, call.Text("PlayerID"));
            if (!call.Table.Any($"SELECT 1 FROM players WHERE id = {receiver} AND takes_pushes = 1"))
                return "";
            foreach ((string old, (_, _, long until)) in _handles)
            {
                if (until < Environment.TickCount64)
                    _handles.TryRemove(old, out _);
            }

            string handle = RandomNumberGenerator.GetHexString(32);
            _handles[handle] = (sender, receiver, Environment.TickCount64 + (long)_life.TotalMilliseconds);
            return handle;
        });
        pages.Post("/vespary/fcmnot.php", Send);
    }

    private Answer Send(Call call)
    {
        string type = call.Text("Type");
        if (!_types.Contains(type) || !_handles.TryRemove(call.Text("TokenID"), out (string Sender, string Receiver, long Until) way)
            || way.Sender != call.Player || way.Until < Environment.TickCount64
            || !(type == ForStrangers ? call.Table.Any($"SELECT 1 FROM players WHERE id = {way.Receiver}") : FriendPages.AreFriends(call.Table, way.Receiver, way.Sender)))
        {
            throw new Refusal(403);
        }

        call.Table.Run($"INSERT INTO pushes (receiver, sender, type, at) VALUES ({way.Receiver}, {way.Sender}, {type}, {DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()})");
        call.Table.Run($"""
            DELETE FROM pushes WHERE receiver = {way.Receiver}
            AND id NOT IN (SELECT id FROM pushes WHERE receiver = {way.Receiver} ORDER BY id DESC LIMIT {MostWaiting})
            """);
        call.Afterwards(() => lines.TellPush(way.Receiver));
        return "ok";
    }
}
