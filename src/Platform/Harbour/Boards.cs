using System.Globalization;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>Leaderboards on the server on which players meet.</summary>
public sealed class Boards(IHarbour harbour, CancellationToken token = default) : IBoards
{
    private static readonly JsonSerializerOptions _strict = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    public async Task<BoardEntry?> Report(string board, double score, string? data = null) => Read<BoardEntry>(await harbour.Ask(
        Address(board), [new("Score", score.ToString("R", CultureInfo.InvariantCulture)), new("Data", data ?? "")], token));

    public async Task<BoardPage?> Top(string board, int rows, bool friends) =>
        Read<BoardPage>(await harbour.Ask($"{Address(board)}?rows={rows.ToString(CultureInfo.InvariantCulture)}&friends={(friends ? 1 : 0)}", null, token));

    public async Task<BoardEntry?> OwnEntry(string board) => Read<BoardEntry>(await harbour.Ask(Address(board) + "/own", null, token));

    private string Address(string board) => $"{harbour.Address}/boards/{Uri.EscapeDataString(board)}";

    /// <summary>
    /// Reads a reply. Null if the request has failed, or if the reply is invalid, which must be expected of a server on another player's machine.
    /// </summary>
    private static T? Read<T>(WebReply reply) where T : class
    {
        try
        {
            return reply.IsGood ? JsonSerializer.Deserialize<T>(reply.Bytes, _strict) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
