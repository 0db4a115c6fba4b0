namespace Server;

/// <summary>What a server is given by whoever starts it.</summary>
public sealed record ServerOptions
{
    /// <summary>Where its data lie.</summary>
    public required string Data { get; init; }

    /// <summary>Where the bundles of content lie that players can fetch; none where only a group's harbour runs.</summary>
    public string? Bundles { get; init; }

    /// <summary>What makes bundles and films when they are asked for: the authors' tool, or in a copy for players, which has all levels, the game itself.</summary>
    public string? Maker { get; init; }

    /// <summary>Where the films lie that show how a level is done. Beside the bundles, if nothing else is said.</summary>
    public string? Films { get; init; }

    /// <summary>Players who may do more than others.</summary>
    public IReadOnlySet<string> Keepers { get; init; } = new HashSet<string>();
}
