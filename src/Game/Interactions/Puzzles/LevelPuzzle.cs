using Engine;

namespace Quor_Common;

/// <summary>
/// What all puzzles of levels have in common. A puzzle is solved once, by the player or by a skip; it remembers that at once and tells its frame a
/// little later. When the player comes back, its pieces stand at their end. A skip is paid for, always goes through, and lets the pieces go there before
/// the player's eyes. Whatever moves stops before pieces are put anywhere, and counts until all of it has arrived.
/// </summary>
public abstract partial class LevelPuzzle : LevelPart, ITouchFilter
{
    protected const float GlideSeconds = 0.5f;
    private const float RestSeconds = 0.1f;
    private const int MaxMoves = 200; // Before the last one has arrived.

    private readonly List<Tween> _moves = [];

    private PuzzleHost? _host;
    private bool _isSolved, _isHostWaiting;

    /// <summary>It was solved, now or at an earlier visit; nothing about it changes any more.</summary>
    public bool IsSolved => _isSolved |= SolvedFlag != "" && SaveManager.LevelData.customSave.Contains(SolvedFlag);

    /// <summary>A page covers it, or its window is closed: no touches, and no time passes.</summary>
    protected internal bool IsPaused { get; set; }

    /// <summary>At least one piece is on its way.</summary>
    protected bool IsMoving => _moves.Exists(static move => move.IsRunning);

    /// <summary>The player may touch the pieces now.</summary>
    protected internal bool IsTouchable => !IsPaused && !IsSolved && !IsMoving;

    /// <summary>Its frame: what it lies in, or what lies in it. The frame calls <see cref="Restart"/> and <see cref="SkipToEnd"/> and holds it.</summary>
    protected internal virtual PuzzleHost? Host => _host ??= Node.FindAbove<PuzzleHost>() ?? Node.Find<PuzzleHost>();

    /// <summary>Remembers that it is solved; empty if nothing needs to.</summary>
    protected abstract string SolvedFlag { get; }

    internal string Flag => SolvedFlag;

    /// <summary>The hint that is done with it; -1 if there is none.</summary>
    protected virtual int SolvedHint => -1;

    /// <summary>How long the solved picture is seen before the frame hears of it.</summary>
    protected virtual float CompletionDelaySeconds => 1;

    /// <summary>Once it is solved, its pieces only lie there. What is a part of the level, or leads out of the puzzle, still answers.</summary>
    public bool HasUse(Node thing) => !IsSolved || thing.Get<AnimatedObject>() != null || (thing.Get<Button>() is { } button && (button.HasOpenUse || LeadsOut(button)));

    private bool LeadsOut(Button button) => ((ISceneEvent)button.OnClick).Authored.Any(call => !(call.Target as Node ?? ((Component)call.Target).Node).IsWithin(Node));

    protected abstract void SetInitialState();

    /// <summary>At once and silently: who comes back finds it so.</summary>
    protected abstract void SetSolvedState();

    /// <summary>Minds a movement: it ends when the puzzle is reset, skipped or left.</summary>
    protected Tween TrackMove(Tween move)
    {
        _ = BaseLevelManager; // The last one may arrive as the whole level goes, when it couldn't be found any more.
        _moves.RemoveAll(static old => !old.IsRunning);
        _moves.Add(move);
        return move;
    }

    /// <summary>Ends movements where they are. Puzzles that also move in other ways stop those too.</summary>
    protected virtual void StopMoving()
    {
        _moves.ForEach(static move => move.Stop());
        _moves.Clear();
        StopRoutines();
    }

    protected void Solve() => Solve(0);

    private void Solve(float leastSeconds)
    {
        if (IsSolved)
            return;
        _isSolved = true;
        if (SolvedFlag != "")
            BaseLevelManager.AddCustomStringToSaveData(SolvedFlag);
        if (SolvedHint != -1)
        {
            Hints?.CompleteGivenHints(SolvedHint);
            Hints?.OnHintObjectSolved(SolvedHint); // In a close-up, the next one goes on from here.
        }

        Host?.BeforeSolved();
        _isHostWaiting = true;
        Later(Math.Max(CompletionDelaySeconds, leastSeconds), NotifyHostOnce);
    }

    /// <summary>The frame hears of it, once.</summary>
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

    /// <summary>A skip, as the player sees it.</summary>
    /// <returns>The seconds until the frame may hear of it.</returns>
    protected virtual float AnimateSkip()
    {
        var way = new PieceTransition(Host == null ? [Node] : [Node, Host.Node]);
        SetSolvedState();
        way.Play(GlideSeconds);
        return GlideSeconds + RestSeconds;
    }

    public virtual void ResetPuzzle() => Restart();

    /// <summary>A solved puzzle stays solved: frames also reset when they close.</summary>
    protected internal void Restart()
    {
        if (IsSolved)
            return;
        StopMoving();
        SetInitialState();
    }

    /// <summary>The player looks away. What was still on its way arrives at once, and may solve it; otherwise it begins anew next time.</summary>
    protected internal void Leave()
    {
        for (int moves = 0; !IsSolved && moves < MaxMoves && _moves.Find(static move => move.IsRunning) is { } move; moves++)
            move.Finish();
        Restart();
    }

    /// <summary>What no remark may cover, as where a way begins.</summary>
    protected internal virtual IEnumerable<Node> MustStayVisible => [];

    /// <summary>To whoever taps where a way has to be drawn.</summary>
    protected void ExplainDrawing() => BaseLevelManager.ShowAlphaText("Puzzle_InOneGo");

    /// <summary>Once, before it is seen for the first time.</summary>
    protected virtual void Prepare() { }

    protected sealed override void Started()
    {
        Prepare();
        if (IsSolved)
            SetSolvedState();
    }

    /// <summary>Where nothing moves, it is found again as it was left.</summary>
    protected override void Disabled()
    {
        if (IsMoving)
            Leave();
    }

    /// <summary>The frame celebrates. Puzzles whose frame has nothing to celebrate say so here.</summary>
    protected virtual void NotifyHost() => Host?.OnSolved();
}
