using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>What news and tiles lead to. "game:chapter/37" and "game:minigame/5" are pages of this game, with the numbers that players and scenes know.</summary>
public sealed record GameLink(bool IsChapter, int Number)
{
    private const string Chapters = "game:chapter/", SmallGames = "game:minigame/";

    private EnumLevelCategory Category => (EnumLevelCategory)(Number - 1);

    /// <summary>Of a small game; null if there is none with this number.</summary>
    private SmallGame? Game => Array.Find(SmallGame.All, game => game.Number == Number);

    /// <summary>Whether there is something to play.</summary>
    public bool IsAvailable => IsChapter ? ChapterInfo.IsAvailable(Category) : Game?.IsAvailable == true;

    /// <summary>Whether the player has been there.</summary>
    public bool IsKnown => IsChapter
        ? UtilityClass.GetTotalNoOfLevelCompleted(Category, Hub.levelData) > 0 || Hub.gameData.CurrentLevelCategory == Category
        : Hub.gameData.KnownSmallGames.Contains(Number);

    public Art? Picture => IsChapter ? ChapterInfo.Picture(Category) : Game?.Picture;

    public string TitleKey => IsChapter ? ChapterInfo.TitleKey(Category) : $"Pier_Name{Number}";

    private static DataManager Hub => DataManager.Instance;

    /// <returns>Null if it leads out of the game, or nowhere.</returns>
    public static GameLink? Read(string link)
    {
        bool isChapter = link.StartsWith(Chapters, StringComparison.Ordinal);
        return (isChapter || link.StartsWith(SmallGames, StringComparison.Ordinal))
            && int.TryParse(link.AsSpan((isChapter ? Chapters : SmallGames).Length), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? new GameLink(isChapter, number)
            : null;
    }

    /// <summary>Whether a tap on it would open anything.</summary>
    public static bool CanOpen(string link) => Read(link)?.IsAvailable ?? App.CanOpenLink(link);

    /// <summary>Opens the page in the game, or in the player's browser. From elsewhere, the way leads through the menu.</summary>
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
            if (App.Current.Scenes.Find<EarnCoinManager>() is { } game)
                game.GoHome();
            else
                Hub.LeaveLevel();
        }
    }

    /// <summary>Chooses it as if the player had.</summary>
    public void Choose(MainMenuLevels chapters, EarnedCoinsMainMenu? pier)
    {
        if (IsChapter)
            chapters.OpenQuorLevelSelectionPage(Category);
        else
            pier?.Choose(Game!.Id);
    }
}
