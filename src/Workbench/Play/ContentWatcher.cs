namespace Workbench.Play;

/// <summary>Notices when an author saves, deletes or renames files in the folder <c>content</c>.</summary>
internal sealed class ContentWatcher : IDisposable
{
    private const int QuietMilliseconds = 40; // Without a change, until a file is complete: editors write in several steps.

    private readonly FileSystemWatcher _watcher;
    private readonly AutoResetEvent _changed = new(false);

    public ContentWatcher(ProjectFolder project)
    {
        _watcher = new FileSystemWatcher(project.Content) { IncludeSubdirectories = true };
        _watcher.Changed += SignalChange;
        _watcher.Created += SignalChange;
        _watcher.Deleted += SignalChange;
        _watcher.Renamed += SignalChange;
        _watcher.EnableRaisingEvents = true;
    }

    /// <summary>Waits until files have changed. Returns at once if some have since the last call.</summary>
    public void WaitForChange()
    {
        _changed.WaitOne();
        while (_changed.WaitOne(QuietMilliseconds))
        {
            // Another change: wait again.
        }
    }

    public void Dispose()
    {
        _watcher.Dispose();
        _changed.Dispose();
    }

    private void SignalChange(object sender, FileSystemEventArgs e) => _changed.Set();
}
