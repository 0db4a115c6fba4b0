namespace Server;

/// <summary>What a server is given by whoever starts it.</summary>
public sealed record ServerOptions
{
    /// <summary>Where its data lie.</summary>
    public required string Data { get; init; }

    /// <summary>Where the bundles of content lie that players can fetch; none where only a group's harbour runs.</summary>
    public string? Bundles { get; init; }

    /// <summary>The authors' tool, which makes bundles when they are asked for.</summary>
    public string? Maker { get; init; }

    /// <summary>Players who may do more than others.</summary>
    public IReadOnlySet<string> Keepers { get; init; } = new HashSet<string>();
}
