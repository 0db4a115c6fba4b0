using Engine;

namespace Quor_Common;

/// <summary>
/// Base of all puzzles in levels, except for locks with wheels. A puzzle can be solved once, by the player or by a skip. This is saved at once; its frame
/// (<see cref="PuzzleHost"/>) is told a moment later. When the player returns, the pieces of a solved puzzle are in their final places; an unsolved one begins
/// again.
/// </summary>
public abstract partial class LevelPuzzle : LevelPart, ITouchFilter
{
    protected const float GlideSeconds = 0.5f;
    private const float AfterSkipSeconds = 0.1f;
    private const int MaxMovesWhenLeaving = 200; // A finished move can start the next one; this ends an endless chain.

    private readonly List<Tween> _moves = [];

    private PuzzleHost? _host;
    private bool _isSolved, _isHostWaiting;

    /// <summary>Whether the puzzle was solved, now or at an earlier visit. Never becomes false again.</summary>
    public bool IsSolved => _isSolved |= SolvedFlag != "" && SaveManager.LevelData.customSave.Contains(SolvedFlag);

    /// <summary>
    /// Whether a page covers the puzzle, or its window or close-up is closing or closed. Touches are ignored then; a puzzle that moves by itself has to stop as
    /// well.
    /// </summary>
    protected internal bool IsPaused
    {
        get => field || BaseLevelManager is { IsCovered: true } // Not all dialogs tell the puzzle's window that they open.
            or { ZoomShotManager.Transition.IsClosing: true } or { InnerPanelManager.Transition.IsClosing: true };
        set;
    }

    /// <summary>
    /// Whether a movement that was registered with <see cref="TrackMove"/> is still running. Puzzles in which something else has to end before the next touch
    /// override this.
    /// </summary>
    protected internal virtual bool IsMoving => _moves.Exists(static move => move.IsRunning);

    bool ITouchFilter.IsMoving => IsMoving;

    /// <summary>
    /// Whether moves that may solve the puzzle can't be finished at once, such as the fall of a ball. The player can't leave before their end then.
    /// </summary>
    protected virtual bool HasToEndMoves => false;

    /// <summary>Whether the player can touch the pieces: the puzzle is neither paused nor solved, and nothing is moving.</summary>
    public bool IsTouchable => IsInPlay && !IsMoving;

    /// <summary>
    /// Whether the puzzle is neither paused nor solved. Unlike <see cref="IsTouchable"/>, also true while something is moving: touches and drags that come then
    /// can count afterwards (<see cref="AcceptsTouch"/>).
    /// </summary>
    protected internal bool IsInPlay => !IsPaused && !IsSolved;

    /// <summary>The frame that pauses, resets and skips this puzzle: the nearest one above it, or else one below it. Null if there is none.</summary>
    protected internal virtual PuzzleHost? Host => _host ??= Node.FindAbove<PuzzleHost>() ?? Node.Find<PuzzleHost>();

    /// <summary>Flag that is saved when the puzzle is solved; empty to save none.</summary>
    protected abstract string SolvedFlag { get; }

    internal string Flag => SolvedFlag;

    /// <summary>Id of the hint that is completed when the puzzle is solved; -1 if there is none.</summary>
    protected virtual int SolvedHint => -1;

    /// <summary>How long the player sees the solved puzzle before the celebration begins.</summary>
    protected virtual float CompletionDelaySeconds => 1;

    /// <summary>
    /// Whether a touch of an object in this puzzle can do anything. Once the puzzle is solved, its pieces don't react any more; objects that the level itself
    /// animates and buttons that lead out of the puzzle do.
    /// </summary>
    public bool HasUse(Node thing) => !IsSolved || thing.Get<AnimatedObject>() != null
        || (thing.Get<Button>() is { } button && (button.HasOpenUse || LeadsOut(button)));

    private bool LeadsOut(Button button) =>
        ((ISceneEvent)button.OnClick).Authored.Any(call => !(call.Target as Node ?? ((Component)call.Target).Node).IsWithin(Node));

    protected abstract void SetInitialState();

    /// <summary>
    /// Puts all pieces into their final places at once, without a sound. Called when the player skips the puzzle, or returns to a solved one.
    /// </summary>
    protected abstract void SetSolvedState();

    /// <summary>
    /// Registers a movement of a piece. While it runs, the puzzle can't be touched. It stands still while a page covers the level. A reset or a skip stops it,
    /// and leaving the puzzle finishes it.
    /// </summary>
    /// <returns>The same movement.</returns>
    protected Tween TrackMove(Tween move)
    {
        _ = BaseLevelManager; // Looked up now: the movement may end while the scene is being destroyed, when it can't be found any more.
        _moves.RemoveAll(static old => !old.IsRunning);
        _moves.Add(move);
        return move.HoldWhile(() => BaseLevelManager is { IsCovered: true });
    }

    /// <summary>
    /// Pauses a sound while a page covers the level, and lets it go on afterwards. To be called each frame by puzzles that repeat a sound as long as pieces move,
    /// because these stand still then.
    /// </summary>
    private protected void PauseWhileCovered(AudioManager? sound)
    {
        if (BaseLevelManager is { IsCovered: true })
            sound?.audioSource?.Pause();
        else
            sound?.audioSource?.Resume();
    }

    /// <summary>
    /// Stops all routines and the movements that <see cref="TrackMove"/> has registered, where they are. Puzzles that move pieces in other ways must stop those
    /// as well.
    /// </summary>
    protected virtual void StopMoving()
    {
        _earlyTouches.Clear();
        _moves.ForEach(static move => move.Stop());
        _moves.Clear();
        StopRoutines();
    }

