namespace Engine;

/// <summary>What a run of the game is given from outside.</summary>
public sealed record AppSettings
{
    /// <summary>Where the player's files lie.</summary>
    public required string SaveFolder { get; init; }

    /// <summary>Where the built content lies.</summary>
    public required string ContentFolder { get; init; }

    public string Title { get; init; } = "";

    /// <summary>By which a Linux desktop finds what it has been told of the game: the name of its <c>.desktop</c> file.</summary>
    public string DesktopName { get; init; } = "";

    /// <summary>Files with the window's picture: one from 48 pixels on, and a simpler one.</summary>
    public string Icon { get; init; } = "";
    public string SmallIcon { get; init; } = "";

    /// <summary>Where the window keeps its size and place; without one, it always opens alike. It belongs to this machine's screens, not to the player.</summary>
    public string WindowFile { get; init; } = "";

    /// <summary>What the player's system speaks, the most wanted first, such as <c>de-AT</c>.</summary>
    public IReadOnlyList<string> Languages { get; init; } = [];

    public int Seed { get; init; } = Environment.TickCount;
    public Func<DateTime> Today { get; init; } = () => DateTime.Now;

    /// <summary>When this game was made. A clock that is behind it is wrong.</summary>
    public DateTime Built { get; init; }

    /// <summary>Driven by a script on a virtual clock: nothing may depend on the machine's speed.</summary>
    public bool IsScripted { get; init; }
}
