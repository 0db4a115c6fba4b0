using Engine;

namespace Quor_Common;

/// <summary>
/// The frame round a puzzle in a level: sells help for it, pauses it while a page covers it, and tells the level when it is solved. It is a window
/// (<see cref="PuzzleWindow"/>) or lies in a close-up (<see cref="SolvingManager"/>). The puzzle itself is a <see cref="LevelPuzzle"/>.
/// </summary>
public abstract class PuzzleHost : LevelPart
{
    private const float CelebrationSeconds = 4;
    private const float FinishedCheckSeconds = 0.1f;

    /// <summary>Blocks all touches while it is shown.</summary>
    public Node? FullBlockCanvas;

    /// <summary>Whether the player has skipped the puzzle. There is no celebration and no reward then.</summary>
    public bool IsSkipped;

    private Action? _afterCelebration; // Null while no celebration is running.
    private QuorGameManager? _pauseSource;
    private LevelPuzzle? _puzzle;

    /// <summary>Whether the puzzle has reported during this visit that it is solved. Further reports change nothing.</summary>
    protected bool IsSolved { get; set; }

    /// <summary>
    /// Whether the puzzle is solved, now or at an earlier visit, so that no help is sold for it. For a lock that was opened at an earlier visit this is false:
    /// use <see cref="BaseNumberSolving.IsCompleted"/>.
    /// </summary>
    internal bool IsOver => IsSolved || Puzzle is { IsSolved: true };

    /// <summary>
    /// Whether the puzzle still has to be solved. Always false if <see cref="Flag"/> is empty. Locks that were opened at an earlier visit aren't recognised
    /// here: for these, use <see cref="BaseNumberSolving.IsCompleted"/>.
    /// </summary>
    internal bool IsUnsolved => Flag != "" && !IsOver;

    /// <summary>The puzzle in this frame. Null for a lock, which is no <see cref="LevelPuzzle"/>: the scene connects it with the frame's events.</summary>
    private LevelPuzzle? Puzzle => _puzzle ??= Node.Scene?.FindAll<LevelPuzzle>().FirstOrDefault(puzzle => puzzle.Host == this);

    /// <summary>Saved flag for the solved puzzle; empty if it saves none.</summary>
    protected virtual string Flag => Puzzle?.Flag ?? "";

    /// <summary>
    /// Event to which the scene binds what the solved puzzle changes in the level, so that <see cref="FinishPending"/> can repeat it. Null if it mustn't.
    /// </summary>
    protected virtual SceneEvent? CompletedEvent => null;

    private bool CanPlayerAct => BaseLevelManager is { FullScreenCanvas: not { IsOn: true }, IsStepPlayed: false }
        && Scenes.Find<NarrationTracker>(Node) is not { IsNarratingNow: true };

    /// <summary>Whether a page that belongs to the puzzle covers it, such as a hint. The puzzle then stays paused when another page closes.</summary>
    protected internal abstract bool IsPageOpen { get; }

    /// <summary>The page with the hint that has to be paid for; null if the puzzle has none.</summary>
    internal abstract Node? PaidPage { get; }

    /// <summary>Shows the page with the paid hint again. Only called once that was paid for.</summary>
    internal abstract void ShowPaidPage();

    /// <summary>Called as soon as the puzzle is solved. <see cref="OnSolved"/> follows when the player has seen the solved puzzle for a moment.</summary>
    protected internal virtual void BeforeSolved() { }

    /// <summary>Starts the celebration of a solved puzzle; after a skip there is none. Called by the puzzle.</summary>
    public abstract void OnSolved();

    /// <summary>
    /// Repeats what the solved puzzle changes in the level if the player had left before that happened. Called when the player returns. Does nothing if the
    /// story restores it.
    /// </summary>
    /// <param name="saved">The flags that were saved when the player entered the level.</param>
    /// <param name="story">The steps that the level's script restores.</param>
    internal void FinishPending(IReadOnlySet<string> saved, IEnumerable<StoryStep> story)
    {
        if (!saved.Contains(Flag) || SaveManager.LevelData.finishedPuzzles.Contains(Flag) || story.Any(step => step.Flag == Flag))
            return;
        CompletedEvent?.RaiseAuthored();
        SaveFinished();
    }