    /// <summary>
    /// To be called by the puzzle when its pieces are right. Saves its flag, completes its hint, and tells its <see cref="Host"/> after a moment. Does nothing
    /// the second time.
    /// </summary>
    protected void Solve() => Solve(0);

    private void Solve(float minSeconds)
    {
        if (IsSolved)
            return;
        _isSolved = true;
        if (SolvedFlag != "")
            BaseLevelManager.AddCustomStringToSaveData(SolvedFlag);
        if (SolvedHint != -1)
        {
            Hints?.CompleteGivenHints(SolvedHint);
            Hints?.OnHintObjectSolved(SolvedHint); // In a close-up, the next hint follows on the one that was solved last.
        }

        Host?.BeforeSolved();
        _isHostWaiting = true;
        LaterWhenSeen(Math.Max(CompletionDelaySeconds, minSeconds), NotifyHostOnce);
    }

    /// <summary>Tells the <see cref="Host"/> that the puzzle is solved. Does nothing if it is unsolved, or if the host was told before.</summary>
    internal void NotifyHostOnce()
    {
        if (!_isHostWaiting)
            return;
        _isHostWaiting = false;
        NotifyHost();
    }

    protected internal void SkipToEnd()
    {
        if (IsSolved)
            return;
        StopMoving();
        Solve(AnimateSkip());
    }

    /// <summary>Moves the pieces into their final places. Called when the player skips the puzzle.</summary>
    /// <returns>How many seconds that takes. Only then is the <see cref="Host"/> told that the puzzle is solved.</returns>
    protected virtual float AnimateSkip()
    {
        var transition = new PieceTransition(Host == null ? [Node] : [Node, Host.Node]);
        SetSolvedState();
        transition.Play(GlideSeconds);
        return GlideSeconds + AfterSkipSeconds;
    }

    public virtual void ResetPuzzle() => Restart();

    /// <summary>Puts the pieces back to where they were in the beginning. Does nothing if the puzzle is solved.</summary>
    protected internal void Restart()
    {
        if (IsSolved)
            return;
        StopMoving();
        SetInitialState();
    }

    /// <summary>
    /// Called when the player leaves the puzzle. Running movements are finished at once, which may solve it. If not, it is reset, unless the player only looks at
    /// a thing in the inventory and then comes back.
    /// </summary>
    protected internal void Leave()
    {
        EndMoves();
        if (BaseLevelManager is not { InnerPanelManager.IsCoveringCloseUp: true })
            Restart();
    }

    /// <summary>
    /// Called when the player wants to close the close-up or panel with this puzzle. Finishes running movements at once, or waits for their end if
    /// <see cref="HasToEndMoves"/> is set.
    /// </summary>
    /// <param name="retry">Tries again to close it. Called after the wait, unless the puzzle is solved or reset by then.</param>
    /// <returns>
    /// False if the view has to stay open: the last move has just solved the puzzle, and what follows is shown there, or something is still moving.
    /// </returns>
    internal bool TryLeave(Action retry)
    {
        if (IsSolved)
            return true;
        if (!HasToEndMoves || !IsMoving || IsPaused)
        {
            EndMoves();
            return !IsSolved;
        }

        _earlyTouches.Clear();
        RepeatLater(() =>
        {
            if (!IsSolved)
                retry();
        });
        return false;
    }

    /// <summary>Finishes running movements at once, which may solve the puzzle. Forgets touches that wait for their end.</summary>
    internal void EndMoves()
    {
        _earlyTouches.Clear();
        for (int moves = 0; !IsSolved && moves < MaxMovesWhenLeaving && _moves.Find(static move => move.IsRunning) is { } move; moves++)
            move.Finish();
    }

    /// <summary>
    /// Tells what a tap on a piece does in a puzzle in which two pieces change places. If it is the first click of a double click, the second one does nothing.
    /// </summary>
    /// <param name="chosen">The piece that the player has tapped before; null if none is chosen.</param>
    /// <param name="repeat">Does the same as the tap: see <see cref="AcceptsTouch"/>.</param>
    /// <param name="canSwap">Whether the two pieces can change places.</param>
    /// <returns>Null if the tap does nothing now. If something is still moving, the tap is repeated afterwards.</returns>
    private protected SwapTap? ReadTap(object? chosen, object tapped, Action repeat, bool canSwap = true)
    {
        App.Pointer.IgnoreSecondClick(); // A second click would undo the choice, or choose a piece again that has just changed places.
        return !AcceptsTouch(repeat) ? null : chosen == tapped ? SwapTap.Undo : chosen != null && canSwap ? SwapTap.Swap : SwapTap.Choose;
    }

    /// <summary>The objects that remarks (short texts over the scene) mustn't cover, such as the field where a path begins.</summary>
    protected internal virtual IEnumerable<Node> MustStayVisible => [];

    /// <summary>Tells the player to draw the path in one go. To be called when the player taps a field instead of drawing.</summary>
    protected void ExplainDrawing() => BaseLevelManager.ShowAlphaText("Puzzle_InOneGo");

    /// <summary>Called once in each visit to the level, when the puzzle is first shown; never if it isn't shown.</summary>
    protected virtual void Prepare() { }

    protected sealed override void Started()
    {
        Prepare();
        if (IsSolved)
            SetSolvedState();
    }

    /// <summary>
    /// Called when the puzzle is hidden. Finishes running movements at once; the pieces stay where they are until the player leaves the level. Puzzles that begin
    /// again each time they are opened override this with <see cref="Leave"/>.
    /// </summary>
    protected override void Disabled() => EndMoves();

    /// <summary>
    /// Tells the <see cref="Host"/> that the puzzle is solved, which starts the celebration. Puzzles without one override this, and go on with what follows it.
    /// </summary>
    protected virtual void NotifyHost() => Host?.OnSolved();
}
