using Engine;

namespace Platform;

/// <summary>Asks over the web, whatever the address.</summary>
public sealed class WebHarbour(Web web) : IHarbour
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(5);

    private readonly HashSet<string> _told = [];

    public async Task<WebReply> Ask(string address, IEnumerable<KeyValuePair<string, string>>? form, CancellationToken token)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(_patience);
        WebReply reply;
        try
        {
            reply = await (form == null ? web.Get(address, limit.Token) : web.Post(address, form, limit.Token));
        }
        catch (OperationCanceledException)
        {
            reply = new WebReply(false, 0, [], "no answer in time");
        }

        if (!reply.IsGood && !token.IsCancellationRequested)
            Tell(new Uri(address), reply.Status);
        return reply;
    }

    /// <summary>Each trouble once: a server that isn't there would fill the player's terminal.</summary>
    private void Tell(Uri address, int status)
    {
        string trouble = status == 0
            ? $"{address.Authority} can't be reached; the game goes on without it."
            : $"{address.Authority}{address.AbsolutePath} answers with {status}.";
        if (_told.Add(trouble))
            Log.Write(trouble);
    }
}
