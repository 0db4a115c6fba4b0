using Engine;

namespace Platform;

/// <summary>Copies of the player's saved game on the server on which players meet.</summary>
public sealed class SavedGames(IHarbour harbour, CancellationToken token = default) : ISavedGames
{
    public async Task<byte[]?> Read(string name)
    {
        WebReply reply = await harbour.Send("GET", Path(name), null, token);
        return reply.IsGood ? reply.Bytes : null;
    }

    public async Task<bool> Write(string name, byte[] bytes) => (await harbour.Send("PUT", Path(name), bytes, token)).IsGood;

    public async Task<bool> Delete(string name) => (await harbour.Send("DELETE", Path(name), null, token)).IsGood;

    private static string Path(string name) => "/saves/" + Uri.EscapeDataString(name);
}
