using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// A small game: its numbers and names, and how it is opened. The page of small games has a card for each, which the player chooses and then opens. Games that
/// the player has opened before also have a ticket, a button that opens them at once. Those that are downloaded are called barrows, and have no ticket.
/// </summary>
/// <param name="Number">Number of the game, as in the name of its scene. There is no 7 and no 18.</param>
/// <param name="Id">Number that players' records have for the game whose card is chosen. Not <paramref name="Number"/>.</param>
/// <param name="Name">Name for analytics when the player opens the game from its card.</param>
/// <param name="TicketName">Name for analytics when the player opens the game from its ticket. Null: as <paramref name="Name"/>.</param>
/// <param name="Scene">Name of the scene, for games that are downloaded. Null for those that are installed.</param>
/// <param name="SetsInMinigame">Whether the card sets <see cref="UtilityData.InMinigame"/>. Only then the game has a banner ad.</param>
public sealed record SmallGame(int Number, int Id, string Name, string? TicketName = null, string? Scene = null, bool SetsInMinigame = false)
{
    public static readonly SmallGame[] All =
    [
        new(1, 1, "EasyMemoryGame", "EasyMemoryGame"),
        new(2, 2, "FruitGame", "FruitGame", SetsInMinigame: true),
        new(3, 3, "GearGame", "GearGame"),
        new(5, 4, "HardMemoryGame", "HardMemoryGame"),
        new(10, 5, "Hexa_Puzzle", "Hexa Puzzle", SetsInMinigame: true),
        new(11, 6, "Box_Slide", "Box Slide", SetsInMinigame: true),
        new(12, 7, "Monster_Plaster", "Monster Plaster"),
        new(13, 8, "Screw_Game", Scene: "EarnedCoins_P13_Init", SetsInMinigame: true),
        new(14, 9, "Dot_Game", Scene: "Quor_EarnedCoins_P14", SetsInMinigame: true),
        new(16, 10, "Bubble_Shooter", Scene: "Quor_EarnedCoins_P16_main", SetsInMinigame: true),
        new(15, 11, "Tile_Match_Game", Scene: "Quor_EarnedCoins_P15_Init", SetsInMinigame: true),
        new(17, 12, "Tap_to_Blast", Scene: "Quor_EarnedCoins_P17_Loader", SetsInMinigame: true),
        new(19, 13, "Bus_Traffic", Scene: "Quor_EarnedCoins_P19_Init", SetsInMinigame: true),
        new(4, 14, "BallShooterGame", "BallShooterGame"),
        new(6, 15, "Flap Runner", "Flap Runner"),
        new(8, 16, "Ball Shooter", "Ball Shooter"),
        new(9, 17, "8TH", "8TH"),
    ];

    public string SceneName => Scene ?? $"{LoadingPage.SmallGamePrefix}{Number}";

    /// <summary>Whether <see cref="OpenByTicket"/> must open the game, not <see cref="Open(LoadingPage)"/>, even if the player has chosen its card.</summary>
    public bool OpensByTicket => Number is 4 or 6 or 8 or 9;

    /// <summary>Whether the game can be played: it is installed, or can be downloaded. Others aren't shown in the menu.</summary>
    public bool IsAvailable =>
        Scene == null ? App.Current.Scenes.Source?.Has($"{LoadingPage.SmallGamePrefix}{Number}") == true : BarrowContent.IsAvailable(Number, SceneName);

    /// <summary>Picture on the game's card and ticket.</summary>
    public Art? Picture => App.Current.Assets.FindArt($"pier/cards/{Number}");

    /// <param name="number">See <see cref="Number"/>. Throws if there is no such game.</param>
    public static SmallGame Of(int number) => All.First(game => game.Number == number);

    /// <returns>The game with this scene; null if the scene isn't a small game.</returns>
    public static SmallGame? InScene(string scene) => Array.Find(All, game => game.SceneName == scene);

    /// <summary>Whether a game is a barrow: it is downloaded when the player opens it, and is played on an upright screen.</summary>
    /// <param name="number">See <see cref="Number"/>.</param>
    public static bool IsBarrow(int number) => Array.Exists(All, game => game.Number == number && game.Scene != null);

    /// <summary>Whether a game has no levels: it pays single stars while it is played, and begins again after its end.</summary>
    /// <param name="number">See <see cref="Number"/>.</param>
    public static bool IsEndless(int number) => number is 6 or 8 or 9;

    /// <param name="id">See <see cref="Id"/>. Null is returned if there is no such game.</param>
    public static SmallGame? WithId(int id) => Array.Find(All, game => game.Id == id);

    /// <summary>Opens the game as the button for the chosen card does. If it isn't on this computer, it is downloaded first.</summary>
    /// <param name="loadingPage">The menu's loading page, which loads the game's scene.</param>
    public void Open(LoadingPage loadingPage)
    {
        if (SetsInMinigame)
            UtilityData.InMinigame = true;
        int loadingId = UtilityData.LOADPUZZLEID;
        if (Scene != null)
        {
            UtilityData.miniGameSceneName = Scene;
            loadingId = UtilityData.LOADEARNEDCOINSCUSTOMGAME;
        }

        Open(loadingPage, Name, loadingId);
    }

    /// <summary>
    /// Opens the game as its ticket does, the button for a game that the player has opened before. Not for games that are downloaded, which have no ticket.
    /// </summary>
    /// <param name="loadingPage">The menu's loading page, which loads the game's scene.</param>
    public void OpenByTicket(LoadingPage loadingPage) => Open(loadingPage, TicketName ?? Name, UtilityData.LOADPUZZLEID);

    /// <param name="name">Name for analytics.</param>
    /// <param name="loadingId">See <see cref="LoadingPage.showLoadingPage"/>.</param>
    private void Open(LoadingPage loadingPage, string name, int loadingId)
    {
        BoardOfTheDay.IsOpen = false;
        UtilityData.dailyPuzzleState = Number;
        UtilityData.currentPuzzleName = name;
        loadingPage.showLoadingPage(loadingId);
        UtilityClass.AnalyticsEarnedCoinPuzzleEntry(name);
        DataManager hub = DataManager.Instance;
        if (hub.gameData.KnownSmallGames.Contains(Number))
            return;
        hub.gameData.KnownSmallGames.Add(Number);
        hub.SaveGameData();
    }
}
