using Engine;

namespace Korb_Mirel;

/// <summary>Asks the server for the time, and logs the whole answer. For developers' test scenes, to see whether a server works.</summary>
public sealed class WebRequestExample : Component
{
    protected override void Started() => Run(GetRequest(DataManager.ServerTimeAddress));

    private IEnumerator<Wait?> GetRequest(string uri)
    {
        Task<WebReply> request = DataManager.Instance.Harbour.Ask(uri, null, Token);
        yield return Wait.For(request);
        WebReply reply = request.Result;
        if (!reply.IsGood)
        {
            Log.Write($"{uri}: {(reply.Status == 0 ? "Error" : "HTTP Error")}: {reply.Trouble}");
            yield break;
        }

        DateTime time = DataManager.ExtractDateTime(reply.Text);
        Log.Write($"{uri}:\nReceived: {reply.Text}");
        Log.Write(time == DateTime.MinValue ? "Failed to parse DateTime from the response." : $"Parsed DateTime: {time:yyyy-MM-dd HH:mm:ss}");
    }
}

/// <summary>Stops the game's time one second after its object is shown, for developers who want to look at a moving scene.</summary>
public sealed class Test : Component
{
    protected override void Enabled() => Run(DelayOff());

    private IEnumerator<Wait?> DelayOff()
    {
        yield return Wait.Seconds(1);
        Time.Scale = 0;
    }
}
