namespace Platform;

/// <summary>A desktop keeps no notices for later, so they wait in the game and end with it.</summary>
/// <param name="show">Puts a title and a text on the desktop.</param>
public sealed class DesktopNotices(Action<string, string> show) : ILocalNotices
{
    private readonly HashSet<string> _channels = [];
    private readonly Dictionary<int, CancellationTokenSource> _waiting = [];
    private int _last;

    public void Register(NoticeChannel channel) => _channels.Add(channel.Id);

    public int Send(string channel, string title, string text, TimeSpan delay)
    {
        int id = ++_last;
        if (_channels.Contains(channel))
            ShowLater(id, title, text, delay);
        return id;
    }

    public void Cancel(int id)
    {
        if (_waiting.Remove(id, out CancellationTokenSource? wait))
            wait.Cancel();
    }

    private async void ShowLater(int id, string title, string text, TimeSpan delay)
    {
        using var wait = new CancellationTokenSource();
        _waiting[id] = wait;
        await Task.Delay(delay, wait.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (_waiting.Remove(id))
            show(title, text);
    }
}
