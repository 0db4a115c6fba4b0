// Which levels of the small games are completed, for menus that show "12 of 50". Methods that mark a level as completed count levels from 0, and don't save.
using Quor_Common;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    public void SetLevelCompletedScrewMiniGame(int level) => Complete(gameData.miniLevelData.screwGameCount, level);

    public void SetLevelCompletedCarMiniGame(int level) => Complete(gameData.miniLevelData.carCount, level);

    public void SetLevelCompletedHexaMiniGame(int level) => Complete(gameData.miniLevelData.hexaCount, level);

    public void SetLevelCompletedEyesMiniGame(int level) => Complete(gameData.miniLevelData.eyesCount, level);

    public void SetLevelCompletedFruitMiniGame(int level) => Complete(gameData.miniLevelData.fruitsGameCount, level);

    public void SetLevelCompletedDotGame(int level) => Complete(gameData.miniLevelData.dotCount, level);

    public void SetLevelCompletedBubbleShooterGame(int level) => Complete(gameData.miniLevelData.bubbleShooterCount, level);

    public void SetLevelCompletedTileMatchMiniGame(int level) => Complete(gameData.miniLevelData.tileMatchNewData, level);

    public void SetLevelCompletedTapToBlastGame(int level) => Complete(gameData.miniLevelData.tapToBlastCount, level);

    public void SetLevelCompletedBusTrafficGame(int level) => Complete(gameData.miniLevelData.busTrafficCount, level);

    public int GetLevelCompletedScrewGame() => gameData.miniLevelData.screwGameCount.Count(IsCompleted);

    public int GetLevelCompletedCarGame() => gameData.miniLevelData.carCount.Count(IsCompleted);

    public int GetLevelCompletedHexaGame() => gameData.miniLevelData.hexaCount.Count(IsCompleted);

    public int GetLevelCompletedEyesBlasterGame() => gameData.miniLevelData.eyesCount.Count(IsCompleted);

    public int GetLevelCompletedFruitsGame() => gameData.miniLevelData.fruitsGameCount.Count(IsCompleted);

    public int GetLevelCompletedDotGame() => gameData.miniLevelData.dotCount.Count(IsCompleted);

    public int GetLevelCompletedBubbleShooterGame() => gameData.miniLevelData.bubbleShooterCount.Count(IsCompleted);

    public int GetLevelCompletedTileMatchGame() => gameData.miniLevelData.tileMatchNewData.Count(IsCompleted);

    public int GetLevelCompletedTapToBlastGame() => gameData.miniLevelData.tapToBlastCount.Count(IsCompleted);

    public int GetLevelCompletedBusTrafficGame() => gameData.miniLevelData.busTrafficCount.Count(IsCompleted);

    // How many levels each game has. The arrays in MiniGameLevelData can be longer.
    public int TotalLevelScrewGame() => 150;

    public int TotalCarGame() => 200;

    public int TotalHexaGame() => 236;

    public int TotalEyesGame() => 50;

    public int TotalLevelFruitGame() => 30;

    public int TotalDotGame() => 1550;

    public int TotalBubbleShooterGame() => 99;

    public int TotalTileMatchrGame() => 1000;

    public int TotalTapToBlastGame() => 600;

    public int TotalBusTrafficGame() => 100;

    /// <summary>Marks a level of a small game as completed. Doesn't save.</summary>
    /// <param name="levels">The array of <see cref="MiniGameLevelData"/> that belongs to the game.</param>
    /// <param name="level">Index in the array. Nothing happens if the array is shorter.</param>
    public static void Complete(int[] levels, int level)
    {
        if (level >= 0 && level < levels.Length)
            levels[level] = 1;
    }

    /// <summary>Returns how many levels of a small game are completed, and how many it has. Both are 0 for games whose levels aren't counted.</summary>
    public (int Won, int Total) LevelsOf(SmallGame game) => game.Number switch
    {
        1 => CountAll(gameData.miniLevelData.floatsCount),
        2 => (GetLevelCompletedFruitsGame(), TotalLevelFruitGame()),
        3 => CountAll(gameData.miniLevelData.sealsCount),
        4 => CountAll(gameData.miniLevelData.tubaPiecesCount),
        5 => CountAll(gameData.miniLevelData.sistersFloatsCount),
        10 => (GetLevelCompletedHexaGame(), TotalHexaGame()),
        11 => (GetLevelCompletedCarGame(), TotalCarGame()),
        12 => (GetLevelCompletedEyesBlasterGame(), TotalEyesGame()),
        13 => (GetLevelCompletedScrewGame(), TotalLevelScrewGame()),
        14 => (GetLevelCompletedDotGame(), TotalDotGame()),
        15 => (GetLevelCompletedTileMatchGame(), TotalTileMatchrGame()),
        16 => (GetLevelCompletedBubbleShooterGame(), TotalBubbleShooterGame()),
        17 => (GetLevelCompletedTapToBlastGame(), TotalTapToBlastGame()),
        19 => (GetLevelCompletedBusTrafficGame(), TotalBusTrafficGame()),
        _ => default,
    };

    /// <summary>
    /// Called when the records are loaded. Marks the completed levels of four small games whose levels weren't counted in older versions. How far the player is
    /// in each game tells which levels they are. Does nothing the next time.
    /// </summary>
    private void MarkEarlierLevels()
    {
        if (gameData.HasBoardsOfPlaces)
            return;
        gameData.HasBoardsOfPlaces = true;
        MiniGameLevelData won = gameData.miniLevelData;
        CompleteBefore(won.floatsCount, SaveManager.ReadMiniGameState("Floats") - 1); // These levels are numbered from 1.
        CompleteBefore(won.sistersFloatsCount, SaveManager.ReadMiniGameState("SisterFloats") - 1);
        CompleteBefore(won.sealsCount, gameData.EarnCoinsP3OnceCompleted ? won.sealsCount.Length : SaveManager.ReadMiniGameState("Seals"));
        CompleteBefore(won.tubaPiecesCount, gameData.EarnCoinsP4OnceCompleted ? won.tubaPiecesCount.Length : SaveManager.ReadMiniGameState("TubaPieces"));
    }

    private static void CompleteBefore(int[] levels, int place) => levels.AsSpan(0, Math.Clamp(place, 0, levels.Length)).Fill(1);

    private static (int Won, int Total) CountAll(int[] levels) => (levels.Count(IsCompleted), levels.Length);

    private static bool IsCompleted(int level) => level == 1;
}
