using System.Net;
using System.Security.Cryptography;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Platform;
using Server.Documents;
using Server.Live;
using Server.Storage;
using Server.Web;
using static Server.Players.GameProtocol;

namespace Server.Players;

/// <summary>Answers the requests by which games create, read, change and delete players' accounts and profiles.</summary>
internal sealed class AccountPages(Database database, ServerOptions options, GameConnections connections) : DatabasePages(database)
{
    public const string Characters = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ"; // For ids and codes that people type: without signs that look alike.
    private const int IdLength = 8, MaxStars = 1_000_000;
    private const int MaxNewPerHour = 100; // For each address or IPv6 network. A school class or a club may begin to play at once.

    private readonly PartitionedRateLimiter<IPAddress> _newAccounts = Limits.PerAddress(MaxNewPerHour, TimeSpan.FromHours(1));

    protected override void Map(DatabaseRoutes routes)
    {
        // The field DeviceID is ignored: it is public and proves nothing. Only the key tells who the player is.
        routes.Post(Folder + "checkplayerdeviceid.php", call => call.KnownPlayer ?? "ID Does Not Exist");
        routes.Post(Folder + "addplayer.php", call => call.KnownPlayer ?? Add(call));
        routes.Post(Folder + "addplayerdeviceid.php", call =>
        {
            (string self, string device) = (call.Self(), PlayerText.Line(call.Text("DeviceID")));
            if (call.Sql.Any($"SELECT 1 FROM keys WHERE device = {device} AND player <> {self}"))
                return Error; // Invitations contain the device id, so any player could claim another's.
            call.Sql.Run($"UPDATE keys SET device = {device} WHERE hash = {call.KeyHash}");
            return Done;
        });
        routes.Post(Folder + "getplayer.php", Tell);
        routes.Post(Folder + "updateplayer.php", Update);
        routes.Post(Folder + "updateplayergoldcoincount.php", call =>
        {
            call.Sql.Run($"UPDATE players SET gold = {call.Number("PlayerGoldCoinCount", 0, int.MaxValue)} WHERE id = {call.Self()}");
            return Done;
        });
        routes.Post(Folder + "updateplayerlocation.php", call =>
        {
            call.Sql.Run($"""
                UPDATE players SET country = {PlayerText.Line(call.Text("PlayerCountry"))}, state = {PlayerText.Line(call.Text("PlayerState"))},
                    city = {PlayerText.Line(call.Text("PlayerCity"))}, shows_country = {call.Number("PlayerCountryVisibility", 0, 1)}
                WHERE id = {call.Self()}
                """);
            return Done;
        });
        routes.Post(Folder + "updateadblockuser.php", call =>
        {
            call.Sql.Run($"UPDATE players SET blocks_adverts = {call.Number("AdBlockUser", 0, 1)} WHERE id = {call.Self()}");
            return Done;
        });
        routes.Post(Folder + "deleteplayer.php", call =>
        {
            Delete(call, call.Self(), connections);
            return Done;
        });
    }

    /// <summary>
    /// Adds an account for the calling machine. If the field "NewNameOnly" is 1 and another player has the name, adds none: it may be the same player on another
    /// machine.
    /// </summary>
    private Answer Add(Call call)
    {
        string hash = call.KeyHash ?? throw new Refusal(StatusCodes.Status401Unauthorized);
        if (!IPAddress.IsLoopback(call.Address))
            _newAccounts.Count(call.Address);
        string id, name = PlayerText.Name(call.Text("PlayerUserName"));
        if (call.Text("NewNameOnly") == "1" && call.Sql.Any($"SELECT 1 FROM players WHERE folded = {Fold(name)}"))
            return "Name Is Taken";
        do
            id = RandomNumberGenerator.GetString(Characters, IdLength);
        while (call.Sql.Any($"SELECT 1 FROM players WHERE id = {id}"));
        call.Sql.Run($"INSERT INTO players (id, name, folded, platform) VALUES ({id}, {name}, {Fold(name)}, {PlayerText.Line(call.Text("PlayerUserID"))})");
        call.Sql.Run($"INSERT INTO keys (hash, player) VALUES ({hash}, {id})");
        return id;
    }

    private Answer Tell(Call call)
    {
        call.RequireKey();
        List<PlayerProfile> found = call.Sql.Rows($"SELECT * FROM players WHERE id = {call.Text("PlayerID")}", PlayerProfile.Read);
        return found is [var player]
            ? PlayerProfile.JoinFields(player.Id, player.Name, player.Avatar, player.Platform,
                player.Stars, player.Levels, options.Administrators.Contains(player.Id) ? 1 : 0, player.Country)
            : Nobody;
    }

    private static Answer Update(Call call)
    {
        string name = PlayerText.Name(call.Text("PlayerUserName"));
        int avatar = call.Number("PlayerAvatar", 0, PlayerLimits.Avatars);
        call.Sql.Run($"""
            UPDATE players SET name = {name}, folded = {Fold(name)}, platform = {PlayerText.Line(call.Text("PlayerUserID"))},
                avatar = {(avatar < PlayerLimits.Avatars ? avatar : 0)}, stars = {call.Number("PlayerStarCount", 0, MaxStars)}, levels = {call.Number("PlayerLevelCount", 0, PlayerLimits.LastLevel)}
            WHERE id = {call.Self()}
            """);
        return Done;
    }

    /// <summary>
    /// Deletes an account with all its data, its chats, and the requests that it has sent. Gifts that wait for the player go back to their senders. Others
    /// keep the number of challenges that they have won and lost against the player. Games that show any of this are told. Doesn't check who asks.
    /// </summary>
    public static void Delete(Call call, string player, GameConnections connections)
    {
        List<string> lists = Gifts.SaveFromDeletion(call.Sql, player);
        lists.AddRange(call.Sql.Rows($"SELECT DISTINCT path FROM documents WHERE sender = {player} AND gone IS NULL", row => row.GetString(0)));
        call.Sql.Run($"DELETE FROM documents WHERE instr(path, {player}) > 0");
        ChallengePages.KeepResultsOfOpponents(call.Sql, player);
        call.Sql.Run($"DELETE FROM players WHERE id = {player}");
        call.AfterCommit(() => lists.ForEach(connections.NotifyList));
    }

    /// <summary>Converts a name to capitals, so that a search finds it whatever its case.</summary>
    public static string Fold(string name) => name.ToUpperInvariant();
}
