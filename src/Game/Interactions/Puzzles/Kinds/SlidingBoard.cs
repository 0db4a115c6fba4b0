using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A board on which pieces slide from place to place, one piece at a time, and only to a neighbouring place that is free.</summary>
public abstract class SlidingBoard : LevelPuzzle
{
    /// <summary>The places. The number of a place is its index here.</summary>
    public Wayobserver[] grids = [];

    /// <summary>For each place in <see cref="grids"/>, an object that marks it. A piece there gets the same position within its own parent.</summary>
    public Node[] points = [];

    /// <summary>Plays sounds by their index. 0: a piece slides.</summary>
    public AudioManager? audioManager;

    /// <summary>Whether a piece can be moved now: the puzzle is neither paused nor solved, and no other piece is moving.</summary>
    public virtual bool AcceptsInput => IsTouchable;

    protected abstract IReadOnlyList<SlidingPiece> Pieces { get; }

    /// <summary>
    /// Whether a dragged or tapped piece finds its own way to a place further off. False if finding that way is the puzzle: the piece then only slides to the
    /// neighbouring place that is nearest to the finger.
    /// </summary>
    protected virtual bool FindsWay => true;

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
        TrackMove(piece.Node.MoveTo(place, Vector2.Distance(place, piece.Node.Position) / piece.Speed, Ease.Linear)).Then(() =>
        {
            OnMoveFinished(piece);
            piece.GoOn();
        });
    }

    /// <summary>Slides a piece by one place, on its way to the place that is nearest to the target.</summary>
    /// <param name="target">A position in the world, such as the finger's.</param>
    /// <returns>False if the piece can't come any nearer.</returns>
    internal bool StepTowards(SlidingPiece piece, Vector2 target)
    {
        Dictionary<int, Swipe> ways = FindFirstSwipes(piece);
        int nearest = ways.Keys.MinBy(place => Vector2.Distance(points[place].WorldPosition, target));
        if (nearest == piece.curPos)
            return false;
        MoveTile(piece, ways[nearest]);
        return true;
    }

    /// <summary>
    /// Whether a piece that lags behind the finger can skip a position when the finger has moved on. Without <see cref="FindsWay"/>, the piece has to go to
    /// each place that the finger has passed over, so that it doesn't cut corners.
    /// </summary>
    /// <param name="passed">Where the finger was, in the world.</param>
    /// <param name="now">Where the finger is, in the world.</param>
    internal bool CanSkip(Vector2 passed, Vector2 now) => FindsWay || IsSamePlace(passed, now);

    /// <summary>Whether the same place of the board is nearest to two points of the world.</summary>
    internal bool IsSamePlace(Vector2 one, Vector2 other) => NearestPlace(one) == NearestPlace(other);

    private Node? NearestPlace(Vector2 position) => points.MinBy(point => Vector2.DistanceSquared(point.WorldPosition, position));

    /// <summary>Whether a piece can go to the place that is nearest to a point of the world, or is there already.</summary>
    internal bool CanReach(SlidingPiece piece, Vector2 target) => FindFirstSwipes(piece).Keys.Any(place => points[place] == NearestPlace(target));

    internal IEnumerable<Vector2> ReachablePlaces(SlidingPiece piece) =>
        FindFirstSwipes(piece).Keys.Where(place => place != piece.curPos).Select(place => points[place].WorldPosition);

    /// <summary>
    /// Finds all places that a piece can reach now, and for each the first swipe of the way there. Includes the piece's own place, with
    /// <see cref="Swipe.Unclear"/>. Without <see cref="FindsWay"/>, only neighbouring places count.
    /// </summary>
    private Dictionary<int, Swipe> FindFirstSwipes(SlidingPiece piece)
    {
        var first = new Dictionary<int, Swipe> { [piece.curPos] = Swipe.Unclear };
        var open = new Queue<int>([piece.curPos]);
        while (open.TryDequeue(out int from))
        {
            for (var way = Swipe.Up; way < Swipe.Unclear; way++)
            {
                if (grids[from].Next(way) is not (>= 0 and var next) || !grids[next].isFree)
                    continue;
                if (first.TryAdd(next, from == piece.curPos ? way : first[from]) && FindsWay)
                    open.Enqueue(next);
            }
        }

        return first;
    }

    protected virtual void OnMoveStarted(SlidingPiece piece) => audioManager?.StartPlayingAudio(0);

    /// <summary>Called when a piece has reached its next place. Must call <see cref="LevelPuzzle.Solve()"/> if the puzzle is solved now.</summary>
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
}
