// Notes which levels of the small games the player has completed. DataManager.LevelsOf counts them for the menu.
namespace Korb_Mirel;

public sealed partial class EarnCoinManager
{
    public override void MiniGameLevelCompleted(int level, int puzzleID)
    {
        if (level != 200 || puzzleID != Game)
            return;
        Data.earnedCoinsLevelCompleteCheck.earnedCoinsPuzzle11 = true;
        Hub.SaveGameData();
    }

    public override void SaveMiniGameCompletedNew(int levelIndex)
    {
        Action<int>? complete = Game switch
        {
            13 => Hub.SetLevelCompletedScrewMiniGame,
            14 => Hub.SetLevelCompletedDotGame,
            16 => Hub.SetLevelCompletedBubbleShooterGame,
            17 => Hub.SetLevelCompletedTapToBlastGame,
            19 => Hub.SetLevelCompletedBusTrafficGame,
            _ => null,
        };
        complete?.Invoke(levelIndex);
    }

    /// <summary>
    /// Marks a level as completed if the open game has the number 1, 3, 4 or 5. Does nothing in others, most of which have a method of
    /// <see cref="DataManager"/> for this.
    /// </summary>
    /// <param name="level">As the game saves it: from 1 in games 1 and 5, otherwise from 0.</param>
    private static void MarkCompleted(int level)
    {
        MiniGameLevelData won = Data.miniLevelData;
        switch (Game)
        {
            case 1:
                DataManager.Complete(won.floatsCount, Math.Max(0, level - 1));
                break;
            case 3:
                DataManager.Complete(won.sealsCount, level);
                break;
            case 4:
                DataManager.Complete(won.tubaPiecesCount, level);
                break;
            case 5:
                DataManager.Complete(won.sistersFloatsCount, Math.Max(0, level - 1));
                break;
        }
    }

    /// <summary>If a level is the last one of game 2, 3 or 4, notes that the player has completed it.</summary>
    /// <param name="level">From 0.</param>
    private static void NoteLastLevel(int level)
    {
        if (Game == 2 && level == _goldCoins2.Length - 1)
            Data.EarnCoinsP2OnceCompleted = true;
        else if (Game == 3 && level == _goldCoins3.Length - 1)
            Data.EarnCoinsP3OnceCompleted = true;
        else if (Game == 4 && level == _goldCoins4.Length - 1)
            Data.EarnCoinsP4OnceCompleted = true;
    }
}
