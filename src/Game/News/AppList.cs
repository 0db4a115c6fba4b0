using System.Globalization;

namespace Korb_Mirel;

/// <summary>
/// Version numbers of the lists that recommend chapters and small games (<see cref="GameLists"/>), from a small file on the server. If one is higher than the
/// number that the player's game knows, lists and pictures must be downloaded again.
/// </summary>
public sealed class AppList
{
    public List<AppEntry> apps { get; set; } = [];

    /// <summary>Reads the version numbers of the lists from XML: elements <c>promotiongameid</c>, each in an <c>app</c> within <c>apps</c>.</summary>
    /// <returns>Null if the text isn't such a file.</returns>
    public static AppList? Read(string text) => NewsFile.ReadXml(text)?.Root is { } root && root.Name == "apps"
        ? new AppList { apps = [.. root.Elements("app").Select(app => new AppEntry { PromotionGameId = app.Element("promotiongameid")?.Value })] }
        : null;

    /// <summary>Returns the first of the version numbers, in the file's order, that is higher than the known one; null if there is none.</summary>
    /// <param name="known">Version number of the lists that the game has downloaded last.</param>
    public int? NewerThan(int known)
    {
        foreach (AppEntry app in apps)
        {
            if (int.TryParse(app.PromotionGameId, CultureInfo.InvariantCulture, out int number) && number > known)
                return number;
        }

        return null;
    }
}

public sealed class AppEntry
{
    public string? PromotionGameId { get; set; }
}
