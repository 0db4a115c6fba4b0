using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A small game, and how it is opened.</summary>
/// <param name="Number">As in the name of its scene. There is no 7 and no 18.</param>
/// <param name="Id">As players' records know it.</param>
/// <param name="Name">As it is counted when it is opened from its card, and <paramref name="TicketName"/> from its ticket.</param>
/// <param name="Scene">Of one that is downloaded; else it comes with the game.</param>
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

        // These have a card too, but open as their tickets do.
        new(4, 14, "BallShooterGame", "BallShooterGame"),
        new(6, 15, "Flap Runner", "Flap Runner"),
        new(8, 16, "Ball Shooter", "Ball Shooter"),
        new(9, 17, "8TH", "8TH"),
    ];

    private const int LastIdOpenedByCard = 13;

    public string SceneName => Scene ?? $"{LoadingPage.SmallGamePrefix}{Number}";

    public bool OpensByTicket => Id > LastIdOpenedByCard;

    /// <summary>What can't be had isn't shown.</summary>
    public bool IsAvailable => Scene == null ? App.Current.Scenes.Source?.Has($"{LoadingPage.SmallGamePrefix}{Number}") == true : BarrowContent.IsAvailable(this);

    public Art? Picture => App.Current.Assets.FindArt($"pier/cards/{Number}");

    public static SmallGame Of(int number) => All.First(game => game.Number == number);

    public static SmallGame? InScene(string scene) => Array.Find(All, game => game.SceneName == scene);

    /// <summary>Whether it is one that comes when called, and stands upright.</summary>
    public static bool IsBarrow(int number) => Array.Exists(All, game => game.Number == number && game.Scene != null);

    public static SmallGame? WithId(int id) => Array.Find(All, game => game.Id == id);

    /// <summary>From its card.</summary>
    public void Open(LoadingPage loadingPage)
    {
        if (SetsInMinigame)
            UtilityData.InMinigame = true;
        int road = UtilityData.LOADPUZZLEID;
        if (Scene != null)
        {
            UtilityData.miniGameSceneName = Scene;
            road = UtilityData.LOADEARNEDCOINSCUSTOMGAME;
        }

        Open(loadingPage, Name, road);
    }

    /// <summary>From its ticket.</summary>
    public void OpenByTicket(LoadingPage loadingPage) => Open(loadingPage, TicketName ?? Name, UtilityData.LOADPUZZLEID);

    private void Open(LoadingPage loadingPage, string name, int road)
    {
        BoardOfTheDay.IsOpen = false;
        UtilityData.dailyPuzzleState = Number;
        UtilityData.currentPuzzleName = name;
        loadingPage.showLoadingPage(road);
        UtilityClass.AnalyticsEarnedCoinPuzzleEntry(name);
        DataManager hub = DataManager.Instance;
        if (hub.gameData.KnownSmallGames.Contains(Number))
            return;
        hub.gameData.KnownSmallGames.Add(Number);
        hub.SaveGameData();
    }
}
