using System.Globalization;
using System.Xml.Linq;

namespace Korb_Mirel;

/// <summary>What is recommended, by the kind of list that it stands in.</summary>
public sealed class GameLists
{
    public GameCategory LatestGames { get; set; } = new();
    public GameCategory TrendingGames { get; set; } = new();
    public GameCategory RecommendedGames { get; set; } = new();
    public GameCategory NewReleaseGames { get; set; } = new();

    /// <returns>Null if it can't be read.</returns>
    public static GameLists? Read(string text)
    {
        if (NewsFile.ReadXml(text)?.Root is not { } root || root.Name != nameof(GameLists))
            return null;
        return new GameLists
        {
            LatestGames = Category(nameof(LatestGames)),
            TrendingGames = Category(nameof(TrendingGames)),
            RecommendedGames = Category(nameof(RecommendedGames)),
            NewReleaseGames = Category(nameof(NewReleaseGames)),
        };

        GameCategory Category(string name) => new() { Games = [.. (root.Element(name)?.Element("Games")?.Elements("GameEntry") ?? []).Select(Entry)] };
        static GameEntry Entry(XElement entry) => new() { Name = Part(entry, "Name"), Link = Part(entry, "Link") };
        static string Part(XElement entry, string name) => entry.Element(name)?.Value.Trim() ?? "";
    }

    public GameCategory this[FullPromotionType type] => type switch
    {
        FullPromotionType.LatestGame => LatestGames,
        FullPromotionType.NewReleaseGame => NewReleaseGames,
        FullPromotionType.RecommendedGame => RecommendedGames,
        _ => TrendingGames,
    };
}

public sealed class GameCategory
{
    public List<GameEntry> Games { get; set; } = [];
}

/// <summary>One recommended thing.</summary>
public sealed class GameEntry
{
    /// <summary>Also that of its picture.</summary>
    public string Name { get; set; } = "";

    /// <summary>What a tap opens: see <see cref="GameLink"/>.</summary>
    public string Link { get; set; } = "";
}

/// <summary>The numbers that lists have had. A new one means that lists and pictures must be fetched again.</summary>
public sealed class AppList
{
    public List<AppEntry> apps { get; set; } = [];

    /// <returns>Null if it can't be read.</returns>
    public static AppList? Read(string text) => NewsFile.ReadXml(text)?.Root is { } root && root.Name == "apps"
        ? new AppList { apps = [.. root.Elements("app").Select(app => new AppEntry { PromotionGameId = app.Element("promotiongameid")?.Value })] }
        : null;

    /// <summary>The first that is newer, or null.</summary>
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
