using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Documents;

/// <summary>
/// Reads and writes documents in the database, by the rules of their <see cref="DocumentList"/>. Throws a <see cref="Refusal"/> if they don't allow it. A
/// list's path is such as "QuorPlayers/PLAYER/Sharing"; the caller is the player who has sent the request, by their id.
/// </summary>
internal static class DocumentStore
{
    // A time in a document is {"$time": "2030-01-31T12:00:00Z"}. {"$now": true} is replaced by the server's time.
    private const string Time = "$time", Now = "$now";

    private const int KeptDays = 90;

    /// <summary>Reads those documents of a list that the caller can read and hasn't deleted on this computer.</summary>
    /// <param name="key">Hash of the caller's key, which tells the player's computers apart.</param>
    /// <param name="order">The field to sort by, the smallest value first. If empty, the oldest document comes first.</param>
    public static JsonArray Read(Sql sql, string path, string caller, string key, string order)
    {
        DocumentList list = Find(path);
        bool isOwner = list.BelongsTo(caller);
        if (!isOwner && !list.IsReadableBySenders)
            throw new Refusal(StatusCodes.Status403Forbidden);

        List<JsonObject> found = sql.Rows(
            $"""
            SELECT id, fields FROM documents WHERE path = {path} AND gone IS NULL AND ({isOwner} OR sender = {caller})
            AND NOT EXISTS (SELECT 1 FROM fetched WHERE document = number AND key = {key}) ORDER BY number
            """,
            row => new JsonObject { ["Id"] = row.GetString(0), ["Fields"] = JsonNode.Parse(row.GetString(1)) });
        IEnumerable<JsonObject> sorted = order == "" ? found : found.OrderBy(document => SortKey(document["Fields"]![order]));
        return [.. sorted];
    }

    /// <summary>
    /// Adds a document from the caller to a list. If its id is known already, nothing changes: the game repeats a request whose answer was lost.
    /// </summary>
    /// <returns>Whether the document is new.</returns>
    public static bool Put(Sql sql, string path, string id, string caller, byte[] body)
    {
        DocumentList list = Find(path);
        if (id.Length != Platform.Document.IdLength || !id.All(char.IsAsciiLetterOrDigit))
            throw new Refusal(StatusCodes.Status400BadRequest);
        if (sql.Any($"SELECT 1 FROM documents WHERE path = {path} AND id = {id}"))
            return false;

        JsonObject fields = Parse(body);
        list.Accept(sql, id, caller, fields);
        fields["timestamp"] = TimeNow(); // Never the sender's time: clocks differ, and could be set wrong to put a document first.
        if (sql.Number($"SELECT COUNT(*) FROM documents WHERE path = {path} AND gone IS NULL") >= list.MaxDocuments
            || sql.Number($"SELECT COUNT(*) FROM documents WHERE path = {path} AND sender = {caller} AND gone IS NULL") >= list.MaxPerSender)
        {
            throw new Refusal(StatusCodes.Status409Conflict);
        }

        sql.Run($"INSERT INTO documents (path, id, sender, fields) VALUES ({path}, {id}, {caller}, {fields.ToJsonString()})");
        sql.Run($"DELETE FROM documents WHERE gone < {DateTimeOffset.UtcNow.AddDays(-KeptDays).ToUnixTimeSeconds()}");
        return true;
    }

    public static void Change(Sql sql, string path, string id, string caller, byte[] body)
    {
        DocumentList list = FindOwned(path, caller);
        if (sql.Text($"SELECT fields FROM documents WHERE path = {path} AND id = {id} AND gone IS NULL") is not { } known)
            return;
        JsonObject changed = list.Change((JsonObject)JsonNode.Parse(known)!, caller, Parse(body));
        sql.Run($"UPDATE documents SET fields = {changed.ToJsonString()} WHERE path = {path} AND id = {id}");
    }

    /// <summary>
    /// Deletes a document from a list that belongs to the caller. If other computers still have to get it, it is only hidden from the calling one. Its id stays
    /// known for 90 days, so that a repeated request doesn't add it again.
    /// </summary>
    /// <param name="key">Hash of the key by which the calling computer is known.</param>
    public static void Remove(Sql sql, string path, string id, string caller, string key)
    {
        DocumentList list = FindOwned(path, caller);
        if (list.IsNeededElsewhere(sql, id, key))
        {
            sql.Run($"INSERT OR IGNORE INTO fetched (document, key) SELECT number, {key} FROM documents WHERE path = {path} AND id = {id} AND gone IS NULL");
            return;
        }

        if (Delete(sql, $"path = {path} AND id = {id}") > 0)
            list.Removed(sql, id);
    }

    /// <summary>Deletes documents without asking whether anybody may do so. Only their ids stay known, for 90 days.</summary>
    /// <param name="condition">An SQL condition for rows of the table "documents".</param>
    /// <returns>How many documents were deleted.</returns>
    public static int Delete(Sql sql, FormattableString condition) =>
        sql.Run($"UPDATE documents SET fields = '', gone = {DateTimeOffset.UtcNow.ToUnixTimeSeconds()} WHERE gone IS NULL AND {condition}");

    /// <summary>
    /// Claims a deleted document for one of the player's computers, which has paid out what was in it. Call it after <see cref="Remove"/>, which checks whether
    /// the document belongs to the player.
    /// </summary>
    /// <param name="key">Hash of the key by which the calling computer is known.</param>
    /// <returns>False if another computer of the player has claimed the document before.</returns>
    public static bool Claim(Sql sql, string path, string id, string key)
    {
        sql.Run($"UPDATE documents SET claimed_by = {key} WHERE path = {path} AND id = {id} AND claimed_by IS NULL");
        return !sql.Any($"SELECT 1 FROM documents WHERE path = {path} AND id = {id} AND claimed_by <> {key}");
    }

    private static DocumentList Find(string path) => DocumentList.FromPath(path) ?? throw new Refusal(StatusCodes.Status404NotFound);

    private static DocumentList FindOwned(string path, string caller) =>
        Find(path) is var list && list.BelongsTo(caller) ? list : throw new Refusal(StatusCodes.Status403Forbidden);

    private static JsonObject TimeNow() => new() { [Time] = DateTime.UtcNow.ToString("O") };

    private static JsonObject Parse(byte[] body)
    {
        try
        {
            if (JsonNode.Parse(body, null, new JsonDocumentOptions { MaxDepth = 4, AllowDuplicateProperties = false }) is JsonObject fields)
            {
                foreach ((string name, JsonNode? value) in fields.ToArray())
                {
                    if (value is JsonObject { Count: 1 } special && special.ContainsKey(Now))
                        fields[name] = TimeNow();
                }

                _ = fields.ToJsonString();
                return fields;
            }
        }
        catch (Exception trouble) when (trouble is JsonException or InvalidOperationException)
        {
            // Refused below. InvalidOperationException: ToJsonString has found half of a surrogate pair.
        }

        throw new Refusal(StatusCodes.Status400BadRequest);
    }

    /// <summary>Converts a field's value so that documents can be sorted by it. Times are compared as text, which works because they are in ISO 8601.</summary>
    private static (double, string) SortKey(JsonNode? value) => value switch
    {
        JsonValue plain when plain.TryGetValue(out double number) => (number, ""),
        JsonValue plain when plain.TryGetValue(out string? text) => (0, text),
        JsonObject time when time[Time] is JsonValue moment && moment.TryGetValue(out string? text) => (0, text),
        _ => (0, ""),
    };
}
