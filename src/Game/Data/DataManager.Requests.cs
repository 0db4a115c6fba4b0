using Engine;

namespace Korb_Mirel;

/// <summary>Talking to the server. Nobody should have to wait long for it, and the game goes on without.</summary>
public sealed partial class DataManager
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(5);

    /// <param name="form">Fields to send, if any.</param>
    /// <returns>Null when there is no good answer within a few seconds.</returns>
    private async Task<WebReply?> Ask(string uri, params (string Name, string Value)[] form)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(Token);
        limit.CancelAfter(_patience);
        try
        {
            WebReply reply = form.Length == 0
                ? await App.Web.Get(uri, limit.Token)
                : await App.Web.Post(uri, form.Select(field => KeyValuePair.Create(field.Name, field.Value)), limit.Token);
            if (reply.IsGood)
                return reply;
            Log.Write($"No answer from {uri}: {reply.Status} {reply.Trouble}");
        }
        catch (OperationCanceledException)
        {
            Log.Write($"No answer from {uri} in time");
        }

        return null;
    }
}
