namespace Server;

/// <summary>The settings with which a server is started.</summary>
public sealed record ServerOptions
{
    /// <summary>Folder of the database. It is created if it doesn't exist.</summary>
    public required string Data { get; init; }

    /// <summary>Folder of the bundles that the game can download: archives with a level or other content. Null: this server offers none.</summary>
    public string? Bundles { get; init; }

    /// <summary>
    /// Program or .dll that makes missing bundles and walkthroughs: the authors' tool or, in a published game, the game itself. Null: nothing is made.
    /// </summary>
    public string? BuildTool { get; init; }

    /// <summary>Folder of the walkthroughs, HTML pages that show how a level is solved. Null: they lie in the folder of the bundles.</summary>
    public string? Walkthroughs { get; init; }

    /// <summary>Player ids of the administrators. Their games show them more buttons, such as one that challenges all friends at once.</summary>
    public IReadOnlySet<string> Administrators { get; init; } = new HashSet<string>();
}
