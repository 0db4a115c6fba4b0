using System.Globalization;
using System.Text.Json;
using Engine;

namespace Platform;

/// <summary>The boards of the harbour where the player is now.</summary>
public sealed class Boards(IHarbour harbour, CancellationToken token = default) : IBoards
{
    private static readonly JsonSerializerOptions _strict = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    public async Task<Entry?> Report(string board, double score, string? data = null) => Read<Entry>(await harbour.Ask(
        Address(board), [new("Score", score.ToString("R", CultureInfo.InvariantCulture)), new("Data", data ?? "")], token));

    public async Task<BoardPage?> Top(string board, int rows, bool friends) =>
        Read<BoardPage>(await harbour.Ask($"{Address(board)}?rows={rows.ToString(CultureInfo.InvariantCulture)}&friends={(friends ? 1 : 0)}", null, token));

    public async Task<Entry?> Own(string board) => Read<Entry>(await harbour.Ask(Address(board) + "/own", null, token));

    private string Address(string board) => $"{harbour.Address}/boards/{Uri.EscapeDataString(board)}";

    /// <summary>Another player's machine may have written it.</summary>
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
