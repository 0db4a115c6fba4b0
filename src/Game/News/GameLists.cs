using System.Xml.Linq;

namespace Korb_Mirel;

/// <summary>The recommended chapters and small games, in four lists. They come from the server as one XML file.</summary>
public sealed class GameLists
{
    public GameCategory LatestGames { get; set; } = new();
    public GameCategory TrendingGames { get; set; } = new();
    public GameCategory RecommendedGames { get; set; } = new();
    public GameCategory NewReleaseGames { get; set; } = new();

    /// <summary>
    /// Reads the lists from XML. Within <c>GameLists</c>, each list has an element with its property's name, such as <c>LatestGames</c>. That contains
    /// <c>Games</c> with a <c>GameEntry</c> for each recommendation, which has the elements <c>Name</c> and <c>Link</c>.
    /// </summary>
    /// <returns>Null if the text isn't such a file.</returns>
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

/// <summary>A recommended chapter, small game or web page.</summary>
public sealed class GameEntry
{
    /// <summary>Name of the recommendation's picture, such as "chapter-37". Also reported to the analytics; players don't see it.</summary>
    public string Name { get; set; } = "";

    /// <summary>Where the recommendation leads: a chapter or small game, such as "game:chapter/37" (<see cref="GameLink"/>), or a web address.</summary>
    public string Link { get; set; } = "";
}
