using System.Net;
using System.Security.Cryptography;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>Who plays here, and what they tell about themselves.</summary>
internal sealed class AccountPages(Database database, ServerOptions options) : StoredPages(database)
{
    public const string Folder = "/vespary/new/", Done = "Successful", Nobody = "Player does not exist";
    public const string Signs = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ"; // None that are taken for another.
    private const int IdLength = 8, Avatars = 16, Levels = 940, MostStars = 1_000_000, NewInAnHour = 20;

    private readonly PartitionedRateLimiter<IPAddress> _newcomers = Limits.Seldom(NewInAnHour, TimeSpan.FromHours(1));

    protected override void Map(Pages pages)
    {
        // The device is no secret, so it proves nothing: the key alone tells who it is.
        pages.Post(Folder + "checkplayerdeviceid.php", call => call.KnownPlayer ?? "ID Does Not Exist");
        pages.Post(Folder + "addplayer.php", call => call.KnownPlayer ?? Add(call));
        pages.Post(Folder + "addplayerdeviceid.php", call =>
        {
            (string self, string device) = (call.Self(), PlayerText.Line(call.Text("DeviceID")));
            if (call.Table.Any($"SELECT 1 FROM keys WHERE device = {device} AND player <> {self}"))
                return "ERROR"; // It stands in every invitation, so somebody may only claim it.
            call.Table.Run($"UPDATE keys SET device = {device} WHERE hash = {call.KeyHash}");
            return Done;
        });
        pages.Post(Folder + "getplayer.php", Tell);
        pages.Post(Folder + "updateplayer.php", Update);
        pages.Post(Folder + "updateplayergoldcoincount.php", call =>
        {
            call.Table.Run($"UPDATE players SET gold = {call.Number("PlayerGoldCoinCount", 0, int.MaxValue)} WHERE id = {call.Self()}");
            return Done;
        });
        pages.Post(Folder + "updateplayerlocation.php", call =>
        {
            call.Table.Run($"""
                UPDATE players SET country = {PlayerText.Line(call.Text("PlayerCountry"))}, state = {PlayerText.Line(call.Text("PlayerState"))},
                    city = {PlayerText.Line(call.Text("PlayerCity"))}, shows_country = {call.Number("PlayerCountryVisibility", 0, 1)}
                WHERE id = {call.Self()}
                """);
            return Done;
        });
        pages.Post(Folder + "updateadblockuser.php", call =>
        {
            call.Table.Run($"UPDATE players SET blocks_adverts = {call.Number("AdBlockUser", 0, 1)} WHERE id = {call.Self()}");
            return Done;
        });
        pages.Post(Folder + "deleteplayer.php", call =>
        {
            string self = call.Self();
            call.Table.Run($"DELETE FROM documents WHERE instr(path, {self}) > 0");
            call.Table.Run($"DELETE FROM players WHERE id = {self}");
            return Done;
        });
    }

    private Answer Add(Call call)
    {
        string hash = call.KeyHash ?? throw new Refusal(StatusCodes.Status401Unauthorized);
        if (!IPAddress.IsLoopback(call.Address))
            _newcomers.Count(call.Address);
        string id, name = PlayerText.Name(call.Text("PlayerUserName"));
        do
            id = RandomNumberGenerator.GetString(Signs, IdLength);
        while (call.Table.Any($"SELECT 1 FROM players WHERE id = {id}"));
        call.Table.Run($"INSERT INTO players (id, name, folded, platform) VALUES ({id}, {name}, {Fold(name)}, {PlayerText.Line(call.Text("PlayerUserID"))})");
        call.Table.Run($"INSERT INTO keys (hash, player) VALUES ({hash}, {id})");
        return id;
    }

    private Answer Tell(Call call)
    {
        _ = call.Player;
        List<Card> found = call.Table.Rows($"SELECT * FROM players WHERE id = {call.Text("PlayerID")}", Card.Read);
        return found is [var player]
            ? Card.Join(player.Id, player.Name, player.Avatar, player.Platform, player.Stars, player.Levels, options.Keepers.Contains(player.Id) ? 1 : 0, player.Country)
            : Nobody;
    }

    private static Answer Update(Call call)
    {
        string name = PlayerText.Name(call.Text("PlayerUserName"));
        int avatar = call.Number("PlayerAvatar", 0, Avatars);
        call.Table.Run($"""
            UPDATE players SET name = {name}, folded = {Fold(name)}, platform = {PlayerText.Line(call.Text("PlayerUserID"))}, avatar = {(avatar < Avatars ? avatar : 0)},
                stars = {call.Number("PlayerStarCount", 0, MostStars)}, levels = {call.Number("PlayerLevelCount", 0, Levels)}
            WHERE id = {call.Self()}
            """);
        return Done;
    }

    /// <summary>For searches that take capitals for small letters.</summary>
    public static string Fold(string name) => name.ToUpperInvariant();
}
