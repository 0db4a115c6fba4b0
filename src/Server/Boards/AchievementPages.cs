using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Boards;

/// <summary>Stores which achievements each player has unlocked. A player's game first asks which are stored, then sends those that are missing.</summary>
internal sealed class AchievementPages(Database database) : DatabasePages(database)
{
    private const int MaxPerPlayer = 500, LongestName = 40;

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Get("/achievements", call =>
            string.Join('\n', call.Sql.Rows($"SELECT name FROM unlocked WHERE player = {call.Player}", row => row.GetString(0))));
        routes.Put("/achievements/{name}", Limits.RequestBytes, call =>
        {
            if (call.RouteValue("name") is not { Length: <= LongestName } name || !name.All(sign => char.IsAsciiLetterOrDigit(sign) || sign == '-'))
                throw new Refusal(StatusCodes.Status400BadRequest);
            call.Sql.Run($"INSERT OR IGNORE INTO unlocked (player, name) VALUES ({call.Player}, {name})");
            return call.Sql.Number($"SELECT COUNT(*) FROM unlocked WHERE player = {call.Player}") <= MaxPerPlayer
                ? "ok"
                : throw new Refusal(StatusCodes.Status409Conflict);
        });
    }
}
