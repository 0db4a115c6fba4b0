namespace Game.Tests;

/// <summary>
/// Keeps the game from writing some of its records, as a full disk does, until this is disposed. Those that are saved after them have to wait, too.
/// </summary>
public sealed class FullDisk : IDisposable
{
    private readonly string[] _obstacles;

    /// <param name="files">The records' files in the folder of saved games.</param>
    public FullDisk(TestGame game, params IEnumerable<string> files)
    {
        // The game first writes files of these names. Records whose own files can't be written are saved in the last one.
        _obstacles = [.. files.Append("Waiting.json").Select(file => Path.Combine(game.Folder, $"{file}.new"))];
        Array.ForEach(_obstacles, static path => Directory.CreateDirectory(path));
    }

    public void Dispose() => Array.ForEach(_obstacles, Directory.Delete);
}
