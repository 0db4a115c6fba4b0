using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Quor.ExtraPuzzle_2;

/// <summary>
/// The small game Turnover. Tarts lie on a tray that stands upright. The player turns or flips the tray, and the tarts fall; three of one filling that touch
/// are sold. A level is won when all tarts are sold, with a limited number of moves. The Loose Screw, which players can download, is the same game with nuts
/// and bolts.
/// </summary>
public sealed partial class Manager : Component, ISolvableGame
{
    private const int Game = 2;
    private const float BlockedSeconds = 0.6f; // At the beginning of a level, so that taps that were meant for the last one don't count as moves.

    public EarnedCoinsPuzzleManager? earnedCoinsManager;
    public SmallGameFrame? Stall;
    public Board? board;
    public Camera? View; // Set if the camera is to come as near as the size of the tray allows.
    public Node? HighLetMoveCount; // The sign with the moves that are left. Hidden after a win.
    public Node? BunNote; // Tells the player that buns are never sold. Shown on the first level that has any.
    public Label? levelNumber, movesLeft;
    public List<LevelParent> Levels = [];
    public int levelIndex; // From 0.
    public int CurrentMove; // Moves that are left.
    public int resetCount; // How often the player has begun the current level again.
    public bool canPlay = true; // False after a win, and for a moment when the next level begins.

    /// <summary>Whether the tray of Turnover is turning. <see cref="isMoving"/> is also true while pieces on it fall or vanish.</summary>
    public bool isMovingg;

    /// <summary>Whether the player can flip the tray of Turnover, not only turn it.</summary>
    public bool CanFlip = true;

    /// <summary>How many moves the player has in each level of Turnover beyond those of the shortest solution.</summary>
    public int SpareMoves = 2;

    public int Level => levelIndex + 1;

    public int LevelCount => Levels.Count;

    public bool IsReady => CanMove;

    /// <summary>
    /// Whether the player can turn or flip the tray of Turnover now: the level isn't won, nothing moves, there is a move left, and not more than one finger
    /// touches the screen. False in the first moment after a win has led to the next level.
    /// </summary>
    public bool CanMove => canPlay && CurrentMove > 0 && App.Pointer.Fingers.Count < 2 && !isMoving;

    private string[] Solution => Levels[levelIndex].Solution.Split(' ');

    private int Stars => Math.Max(1, 3 - resetCount);

    public void OpenLevel(int level)
    {
        StopRoutines();
        allcolors.Clear();
        blocks.Clear();
        board!.resetBoard();
        Levels[levelIndex].Node.Hide();
        levelIndex = level - 1;
        resetCount = 0;
        canPlay = true;
        isMovingg = false;
        ResetMoves();
        ShowPrice();
        Levels[levelIndex].Node.Show();
        HighLetMoveCount?.Show();
        BunNote?.IsOn = levelIndex == Levels.FindIndex(static tray => tray.Board.Contains(TurnoverRules.Bun));
    }

    public IEnumerable<SolutionTouch> Solve()
    {
        List<Button> buttons = [.. Node.FindAll<Button>()];
        return Solution.Select(move => SolutionTouch.Tap(buttons.Find(button => $"{button.Move}" == move)!.Node));
    }

    /// <summary>Shows the number of the level of Turnover, the moves that are left, and the stars that a win would pay.</summary>
    public void updateText()
    {
        levelNumber?.Text = $"{Level}";
        movesLeft?.Text = $"{CurrentMove}";
        Stall?.Stake = Stars;
    }

    /// <summary>Turns the tray of Turnover, which costs a move. The caller checks <see cref="CanMove"/> before.</summary>
    /// <param name="angle">90: counter-clockwise; -90: clockwise.</param>
    public void Turn(float angle)
    {
        board!.RotateByAngle(angle);
        CountMove();
    }

    /// <summary>Flips the tray of Turnover, so that top and bottom change places. That costs a move. The caller checks <see cref="CanMove"/> before.</summary>
    public void Flip()
    {
        board!.flipTheBoard();
        CountMove();
    }

    /// <summary>Lets the buttons swell for a moment. Called when the player taps a tray that can't be flipped.</summary>
    public void PointAtButtons()
    {
        foreach (Button button in Node.FindAll<Button>())
            button.Node.PunchScale(0.15f, 0.3f);
    }

    /// <summary>
    /// Takes one of the moves that the player has left in this level of Turnover. After the last, ends the attempt, unless it has won. Doesn't turn the tray.
    /// </summary>
    public void decreaseMove()
    {
        CurrentMove--;
        updateText();
        checkMoves();
    }

    /// <summary>Gives the player more moves in this level of Turnover, such as for an advert that they have watched.</summary>
    public void addMove(int count)
    {
        CurrentMove += count;
        updateText();
    }

    /// <summary>Saves that the player has reached the next level of Turnover, and opens it. The first one follows the last.</summary>
    public void nextLevel()
    {
        int next = Level % Levels.Count;
        earnedCoinsManager?.SaveCurrentEarnedCoinsPuzzleState(next);
        OpenLevel(next + 1);
        Run(BlockTouches());
    }

    /// <summary>Begins the level of Turnover again: sold tarts are back. Each new beginning lowers the reward by a star, but at least one is left.</summary>
    public void resetGame()
    {
        StopRoutines();
        resetCount++;
        board!.resetBoard();
        foreach (Colors piece in allcolors.Concat(blocks).ToList())
            piece.resetColors();
        canPlay = true;
        isMovingg = false;
        ResetMoves();
    }

    protected override void Started()
    {
        int kept = earnedCoinsManager?.GetCurrentEarnedCoinsPuzzleState() ?? 0;
        OpenLevel(kept >= 0 && kept < Levels.Count ? kept + 1 : 1);
    }

    private void ResetMoves()
    {
        CurrentMove = Solution.Length + SpareMoves;
        updateText();
    }

    private void CountMove()
    {
        _salesInMove = 0;
        decreaseMove();
    }

    /// <summary>If no moves are left, ends the attempt at the level of Turnover, unless the last move wins it.</summary>
    private void checkMoves()
    {
        if (CurrentMove <= 0)
            Run(delayCheckMove());
    }

    /// <summary>Waits until nothing moves, since falling tarts can still win the level. If they don't, offers more moves or a new beginning.</summary>
    private IEnumerator<Wait?> delayCheckMove()
    {
        yield return Wait.Seconds(2);
        yield return Wait.Until(() => !isMoving);
        if (!canPlay || CurrentMove > 0)
            yield break;
        if (IsHopeless)
            earnedCoinsManager?.ShowCurrentPuzzleResetPanel(); // More moves wouldn't help, so none are offered.
        else
            earnedCoinsManager?.ShowCurrentPuzzleOutOfMovesPanel();
    }

    /// <summary>Keeps the player from moving the tray for a moment, when the next level of Turnover begins.</summary>
    private IEnumerator<Wait?> BlockTouches()
    {
        canPlay = false;
        yield return Wait.Seconds(BlockedSeconds);
        canPlay = true;
    }

    /// <summary>Opens the win panel after a second, in which the player sees the empty tray.</summary>
    private IEnumerator<Wait?> delayCall()
    {
        yield return Wait.Seconds(1);
        HighLetMoveCount?.Hide();
        OpenWinPanel();
    }

    private void OpenWinPanel() => earnedCoinsManager?.ShowCoinCollectEffect(Stars, 2f);
}
