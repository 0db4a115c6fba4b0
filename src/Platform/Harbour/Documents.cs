using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>Reads and writes documents on the server on which players meet.</summary>
public sealed class Documents(IHarbour harbour, LiveConnection connection) : IDocuments
{
    private const string Time = "$time";
    private const int TooManyRequests = 429;

    // Escaped, Chinese text would take up twice the space.
    private static readonly JsonSerializerOptions _unescaped = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public async Task<IReadOnlyList<Document>?> Read(string path, string? order = null)
    {
        WebReply reply = await harbour.Send("GET", $"/documents/{path}?order={Uri.EscapeDataString(order ?? "")}", null, default);
        if (!reply.IsGood)
            return null;
        try
        {
            using JsonDocument found = JsonDocument.Parse(reply.Bytes);
            return List(found.RootElement);
        }
        catch (Exception trouble) when (trouble is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            return null;
        }
    }

    public Task<WriteResult> Put(string path, string id, IReadOnlyDictionary<string, object?> fields) => Write("PUT", path, id, fields);

    public Task<WriteResult> Change(string path, string id, string field, object? value) =>
        Write("PATCH", path, id, new Dictionary<string, object?> { [field] = value });

    public Task<WriteResult> Remove(string path, string id) => Write("DELETE", path, id, null);

    public async Task<WriteResult> Claim(string path, string id)
    {
        WebReply reply = await harbour.Send("DELETE", $"/documents/{path}/{id}?claim=1", null, default);
        return reply.IsGood && reply.Text == Document.ClaimedElsewhere ? WriteResult.ClaimedElsewhere : ResultOf(reply);
    }

    public IDisposable Listen(string path, Action<IReadOnlyList<Document>> snapshot, string? order = null) =>
        connection.Listen(path, order, documents => snapshot(List(documents)));

    private async Task<WriteResult> Write(string method, string path, string id, IReadOnlyDictionary<string, object?>? fields)
    {
        byte[]? body = fields == null ? null : JsonSerializer.SerializeToUtf8Bytes(ToJson(fields), _unescaped);
        WebReply reply = await harbour.Send(method, $"/documents/{path}/{id}", body, default);
        if (reply.IsGood)
            connection.ConnectNow(); // The server can be reached, so news from it needn't wait for the next attempt to connect.
        return ResultOf(reply);
    }

    /// <summary>
    /// Converts a reply to a result: Refused if the server will never accept the same request, NoAnswer if it can succeed later, as after "too many requests".
    /// </summary>
    public static WriteResult ResultOf(WebReply reply) =>
        reply.IsGood ? WriteResult.Done : reply.Status is >= 400 and < 500 and not TooManyRequests ? WriteResult.Refused : WriteResult.NoAnswer;

    /// <summary>Reads a list of documents. Invalid ones are skipped, since another player's game has written them.</summary>
    private static List<Document> List(JsonElement documents) => [.. documents.EnumerateArray().Select(Read).OfType<Document>()];

    private static Document? Read(JsonElement document)
    {
        try
        {
            return new Document(document.GetProperty("Id").GetString() ?? "", Fields(document.GetProperty("Fields")));
        }
        catch (Exception trouble) when (trouble is InvalidOperationException or KeyNotFoundException or ArgumentException)
        {
            return null; // ArgumentException: a name occurs twice.
        }
    }

    private static Dictionary<string, object?> Fields(JsonElement fields) =>
        fields.EnumerateObject().ToDictionary(field => field.Name, field => Value(field.Value));

    private static object? Value(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString(),
        JsonValueKind.Number => value.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Object when value.TryGetProperty(Time, out JsonElement time) =>
            DateTime.TryParse(time.ToString(), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime moment) ? moment : null,
        JsonValueKind.Object => Fields(value),
        _ => null,
    };

    private static Dictionary<string, object?> ToJson(IReadOnlyDictionary<string, object?> fields) =>
        fields.ToDictionary(field => field.Key, field => field.Value switch
    {
        DateTime time => new Dictionary<string, object?> { [Time] = time.ToUniversalTime().ToString("O") },
        ServerTime => new Dictionary<string, object?> { ["$now"] = true },
        IReadOnlyDictionary<string, object?> inner => ToJson(inner),
        _ => field.Value,
    });
}

/// <summary>A value for a document's field: the server replaces it by its own time when it saves the document.</summary>
public sealed class ServerTime
{
    public static ServerTime Now { get; } = new();
}
