using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Saves;

/// <summary>Stores copies of players' saved games, which their games upload and download. The server never reads what is in them.</summary>
internal sealed class SavePages(Database database) : DatabasePages(database)
{
    private const string Path = "/saves/{name}";
    private const int MaxSaves = 5, LongestName = 40;

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Get(Path, call => new Answer(
            call.Sql.Rows($"SELECT bytes FROM saves WHERE player = {call.Player} AND name = {Name(call)}", row => row.GetFieldValue<byte[]>(0)) is [var bytes]
                ? bytes
                : [],
            "application/octet-stream"));
        routes.Put(Path, Limits.RequestBytes, call =>
        {
            call.Sql.Run($"INSERT OR REPLACE INTO saves (player, name, bytes) VALUES ({call.Player}, {Name(call)}, {call.Body})");
            return call.Sql.Number($"SELECT COUNT(*) FROM saves WHERE player = {call.Player}") <= MaxSaves
                ? "ok"
                : throw new Refusal(StatusCodes.Status409Conflict);
        });
        routes.Delete(Path, call =>
        {
            call.Sql.Run($"DELETE FROM saves WHERE player = {call.Player} AND name = {Name(call)}");
            return "ok";
        });
    }

    private static string Name(Call call) =>
        call.RouteValue("name") is { Length: <= LongestName } name && name.All(char.IsAsciiLetterOrDigit)
            ? name
            : throw new Refusal(StatusCodes.Status400BadRequest);
}
