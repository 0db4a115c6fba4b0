using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A link to a chapter or small game of this game, as news and recommendations have it: "game:chapter/37" or "game:minigame/5".</summary>
/// <param name="IsChapter">True for a chapter, false for a small game.</param>
/// <param name="Number">The number of the chapter or small game, from 1.</param>
public sealed record GameLink(bool IsChapter, int Number)
{
    private const string Chapters = "game:chapter/", SmallGames = "game:minigame/";

    private EnumLevelCategory Category => (EnumLevelCategory)(Number - 1);

    /// <summary>The small game whose number is <see cref="Number"/>; null if there is none.</summary>
    private SmallGame? Game => Array.Find(SmallGame.All, game => game.Number == Number);

    /// <summary>Whether the chapter or small game exists and can be played, now or after a download.</summary>
    public bool IsAvailable => IsChapter ? ChapterInfo.IsAvailable(Category) : Game?.IsAvailable == true;

    /// <summary>
    /// Whether the player knows the chapter or small game: they have played the small game, or have completed a level of the chapter, or it is their current
    /// one.
    /// </summary>
    public bool IsKnown => IsChapter
        ? UtilityClass.GetTotalNoOfLevelCompleted(Category, Hub.levelData) > 0 || Hub.gameData.CurrentLevelCategory == Category
        : Hub.gameData.KnownSmallGames.Contains(Number);

    public Art? Picture => IsChapter ? ChapterInfo.Picture(Category) : Game?.Picture;

    public string TitleKey => IsChapter ? ChapterInfo.TitleKey(Category) : $"Pier_Name{Number}";

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Reads a link to a chapter or small game, such as "game:chapter/37" or "game:minigame/5".</summary>
    /// <returns>Null if the text is another kind of link, such as a web address, or no link.</returns>
    public static GameLink? Read(string link)
    {
        bool isChapter = link.StartsWith(Chapters, StringComparison.Ordinal);
        return (isChapter || link.StartsWith(SmallGames, StringComparison.Ordinal))
            && int.TryParse(link.AsSpan((isChapter ? Chapters : SmallGames).Length), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? new GameLink(isChapter, number)
            : null;
    }

    /// <summary>Whether <see cref="Open"/> would open a page: one of this game, such as for "game:chapter/37", or one in the browser.</summary>
    public static bool CanOpen(string link) => Read(link)?.IsAvailable ?? App.CanOpenLink(link);

    /// <summary>
    /// Opens a link: a chapter or small game in the menu, anything else in the browser. If the player is in a level or small game, leaves that first. From the
    /// page that opens, the player returns to where they are now. Does nothing if the chapter or small game isn't available.
    /// </summary>
    /// <param name="link">Such as "game:chapter/37" or "game:minigame/5" for a chapter or small game; otherwise a web address.</param>
    public static void Open(string link)
    {
        if (Read(link) is not { } place)
        {
            App.Current.OpenLink(link);
        }
        else if (place.IsAvailable)
        {
            if (App.Current.Scenes.Find<MainMenuPage>() is { } menu)
            {
                menu.GoTo(place);
                return;
            }

            UtilityData.linkToOpen = link;
            WayBack.Next = WayBack.FromHere();
            if (App.Current.Scenes.Find<EarnCoinManager>() is { } game)
                game.GoHome();
            else
                Hub.LeaveLevel();
        }
    }

    /// <summary>Opens the chapter's map or the small game, as if the player had chosen it in the menu.</summary>
    /// <param name="chapters">The menu's list of chapters.</param>
    /// <param name="pier">The menu's list of small games; null if the scene has none. Then links to small games do nothing.</param>
    public void Choose(MainMenuLevels chapters, EarnedCoinsMainMenu? pier)
    {
        if (IsChapter)
            chapters.OpenQuorLevelSelectionPage(Category);
        else
            pier?.Choose(Game!.Id);
    }
}
