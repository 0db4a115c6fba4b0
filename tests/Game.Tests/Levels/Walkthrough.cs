using Engine;

namespace Game.Tests.Levels;

/// <summary>A level's <c>walkthrough.play</c>, in which its author has written down how the level is played from beginning to end.</summary>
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

    /// <summary>Numbers of all levels that have a walkthrough.</summary>
    public static IEnumerable<int> Levels => Directory.GetDirectories(_levels)
        .Where(folder => File.Exists(Path.Combine(folder, FileName))).Select(folder => int.Parse(Path.GetFileName(folder))).Order();

    public int Level { get; }
    public IReadOnlyList<WalkthroughLine> Lines { get; }

    public static Walkthrough Of(int level) => new(level);
}

/// <summary>A line of a walkthrough. Of those that can be read here, most are <c>tap NAME</c> and <c>drag THING NAME</c>.</summary>
/// <param name="Index">Its place in the file, from 0.</param>
public sealed record WalkthroughLine(string File, int Index, string Text)
{
    private readonly string[] _words = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The name of what is touched; null if the line does something else or names a place by its numbers.</summary>
    public string? Tapped => _words is ["tap", var name] && Place != null ? name : null;

    /// <summary>The name of what is dragged to <see cref="Place"/>; null if nothing is.</summary>
    public string? Dragged => _words is ["drag", var name, _] && Place != null ? name : null;

    /// <summary>The name of what is touched, or of where the dragged thing is dropped; null if there is none.</summary>
    public string? Place => _words is ["tap" or "drag", .., var place] && !place.Contains(',') ? place : null;

    /// <summary>What the line touches, and then all places to which it drags that: names or positions. Empty if it touches nothing.</summary>
    public string[] Touched => _words is ["tap" or "drag", .. var places] ? places : [];

    /// <summary>Waits until the line can be done.</summary>
    public void Await(ScriptedPlayer player)
    {
        if ((Dragged ?? Tapped) is { } thing)
            Play(player, $"until {thing}");
    }

    public void Play(ScriptedPlayer player) => Play(player, Text);

    public override string ToString() => $"{File}:{Index + 1}: {Text}";

    /// <summary>Plays a text as if it stood in this line, so that a failure names the line.</summary>
    private void Play(ScriptedPlayer player, string text) => new PlayScript(File, [.. Enumerable.Repeat("", Index), text]).Play(player, "");
}
