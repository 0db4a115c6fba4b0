using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>Coins for players whose invitation has brought somebody. Invitations name the installation that they come from.</summary>
internal sealed class InvitationPages(Database database) : StoredPages(database)
{
    private const string Path = "/tree/referrals/{device}";
    private const int Coins = 10, LongestDevice = 60;

    protected override void Map(Pages pages)
    {
        pages.Get(Path, call =>
        {
            string device = Own(call);
            call.Table.Run($"UPDATE invited SET told = coins WHERE device = {device}");
            return call.Table.Number($"SELECT coins FROM invited WHERE device = {device} AND coins > 0") is { } coins ? Answer.Json(new { Coins = coins }) : Answer.NotFound;
        });
        pages.Post(Path + "/taken", call =>
        {
            call.Table.Run($"UPDATE invited SET coins = coins - told, told = 0 WHERE device = {Own(call)}");
            return "ok";
        });
        pages.Post(Path + "/credit", call =>
        {
            string device = call.Part("device"), self = call.Player;
            if (device.Length > LongestDevice || IsOf(call, device, self))
                throw new Refusal(StatusCodes.Status403Forbidden);
            if (call.Table.Run($"INSERT OR IGNORE INTO credited (installation) VALUES ({call.KeyHash})") > 0)
                call.Table.Run($"INSERT INTO invited (device, coins) VALUES ({device}, {Coins}) ON CONFLICT DO UPDATE SET coins = coins + {Coins}");
            return "ok";
        });
    }

    private static string Own(Call call) => IsOf(call, call.Part("device"), call.Player) ? call.Part("device") : throw new Refusal(StatusCodes.Status403Forbidden);

    private static bool IsOf(Call call, string device, string player) => call.Table.Any($"SELECT 1 FROM keys WHERE player = {player} AND device = {device}");
}
