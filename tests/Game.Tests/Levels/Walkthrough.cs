using Engine;

namespace Game.Tests.Levels;

/// <summary>How a level is played from its first sight to its end, as its author has written it down.</summary>
public sealed class Walkthrough
{
    private const string FileName = "walkthrough.play";

    private static readonly string _levels = Path.Combine(Project.Folder, "content/levels");

    private Walkthrough(int level)
    {
        Level = level;
        Lines = [.. File.ReadLines(Path.Combine(_levels, $"{level}", FileName))
            .Select((text, index) => new WalkthroughLine($"{level}/{FileName}", index, text.Split("//")[0].Trim()))
            .Where(line => line.Text != "")];
    }

    /// <summary>Every level that has one.</summary>
    public static IEnumerable<int> Levels => Directory.GetDirectories(_levels)
        .Where(folder => File.Exists(Path.Combine(folder, FileName))).Select(folder => int.Parse(Path.GetFileName(folder))).Order();

    public int Level { get; }
    public IReadOnlyList<WalkthroughLine> Lines { get; }

    public static Walkthrough Of(int level) => new(level);
}

/// <param name="Index">Counted from 0.</param>
public sealed record WalkthroughLine(string File, int Index, string Text)
{
    private readonly string[] _words = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What is tapped; null if nothing is.</summary>
    public string? Tapped => _words is ["tap", var name] && Place != null ? name : null;

    /// <summary>What is dragged to <see cref="Place"/>; null if nothing is.</summary>
    public string? Dragged => _words is ["drag", var name, _] && Place != null ? name : null;

    /// <summary>The thing on which the pointer is let go; null if there is none.</summary>
    public string? Place => _words is ["tap" or "drag", .., var place] && !place.Contains(',') ? place : null;

    /// <summary>Waits until the line can be done.</summary>
    public void Await(ScriptedPlayer player)
    {
        if ((Dragged ?? Tapped) is { } thing)
            Play(player, $"until {thing}");
    }

    public void Play(ScriptedPlayer player) => Play(player, Text);

    public override string ToString() => $"{File}:{Index + 1}: {Text}";

    /// <summary>A failure names the line.</summary>
    private void Play(ScriptedPlayer player, string text) => new PlayScript(File, [.. Enumerable.Repeat("", Index), text]).Play(player, "");
}
