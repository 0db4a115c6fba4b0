using Engine;

namespace Quor_Common;

/// <summary>
/// What all puzzles of levels have in common. A puzzle is solved once, by the player or by a skip; it remembers that at once and tells its frame a
/// little later. A skip is paid for and always goes through. Whatever moves stops before pieces are put anywhere, and counts until all of it has arrived.
/// </summary>
public abstract class LevelPuzzle : LevelPart
{
    private readonly List<Tween> _moves = [];

    /// <summary>It was solved; nothing about it changes any more.</summary>
    public bool IsSolved { get; private set; }

    /// <summary>At least one piece is on its way.</summary>
    protected bool IsMoving => _moves.Exists(static move => move.IsRunning);

    /// <summary>The player may touch the pieces now.</summary>
    protected bool IsTouchable => !IsSolved && !IsMoving;

    protected abstract PuzzleHost? Host { get; }

    /// <summary>Remembers that it is solved; empty if nothing needs to.</summary>
    protected abstract string SolvedFlag { get; }

    /// <summary>How long the solved picture is seen before the frame hears of it.</summary>
    protected virtual float FinishSeconds => 1;

    protected abstract void PutToStart();

    protected abstract void PutToEnd();

    /// <summary>Minds a movement: it ends when the puzzle is reset, skipped or left.</summary>
    protected Tween Move(Tween move)
    {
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

    protected void Solve()
    {
        if (IsSolved)
            return;
        IsSolved = true;
        if (!string.IsNullOrEmpty(SolvedFlag))
            BaseLevelManager.AddCustomStringToSaveData(SolvedFlag);
        Later(FinishSeconds, TellHost);
    }

    protected void SkipToEnd()
    {
        if (IsSolved)
            return;
        StopMoving();
        PutToEnd();
        Solve();
    }

    /// <summary>A solved puzzle stays solved: frames also reset when they close.</summary>
    protected void Restart()
    {
        if (IsSolved)
            return;
        StopMoving();
        PutToStart();
    }

    /// <summary>Left in the middle of a movement, it begins anew next time.</summary>
    protected override void Disabled()
    {
        if (IsMoving)
            Restart();
    }

    private void TellHost() => Host?.TellSolved();
}
