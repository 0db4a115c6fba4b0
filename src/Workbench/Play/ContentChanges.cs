namespace Workbench.Play;

/// <summary>Tells when an author has saved something.</summary>
internal sealed class ContentChanges : IDisposable
{
    private const int QuietMilliseconds = 40; // Editors write a file in several steps.

    private readonly FileSystemWatcher _watcher;
    private readonly AutoResetEvent _changed = new(false);

    public ContentChanges(ProjectFolder project)
    {
        _watcher = new FileSystemWatcher(project.Content) { IncludeSubdirectories = true };
        _watcher.Changed += Tell;
        _watcher.Created += Tell;
        _watcher.Deleted += Tell;
        _watcher.Renamed += Tell;
        _watcher.EnableRaisingEvents = true;
    }

    /// <summary>Also returns at once if something was saved since the last time.</summary>
    public void Await()
    {
        _changed.WaitOne();
        while (_changed.WaitOne(QuietMilliseconds))
        {
            // Not finished yet.
        }
    }

    public void Dispose()
    {
        _watcher.Dispose();
        _changed.Dispose();
    }

    private void Tell(object sender, FileSystemEventArgs e) => _changed.Set();
}
