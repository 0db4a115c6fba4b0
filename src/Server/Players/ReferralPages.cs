using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>
/// The address at which a game asks how many coins its player has earned by invitations, and confirms that they were paid. Players earn them when somebody has
/// accepted their invitation, which names the device from which it was sent.
/// </summary>
internal sealed class ReferralPages(Database database) : DatabasePages(database)
{
    private const string Path = "/tree/referrals/{device}";
    private const int Coins = 10, LongestDevice = 60;

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Get(Path, call =>
        {
            string device = OwnDevice(call);
            call.Sql.Run($"UPDATE invited SET told = coins WHERE device = {device}");
            return call.Sql.Number($"SELECT coins FROM invited WHERE device = {device} AND coins > 0") is { } coins
                ? Answer.Json(new { Coins = coins })
                : Answer.NotFound;
        });
        routes.Post(Path + "/taken", call =>
        {
            call.Sql.Run($"UPDATE invited SET coins = coins - told, told = 0 WHERE device = {OwnDevice(call)}");
            return "ok";
        });
        routes.Post(Path + "/credit", call =>
        {
            string device = call.RouteValue("device"), self = call.Player;
            if (device.Length > LongestDevice || BelongsTo(call, device, self))
                throw new Refusal(StatusCodes.Status403Forbidden);
            if (!call.Sql.Any($"SELECT 1 FROM keys WHERE device = {device}"))
                return Answer.NotFound; // The invitation was for another server. The game asks again there.
            if (call.Sql.Run($"INSERT OR IGNORE INTO credited (installation) VALUES ({call.KeyHash})") > 0)
                call.Sql.Run($"INSERT INTO invited (device, coins) VALUES ({device}, {Coins}) ON CONFLICT DO UPDATE SET coins = coins + {Coins}");
            return "ok";
        });
    }

    private static string OwnDevice(Call call) => BelongsTo(call, call.RouteValue("device"), call.Player)
        ? call.RouteValue("device")
        : throw new Refusal(StatusCodes.Status403Forbidden);

    private static bool BelongsTo(Call call, string device, string player) => call.Sql.Any($"SELECT 1 FROM keys WHERE player = {player} AND device = {device}");
}
