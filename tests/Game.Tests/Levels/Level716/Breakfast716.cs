using Engine;

namespace Game.Tests.Levels.Level716;

/// <summary>The first level as it is built.</summary>
public sealed class Breakfast716() : BuiltLevel(716)
{
    /// <summary>The lines of the walkthrough.</summary>
    public static IReadOnlyList<string> Walkthrough { get; } =
        [.. File.ReadLines(Path.Combine(Project.Folder, "content/levels/716/walkthrough.play")).Where(line => line != "" && !line.StartsWith("//", StringComparison.Ordinal))];

    /// <summary>The yard and the larder both lie beside the hall.</summary>
    protected override string DoorTo(int background) => (Level.CurrentBGIndex, background) switch
    {
        (0, 1) => "ToYard",
        (0, _) => "ToLarder",
        (1, _) => "BG2/ToHall",
        _ => "BG3/ToHall",
    };

    protected override string? OpenerOf(Node thing)
    {
        for (Node? node = thing; node != null; node = node.Parent)
        {
            if (node is { Name: "Ducks", IsShown: false })
                return "Ducks3";
            if (node is { Name: "Breakfast", IsShown: false })
                return "Live";
        }

        return null;
    }
}
