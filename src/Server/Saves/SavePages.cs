using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Saves;

/// <summary>Copies of the players' records. What is in them only their game knows.</summary>
internal sealed class SavePages(Database database) : StoredPages(database)
{
    private const string Path = "/saves/{name}";
    private const int MostSaves = 5, LongestName = 40;

    protected override void Map(Pages pages)
    {
        pages.Get(Path, call => new Answer(
            call.Table.Rows($"SELECT bytes FROM saves WHERE player = {call.Player} AND name = {Name(call)}", row => row.GetFieldValue<byte[]>(0)) is [var bytes] ? bytes : [],
            "application/octet-stream"));
        pages.Put(Path, Limits.Request, call =>
        {
            call.Table.Run($"INSERT OR REPLACE INTO saves (player, name, bytes) VALUES ({call.Player}, {Name(call)}, {call.Body})");
            return call.Table.Number($"SELECT COUNT(*) FROM saves WHERE player = {call.Player}") <= MostSaves
                ? "ok"
                : throw new Refusal(StatusCodes.Status409Conflict);
        });
        pages.Delete(Path, call =>
        {
            call.Table.Run($"DELETE FROM saves WHERE player = {call.Player} AND name = {Name(call)}");
            return "ok";
        });
    }

    private static string Name(Call call) =>
        call.Part("name") is { Length: <= LongestName } name && name.All(char.IsAsciiLetterOrDigit) ? name : throw new Refusal(StatusCodes.Status400BadRequest);
}
