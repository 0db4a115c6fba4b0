using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Boards;

/// <summary>What players have reached. Their games tell it, and ask what is known.</summary>
internal sealed class AchievementPages(Database database) : StoredPages(database)
{
    private const int Most = 500, LongestName = 40;

    protected override void Map(Pages pages)
    {
        pages.Get("/achievements", call => string.Join('\n', call.Table.Rows($"SELECT name FROM unlocked WHERE player = {call.Player}", row => row.GetString(0))));
        pages.Put("/achievements/{name}", Limits.Request, call =>
        {
            if (call.Part("name") is not { Length: <= LongestName } name || !name.All(sign => char.IsAsciiLetterOrDigit(sign) || sign == '-'))
                throw new Refusal(StatusCodes.Status400BadRequest);
            call.Table.Run($"INSERT OR IGNORE INTO unlocked (player, name) VALUES ({call.Player}, {name})");
            return call.Table.Number($"SELECT COUNT(*) FROM unlocked WHERE player = {call.Player}") <= Most ? "ok" : throw new Refusal(StatusCodes.Status409Conflict);
        });
    }
}
