namespace Server;

/// <summary>The settings with which a server is started.</summary>
public sealed record ServerOptions
{
    /// <summary>Folder of the database. It is created if it doesn't exist.</summary>
    public required string Data { get; init; }

    /// <summary>Folder of the levels and other bundles that the game can download. Null: this server offers none.</summary>
    public string? Bundles { get; init; }

    /// <summary>
    /// Program or .dll that makes missing bundles and films: the authors' tool or, in a copy for players, the game itself. Null: nothing is made.
    /// </summary>
    public string? BuildTool { get; init; }

    /// <summary>Folder of the films, which are HTML pages that show how a level is done. Null: they lie in the folder of the bundles.</summary>
    public string? Films { get; init; }

    /// <summary>Ids of the players who are administrators.</summary>
    public IReadOnlySet<string> Administrators { get; init; } = new HashSet<string>();
}
