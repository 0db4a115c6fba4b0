using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Documents;

/// <summary>Reads and writes the documents of all lists.</summary>
internal static class DocumentStore
{
    private const string Time = "$time", Now = "$now";
    private const int LargestDocument = 4 << 10, KeptDays = 90;

    /// <returns>What this player may see of it; the oldest first, or by a field.</returns>
    public static JsonArray Read(Table table, string path, string player, string order)
    {
        DocumentList list = Find(path);
        bool isOwn = list.BelongsTo(player);
        if (!isOwn && !list.ShowsOwn)
            throw new Refusal(StatusCodes.Status403Forbidden);

        List<JsonObject> found = table.Rows(
            $"SELECT id, fields FROM documents WHERE path = {path} AND gone IS NULL AND ({isOwn} OR sender = {player}) ORDER BY number",
            row => new JsonObject { ["Id"] = row.GetString(0), ["Fields"] = JsonNode.Parse(row.GetString(1)) });
        IEnumerable<JsonObject> sorted = order == "" ? found : found.OrderBy(document => Key(document["Fields"]![order]));
        return [.. sorted];
    }

    /// <summary>The same id again changes nothing: the answer to the first was lost.</summary>
    /// <returns>Whether there is something new.</returns>
    public static bool Put(Table table, string path, string id, string player, byte[] body)
    {
        DocumentList list = Find(path);
        if (id.Length != Platform.Document.IdLength || !id.All(char.IsAsciiLetterOrDigit))
            throw new Refusal(StatusCodes.Status400BadRequest);
        if (table.Any($"SELECT 1 FROM documents WHERE path = {path} AND id = {id}"))
            return false;

        JsonObject fields = Parse(body);
        list.Accept(table, id, player, fields);
        fields["timestamp"] = Moment(); // Players' clocks differ, and some would like to be the last.
        if (table.Number($"SELECT COUNT(*) FROM documents WHERE path = {path} AND gone IS NULL") >= list.Most
            || table.Number($"SELECT COUNT(*) FROM documents WHERE path = {path} AND sender = {player} AND gone IS NULL") >= list.MostOfOne)
        {
            throw new Refusal(StatusCodes.Status409Conflict);
        }

        table.Run($"INSERT INTO documents (path, id, sender, fields) VALUES ({path}, {id}, {player}, {fields.ToJsonString()})");
        table.Run($"DELETE FROM documents WHERE gone < {DateTimeOffset.UtcNow.AddDays(-KeptDays).ToUnixTimeSeconds()}");
        return true;
    }

    public static void Change(Table table, string path, string id, string player, byte[] body)
    {
        DocumentList list = Owned(path, player);
        if (table.Text($"SELECT fields FROM documents WHERE path = {path} AND id = {id} AND gone IS NULL") is not { } known)
            return;
        JsonObject changed = list.Change((JsonObject)JsonNode.Parse(known)!, player, Parse(body));
        table.Run($"UPDATE documents SET fields = {changed.ToJsonString()} WHERE path = {path} AND id = {id}");
    }

    /// <summary>The id stays for a while, so that a late repetition doesn't bring it back.</summary>
    public static void Remove(Table table, string path, string id, string player)
    {
        DocumentList list = Owned(path, player);
        if (table.Run($"UPDATE documents SET fields = '', gone = {DateTimeOffset.UtcNow.ToUnixTimeSeconds()} WHERE path = {path} AND id = {id} AND gone IS NULL") > 0)
            list.Removed(table, id);
    }

    private static DocumentList Find(string path) => DocumentList.At(path) ?? throw new Refusal(StatusCodes.Status404NotFound);

    private static DocumentList Owned(string path, string player) =>
        Find(path) is var list && list.BelongsTo(player) ? list : throw new Refusal(StatusCodes.Status403Forbidden);

    private static JsonObject Moment() => new() { [Time] = DateTime.UtcNow.ToString("O") };

    private static JsonObject Parse(byte[] body)
    {
        try
        {
            if (body.Length <= LargestDocument && JsonNode.Parse(body, null, new JsonDocumentOptions { MaxDepth = 4, AllowDuplicateProperties = false }) is JsonObject fields)
            {
                foreach ((string name, JsonNode? value) in fields.ToArray())
                {
                    if (value is JsonObject { Count: 1 } special && special.ContainsKey(Now))
                        fields[name] = Moment();
                }

                _ = fields.ToJsonString();
                return fields;
            }
        }
        catch (Exception trouble) when (trouble is JsonException or InvalidOperationException) // The latter for half a letter, once it is written.
        {
            // Said below.
        }

        throw new Refusal(StatusCodes.Status400BadRequest);
    }

    /// <summary>Times are written so that their letters sort as they do.</summary>
    private static (double, string) Key(JsonNode? value) => value switch
    {
        JsonValue plain when plain.TryGetValue(out double number) => (number, ""),
        JsonValue plain when plain.TryGetValue(out string? text) => (0, text),
        JsonObject time when time[Time] is JsonValue moment && moment.TryGetValue(out string? text) => (0, text),
        _ => (0, ""),
    };
}
