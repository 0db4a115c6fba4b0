using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A board whose pieces slide along ways, one at a time. They never push each other, and never jump.</summary>
public abstract class SlidingBoard : LevelPuzzle
{
    /// <summary>The places, by their numbers.</summary>
    public Wayobserver[] grids = [];

    /// <summary>Where each of them is.</summary>
    public Node[] points = [];

    /// <summary>A piece that slides.</summary>
    public AudioManager? audioManager;

    /// <summary>The next touch of a piece counts.</summary>
    public virtual bool AcceptsInput => IsTouchable;

    protected abstract IReadOnlyList<SlidingPiece> Pieces { get; }

    public void MoveTile(SlidingPiece piece, Swipe swipe)
    {
        Wayobserver from = grids[piece.curPos];
        if (!AcceptsInput || from.Next(swipe) is not (>= 0 and var next) || !grids[next].isFree)
            return;
        from.isFree = true;
        grids[next].isFree = false;
        piece.curPos = next;
        OnMoveStarted(piece);
        Vector2 place = points[next].Position;
        TrackMove(piece.Node.MoveTo(place, Vector2.Distance(place, piece.Node.Position) / piece.Speed, Ease.Linear)).Then(() => OnMoveFinished(piece));
    }

    /// <summary>Moves a piece by one place, if it can come nearer to where it is wanted.</summary>
    internal bool StepTowards(SlidingPiece piece, Vector2 goal)
    {
        Dictionary<int, Swipe> ways = FindFirstSwipes(piece);
        int nearest = ways.Keys.MinBy(place => Vector2.Distance(points[place].WorldPosition, goal));
        if (nearest == piece.curPos)
            return false;
        MoveTile(piece, ways[nearest]);
        return true;
    }

    internal IEnumerable<Vector2> ReachablePlaces(SlidingPiece piece) => FindFirstSwipes(piece).Keys.Where(place => place != piece.curPos).Select(place => points[place].WorldPosition);

    /// <summary>All places that a piece can reach, with its own, and how the way there begins.</summary>
    private Dictionary<int, Swipe> FindFirstSwipes(SlidingPiece piece)
    {
        var first = new Dictionary<int, Swipe> { [piece.curPos] = Swipe.Unclear };
        var open = new Queue<int>([piece.curPos]);
        while (open.TryDequeue(out int from))
        {
            for (var way = Swipe.Up; way < Swipe.Unclear; way++)
            {
                if (grids[from].Next(way) is >= 0 and var next && grids[next].isFree && first.TryAdd(next, from == piece.curPos ? way : first[from]))
                    open.Enqueue(next);
            }
        }

        return first;
    }

    protected virtual void OnMoveStarted(SlidingPiece piece) => audioManager?.StartPlayingAudio(0);

    /// <summary>A piece has come to its next place: is that all?</summary>
    protected abstract void OnMoveFinished(SlidingPiece piece);

    protected override void Prepare()
    {
        foreach (SlidingPiece piece in Pieces)
            piece.StartPlace = piece.curPos;
        SetInitialState();
    }

    protected override void SetInitialState()
    {
        foreach (Wayobserver place in grids)
            place.isFree = true;
        foreach (SlidingPiece piece in Pieces)
            SetPlace(piece, piece.StartPlace);
    }

    protected void SetPlace(SlidingPiece piece, int place)
    {
        piece.CancelDrag();
        piece.curPos = place;
        piece.Node.Position = points[place].Position;
        grids[place].isFree = false;
    }

    /// <summary>Who leaves finds the pieces as they were in the beginning.</summary>
    protected override void Disabled() => Leave();
}
