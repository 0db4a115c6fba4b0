using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Quor.ExtraPuzzle_2;

/// <summary>
/// Turnover: the tray is turned or flipped, tarts fall, and three that touch are sold. Here: levels, moves, and what ends them. Falling and selling
/// stand in Manager.Match.cs, the film in Manager.Walk.cs.
/// </summary>
public sealed partial class Manager : Component, ISolvableGame
{
    private const int Game = 2;
    private const float SecondsToStand = 0.6f; // Whoever still taps for the last tray doesn't turn the next one.

    public EarnedCoinsPuzzleManager? earnedCoinsManager;
    public SmallGameFrame? Stall;
    public Board? board;
    public Camera? View; // Comes so near that the tray just has room to turn.
    public Node? HighLetMoveCount; // Draws the eye to the moves that are left.
    public Node? BunNote; // Tells what becomes of buns, on the first tray that has any.
    public Label? levelNumber, movesLeft;
    public List<LevelParent> Levels = [];
    public int levelIndex; // From 0.
    public int CurrentMove; // So many are left.
    public int resetCount;
    public bool canPlay = true;

    /// <summary>The tray is turning.</summary>
    public bool isMovingg;

    public bool CanFlip = true;

    /// <summary>Moves beyond those of the best solution.</summary>
    public int SpareMoves = 2;

    public int Level => levelIndex + 1;

    public int LevelCount => Levels.Count;

    public bool IsReady => CanMove;

    /// <summary>Nothing moves, there is a move left, and one finger at most touches the screen.</summary>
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
        FillMoves();
        ShowPrice();
        Levels[levelIndex].Node.Show();
        HighLetMoveCount?.Show();
        BunNote?.IsOn = levelIndex == Levels.FindIndex(static tray => tray.Board.Contains(TurnoverRules.Bun));
    }

    public IEnumerable<SolutionTouch> Solve()
    {
        Node middle = board!.Axle!;
        foreach (string move in Solution)
        {
            var left = new Vector2(-1.4f, -1.5f);
            var right = left with { X = 1.4f };
            yield return move switch
            {
                nameof(TurnoverMove.Left) => Push(left, right),
                nameof(TurnoverMove.Right) => Push(right, left),
                _ => new SolutionTouch([middle.ToScreen(middle.ToWorld(left with { X = 0 }))]),
            };
        }

        SolutionTouch Push(params Vector2[] way) => new([.. way.Select(place => middle.ToScreen(middle.ToWorld(place)))]);
    }

    public void updateText()
    {
        levelNumber?.Text = $"{Level}";
        movesLeft?.Text = $"{CurrentMove}";
        Stall?.Stake = Stars;
    }

    public void Turn(float angle)
    {
        board!.RotateByAngle(angle);
        CountMove();
    }

    public void Flip()
    {
        board!.flipTheBoard();
        CountMove();
    }

    /// <summary>For a touch that does nothing here.</summary>
    public void PointAtButtons()
    {
        foreach (Button button in Node.FindAll<Button>())
            button.Node.PunchScale(0.15f, 0.3f);
    }

    public void decreaseMove()
    {
        CurrentMove--;
        updateText();
    }

    public void addMove(int count)
    {
        CurrentMove += count;
        updateText();
    }

    /// <summary>On to the next level; the first follows the last.</summary>
    public void nextLevel()
    {
        int next = Level % Levels.Count;
        earnedCoinsManager?.SaveCurrentEarnedCoinsPuzzleState(next);
        OpenLevel(next + 1);
        Run(Stand());
    }

    public void resetGame()
    {
        StopRoutines();
        resetCount++;
        board!.resetBoard();
        foreach (Colors piece in allcolors.Concat(blocks).ToList())
            piece.resetColors();
        canPlay = true;
        isMovingg = false;
        FillMoves();
    }

    protected override void Started()
    {
        int kept = earnedCoinsManager?.GetCurrentEarnedCoinsPuzzleState() ?? 0;
        OpenLevel((uint)kept < (uint)Levels.Count ? kept + 1 : 1);
    }

    private void FillMoves()
    {
        CurrentMove = Solution.Length + SpareMoves;
        updateText();
    }

    private void CountMove()
    {
        _sales = 0;
        decreaseMove();
        checkMoves();
    }

    private void checkMoves()
    {
        if (CurrentMove <= 0)
            Run(delayCheckMove());
    }

    /// <summary>Tarts that are still falling may yet win.</summary>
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

    private IEnumerator<Wait?> Stand()
    {
        canPlay = false;
        yield return Wait.Seconds(SecondsToStand);
        canPlay = true;
    }

    private IEnumerator<Wait?> delayCall()
    {
        yield return Wait.Seconds(1);
        HighLetMoveCount?.Hide();
        earnedCoinsManager?.ShowCoinCollectEffect(Stars, 2f);
    }
}
