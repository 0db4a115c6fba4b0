using Engine;

namespace Korb_Mirel;

/// <summary>Put into a scene, it asks the server for the time once and tells what came, word for word: to see whether a server answers as it should.</summary>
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

/// <summary>Stops the game's time a second after it was shown, to look at a scene in peace.</summary>
public sealed class Test : Component
{
    protected override void Enabled() => Run(DelayOff());

    private IEnumerator<Wait?> DelayOff()
    {
        yield return Wait.Seconds(1);
        Time.Scale = 0;
    }
}
