using Engine;

namespace Quor_Common;

/// <summary>
/// What stands round a puzzle: it sells help, holds the puzzle while a page covers it, and tells the level when it is solved.
/// The puzzle itself is a <see cref="LevelPuzzle"/>.
/// </summary>
public abstract class PuzzleHost : LevelPart
{
    private const float ArrangingSeconds = 1.5f;
    private const float CelebrationSeconds = 4;
    private const float MomentSeconds = 0.1f;

    /// <summary>Takes all touches while it is shown.</summary>
    public Node? FullBlockCanvas;

    /// <summary>Solved for money: no celebration and no reward.</summary>
    public bool IsSkipped;

    private Action? _afterCelebration; // What comes after the applause.
    private QuorGameManager? _followed;
    private LevelPuzzle? _puzzle;

    /// <summary>Once and for all: solved again, a puzzle brings nothing more.</summary>
    protected bool IsSolved { get; set; }

    /// <summary>Nobody pays for a puzzle that is solved, also when the player comes back to it.</summary>
    internal bool IsOver => IsSolved || Puzzle is { IsSolved: true };

    /// <summary>It will remember when it is solved, and isn't yet.</summary>
    internal bool IsUnsolved => Flag != "" && !IsOver;

    /// <summary>What it stands round. A lock has none: its template binds the events.</summary>
    private LevelPuzzle? Puzzle => _puzzle ??= Node.Scene?.FindAll<LevelPuzzle>().FirstOrDefault(puzzle => puzzle.Host == this);

    /// <summary>Remembers that it is solved.</summary>
    protected virtual string Flag => Puzzle?.Flag ?? "";

    /// <summary>What the level makes of it.</summary>
    protected virtual SceneEvent? CompletedEvent => null;

    private bool CanPlayerAct => BaseLevelManager is { FullScreenCanvas: not { IsOn: true }, AnimationCanvas: not { IsOn: true } }
        && !Node.Scene!.FindAll<Narration>().Any(static telling => telling.IsActive);

    internal abstract Node? PaidPage { get; }

    /// <summary>Shows the paid page again: it was paid for once.</summary>
    internal abstract void ShowPaidPage();

    /// <summary>The last move is made, and <see cref="OnSolved"/> comes in a moment.</summary>
    protected internal virtual void BeforeSolved() { }

    /// <summary>Puzzles call it when they are solved, by the player or by a skip.</summary>
    public abstract void OnSolved();

    /// <summary>Whoever left before its consequence had come sees it now. A level that sees to that itself has a step for it in its story.</summary>
    internal void FinishPending(IReadOnlySet<string> saved, IEnumerable<StoryStep> story)
    {
        if (!saved.Contains(Flag) || SaveManager.LevelData.finishedPuzzles.Contains(Flag) || story.Any(step => step.Flag == Flag))
            return;
        CompletedEvent?.RaiseAuthored();
        SaveFinished();
    }

    /// <summary>Its consequence has come when the player can act again.</summary>
    protected void SaveFinished() => Later(MomentSeconds, () =>
    {
        if (SaveManager.HasEnded)
            return;
        if (!CanPlayerAct)
        {
            SaveFinished();
            return;
        }

        SaveManager.LevelData.finishedPuzzles.Add(Flag);
        BaseLevelManager.Save();
    });

    protected abstract void SubscribeToPauses(QuorGameManager game);

    protected abstract void UnsubscribeFromPauses(QuorGameManager game);

    /// <summary>While it follows the game, pages that open over the level hold the puzzle.</summary>
    protected void SetSubscribedToPauses(bool isFollowing)
    {
        if (isFollowing == (_followed != null))
            return;
        if (_followed != null)
            UnsubscribeFromPauses(_followed);
        _followed = isFollowing ? Game : null;
        if (_followed != null)
            SubscribeToPauses(_followed);
    }

    protected void SetPaused(bool isHeld, SceneEvent told)
    {
        Puzzle?.IsPaused = isHeld;
        told.Raise();
    }

    protected void Restart(SceneEvent told)
    {
        Puzzle?.Restart();
        told.Raise();
    }

    protected void Leave(SceneEvent told)
    {
        Puzzle?.Leave();
        told.Raise();
    }

    /// <summary>The puzzle solves itself; it takes no touches until it has done so, or is left.</summary>
    protected void Skip(SceneEvent skipped)
    {
        if (IsOver)
            return;
        IsSkipped = true;
        CancelCalls(Unblock);
        FullBlockCanvas?.Show(); // Before the puzzle hears of it: it may be solved at once.
        Puzzle?.SkipToEnd();
        skipped.Raise();
    }

    /// <returns>Whether there is a celebration. A skip gets none: what comes after it comes at once.</returns>
    protected bool Celebrate(Node? animation, Action after)
    {
        if (IsSolved)
            return false;
        IsSolved = true;
        if (IsSkipped)
        {
            after();
            return false;
        }

        animation?.Show();
        _afterCelebration = after;
        Later(CelebrationSeconds, EndCelebration);
        return true;
    }

    /// <summary>Whoever leaves a solved puzzle needs no applause: what it leads to comes at once, and not when they are somewhere else.</summary>
    protected void FinishCelebration()
    {
        Puzzle?.NotifyHostOnce();
        EndCelebration();
    }

    private void EndCelebration()
    {
        Action? after = _afterCelebration;
        _afterCelebration = null;
        after?.Invoke();
    }

    /// <summary>Holds off touches while the puzzle puts its pieces back.</summary>
    protected void BlockDuringReset() => Block(ArrangingSeconds);

    protected void Block(float seconds)
    {
        CancelCalls(Unblock);
        FullBlockCanvas?.Show();
        Later(seconds, Unblock);
    }

    protected void Unblock() => FullBlockCanvas?.Hide();

    protected void PayReward(int gold)
    {
        if (BaseQuorCommonClass.GiveRewardOnComplete && !IsSkipped)
            Game?.OnGoldCoinCollectEffectMove(gold);
    }

    protected override void Destroyed() => SetSubscribedToPauses(false);
}