    /// <summary>
    /// Saves that the solved puzzle has changed the level, but not before the player can act again. Returns at once. If the player leaves earlier,
    /// <see cref="FinishPending"/> repeats the change.
    /// </summary>
    protected void SaveFinished() => Later(FinishedCheckSeconds, () =>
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

    /// <summary>Sets whether pages that open over the level, such as the menu and the store, pause the puzzle.</summary>
    protected void SetSubscribedToPauses(bool isSubscribed)
    {
        if (isSubscribed == (_pauseSource != null))
            return;
        if (_pauseSource != null)
            UnsubscribeFromPauses(_pauseSource);
        _pauseSource = isSubscribed ? Game : null;
        if (_pauseSource != null)
            SubscribeToPauses(_pauseSource);
    }

    /// <summary>Pauses or continues the puzzle, and raises this host's event for that.</summary>
    protected void SetPaused(bool isPaused, SceneEvent toRaise)
    {
        Puzzle?.IsPaused = isPaused;
        toRaise.Raise();
    }

    /// <summary>Continues the puzzle because a page over it has closed, and raises this host's event for that. Does nothing while another one covers it.</summary>
    protected void TryContinue(SceneEvent toRaise)
    {
        if (!IsPageOpen)
            SetPaused(false, toRaise);
    }

    protected void Restart(SceneEvent toRaise)
    {
        Puzzle?.Restart();
        toRaise.Raise();
    }

    /// <summary>Tells the puzzle that the player leaves it. Finishes running movements at once, which may solve it.</summary>
    /// <param name="isReset">Whether the puzzle is reset if it isn't solved.</param>
    protected void Leave(bool isReset)
    {
        if (isReset)
            Puzzle?.Leave();
        else
            Puzzle?.EndMoves();
    }

    /// <summary>
    /// Calls back when the player's last moves are over, which may solve the puzzle. Returns false, without a call, if they are over already, or while the
    /// puzzle stands still because of an open page, such as the one that sells more moves.
    /// </summary>
    internal bool CallWhenStill(Action call) => !IsPageOpen && Puzzle?.CallWhenStill(call) == true;

    /// <summary>Lets the puzzle solve itself. Blocks touches until that is done or the player leaves. Does nothing if the puzzle is solved.</summary>
    /// <param name="toRaise">This host's event for a skip. Raised at once, not only when the pieces are in their places.</param>
    protected void Skip(SceneEvent toRaise)
    {
        if (IsOver)
            return;
        IsSkipped = true;
        CancelCalls(Unblock);
        FullBlockCanvas?.Show(); // Shown first, because the next line may solve the puzzle and hide it again.
        Puzzle?.SkipToEnd();
        toRaise.Raise();
    }

    /// <summary>Shows the celebration for a solved puzzle. Does nothing if that was done before.</summary>
    /// <param name="animation">The object that is shown meanwhile; null shows nothing, but the time passes all the same.</param>
    /// <param name="afterwards">Called when the celebration ends; after a skip, at once and without a celebration.</param>
    /// <returns>Whether there is a celebration. False after a skip, and if the puzzle was celebrated before.</returns>
    protected bool Celebrate(Node? animation, Action afterwards)
    {
        if (IsSolved)
            return false;
        IsSolved = true;
        if (IsSkipped)
        {
            afterwards();
            return false;
        }

        animation?.Show();
        _afterCelebration = afterwards;
        LaterWhenSeen(CelebrationSeconds, EndCelebration);
        return true;
    }

    /// <summary>Called when the player closes the window. If the puzzle was just solved, the celebration ends, and what follows it happens at once.</summary>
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

    /// <summary>Blocks touches for some seconds.</summary>
    protected void Block(float seconds)
    {
        CancelCalls(Unblock);
        FullBlockCanvas?.Show();
        Later(seconds, Unblock);
    }

    protected void Unblock() => FullBlockCanvas?.Hide();

    /// <summary>
    /// Gives the player this much gold for the solved puzzle. Nothing after a skip, or while <see cref="BaseQuorCommonClass.GiveRewardOnComplete"/> is false,
    /// as it is by default.
    /// </summary>
    protected void PayReward(int gold)
    {
        if (BaseQuorCommonClass.GiveRewardOnComplete && !IsSkipped)
            Game?.OnGoldCoinCollectEffectMove(gold);
    }

    protected override void Destroyed() => SetSubscribedToPauses(false);
}
