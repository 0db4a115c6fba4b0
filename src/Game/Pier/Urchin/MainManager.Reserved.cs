using System.Globalization;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>For scenes that count moves or seconds, or let the player choose a level. Ours doesn't.</summary>
public sealed partial class MainManager
{
    private const float SecondsToSee = 0.5f; // What the last move has done.
    private const int Plenty = 99;

    public List<int> moveCountsByLevel = [];
    public int moveCount;
    public float currentTime; // Seconds, while updateTime is called each frame.
    public Label? movecountText;
    public InputField? levelNumberField;

    public void decreaseMove()
    {
        moveCount--;
        updateMoveText();
        if (moveCount <= 0)
            Later(SecondsToSee, checkMoves);
    }

    public void checkMoves()
    {
        if (_level.Alive()?.Game is not { isWin: true })
            resetLevel();
    }

    public void setMoveCount() => moveCountsByLevel = [.. allLevels.Select(_ => Plenty)];

    public void updateMoveText() => movecountText?.Text = $"{moveCount}";

    public void updateTime()
    {
        currentTime = Math.Max(currentTime + Time.Delta, 0);
        movecountText?.Text = TimeSpan.FromSeconds(currentTime).ToString(@"mm\:ss", CultureInfo.InvariantCulture);
    }

    /// <summary>From the number that the player has written. It is opened at the next beginning.</summary>
    public void setLevelFromInputField()
    {
        if (int.TryParse(levelNumberField?.Text, CultureInfo.InvariantCulture, out int index) && (uint)index < (uint)allLevels.Count)
            setLevel(index);
    }

    public void resetLevels()
    {
        App.Preferences.Set(LevelKey, 0);
        App.Preferences.Set(StartKey, 0);
        setHint(5);
    }

    partial void CountAnew()
    {
        CancelCalls(checkMoves);
        moveCount = levelindex < moveCountsByLevel.Count ? moveCountsByLevel[levelindex] : 0;
        currentTime = 0;
        updateMoveText();
    }
}
