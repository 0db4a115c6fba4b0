namespace Engine;

/// <summary>Settings with which the game starts. They come from the command line, or from tests.</summary>
public sealed record AppSettings
{
    /// <summary>Path of the folder for the player's files, such as saved games and preferences.</summary>
    public required string SaveFolder { get; init; }

    /// <summary>Path of the built content, which has a folder for each bundle.</summary>
    public required string ContentFolder { get; init; }

    public string Title { get; init; } = "";

    /// <summary>Name of the game's <c>.desktop</c> file, without its ending. Linux desktops take the game's name and icon from that file.</summary>
    public string DesktopName { get; init; } = "";

    /// <summary>Path of a PNG file, the window's icon for sizes from 48 pixels on; empty for none. A relative path starts in the working directory.</summary>
    public string Icon { get; init; } = "";
    /// <summary>Path of a simpler icon for smaller sizes; empty for none. A relative path starts in the working directory.</summary>
    public string SmallIcon { get; init; } = "";

    /// <summary>
    /// Path of the file that keeps the window's size and position until the next start; empty to keep nothing. It is valid for this machine only.
    /// </summary>
    public string WindowFile { get; init; } = "";

    /// <summary>Languages of the player's system, the preferred one first, such as <c>de-AT</c>.</summary>
    public IReadOnlyList<string> Languages { get; init; } = [];

    /// <summary>Seed of all random numbers in the game (<see cref="App.Random"/>). If not set, it differs at each start.</summary>
    public int Seed { get; init; } = Environment.TickCount;
    /// <summary>Clock from which <see cref="Time.Today"/> is read: the local date and time of day. Tests set another one.</summary>
    public Func<DateTime> Today { get; init; } = () => DateTime.Now;

    /// <summary>
    /// When this copy of the game was built, in local time, minus a day to allow for time zones. A machine's clock that shows an earlier time is wrong.
    /// </summary>
    public DateTime Built { get; init; }

    /// <summary>
    /// Whether a script plays the game, as in tests, on a clock of its own. Nothing may depend on the machine's speed then, and nothing outside of the game may
    /// change. All else must be as players have it, or tests would miss its faults.
    /// </summary>
    public bool IsScripted { get; init; }

    /// <summary>
    /// Whether pictures are read before they are shown, so that no frame has to wait for them. Tests that draw nothing turn this off, since they would take
    /// several times as long.
    /// </summary>
    public bool PreloadsPictures { get; init; } = true;
}
