// Limits of moves, a clock, and a field in which the player enters a level's number. The game's own scene uses none of them.
using System.Globalization;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

public sealed partial class MainManager
{
    private const float ResetDelay = 0.5f; // Seconds after the last move, in which it may still win.
    private const int Plenty = 99;

    public List<int> moveCountsByLevel = []; // How many moves the player has in each level.
    public int moveCount; // Moves that are left.
    public float currentTime; // Seconds that the level has taken. Counts only while updateTime is called each frame.
    public Label? movecountText; // Shows the moves that are left, or the time.
    public InputField? levelNumberField;

    /// <summary>Counts a move. After the last one, the level begins again, unless it is won.</summary>
    public void decreaseMove()
    {
        moveCount--;
        updateMoveText();
        if (moveCount <= 0)
            Later(ResetDelay, checkMoves);
    }

    /// <summary>Begins the level again, unless it is won.</summary>
    public void checkMoves()
    {
        if (_level.Alive()?.Game is not { isWin: true })
            resetLevel();
    }

    /// <summary>Gives the player 99 moves in each level.</summary>
    public void setMoveCount() => moveCountsByLevel = [.. allLevels.Select(_ => Plenty)];

    public void updateMoveText() => movecountText?.Text = $"{moveCount}";

    /// <summary>Counts and shows the time. Must be called each frame.</summary>
    public void updateTime()
    {
        currentTime = Math.Max(currentTime + Time.Delta, 0);
        movecountText?.Text = $"{(int)currentTime / 60:00}:{(int)currentTime % 60:00}";
    }

    /// <summary>Saves the number that the player has entered as the current level, counted from 0. It opens at the next start of the game.</summary>
    public void setLevelFromInputField()
    {
        if (int.TryParse(levelNumberField?.Text, CultureInfo.InvariantCulture, out int index) && index >= 0 && index < allLevels.Count)
            setLevel(index);
    }

    /// <summary>Sets the player back to the first level at the next start of the game. Until then, they have five hints, and after that two.</summary>
    public void resetLevels()
    {
        setLevel(0);
        App.Preferences.Set(StartKey, 0);
        setHint(5);
    }

    partial void ResetCounts()
    {
        CancelCalls(checkMoves);
        moveCount = levelindex < moveCountsByLevel.Count ? moveCountsByLevel[levelindex] : 0;
        currentTime = 0;
        updateMoveText();
    }
}
