namespace Platform;

/// <summary>
/// Shows notifications on the desktop. The game itself waits until it is time for each, so those that weren't shown yet are lost when it ends.
/// </summary>
/// <param name="show">Shows a title and a text on the desktop at once.</param>
public sealed class DesktopNotices(Action<string, string> show) : ILocalNotices
{
    private readonly HashSet<string> _channels = [];
    private readonly Dictionary<int, CancellationTokenSource> _waiting = [];
    private int _lastId;

    public void Register(NoticeChannel channel) => _channels.Add(channel.Id);

    public int Send(string channel, string title, string text, TimeSpan delay)
    {
        int id = ++_lastId;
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
