using System.Globalization;
using Quor_Common.Quor_Extra_4;
using Quor_Common.Quor_Extra_9;

namespace Workbench.Stalls;

/// <summary>
/// A position of a level of Ten Pieces for Tuba, and the shots that led there, for the search for solutions. In this small game, the player shoots bubbles from
/// a tuba, and three or more of one colour that touch burst. There is a bubble in the tuba and a spare one, which the player can swap.
/// </summary>
internal sealed class TubaPlay
{
    /// <summary>
    /// In a solution, this text stands as an entry of its own before each shot for which the player first swaps the bubble in the tuba for the spare one.
    /// </summary>
    public const string Swap = "s";

    private const int MaxLean = 58; // Degrees to each side. The tuba can lean a little further.
    private const int BeamWidth = 120; // Positions that are kept after each shot of the search.
    private const int Clearance = 1; // A shot of the solution still hits the same place if it is so many degrees off.
    private const int AimError = 2; // Degrees by which careless players miss at most.

    private readonly TubaPiece _piece;
    private readonly BubbleBoard<Bubble> _board;
    private readonly BallColors _ball, _spare;
    private readonly int _next;
    private readonly string[] _shots;
    private readonly int _touched; // Bubbles in the group of one colour that the last one has joined.

    private TubaPlay(TubaPiece piece)
    {
        (_piece, _board, _ball, _spare, _shots) = (piece, piece.NewBoard<Bubble>(), piece.First, piece.Spare, []);
        foreach ((Cell cell, BallColors colour) in piece.Bubbles)
            _board[cell] = new Bubble(colour, cell.Row == 0);
        if (_board.FindLoose() is [var loose, ..])
            throw new InvalidOperationException($"{loose} hangs from nothing.");
    }

    private TubaPlay(TubaPlay before, int turn, (Cell Cell, bool IsTop) end, bool isSwapped)
    {
        _piece = before._piece;
        _board = _piece.NewBoard<Bubble>();
        foreach (Cell cell in before._board.Cells)
            _board[cell] = before._board[cell];
        _board[end.Cell] = new Bubble(isSwapped ? before._spare : before._ball, end.IsTop);
        List<Cell> group = _board.GroupOf(end.Cell);
        _touched = group.Count;
        if (group.Count >= BubbleBoard<Bubble>.MinGroup)
        {
            _board.Remove(group);
            _board.Remove(_board.FindLoose());
        }

        _spare = isSwapped ? before._ball : before._spare;
        _ball = _piece.Order[before._next % _piece.Order.Length];
        _next = before._next + 1;
        string shot = turn.ToString(CultureInfo.InvariantCulture);
        _shots = isSwapped ? [.. before._shots, Swap, shot] : [.. before._shots, shot];
    }

    /// <summary>
    /// Finds a short solution by a beam search; null if it finds none with the number of bubbles that the player may shoot. Each shot is a text
    /// with the degrees by which the tuba leans to the left, such as "-20". If the player swaps the bubble first, <see cref="Swap"/> stands before it as a text
    /// of its own.
    /// </summary>
    public static string[]? Best(TubaPiece level)
    {
        List<TubaPlay> open = [new(level)];
        for (int shot = 0; shot < level.Balls; shot++)
        {
            var next = open.AsParallel().AsOrdered().SelectMany(play => play.Next()).ToList();
            if (next.Where(play => play._board.Count == 0).MinBy(play => play._shots.Sum(Oddness)) is { } won)
                return won._shots;
            open = [.. next.OrderBy(play => play._shots.Sum(Oddness)).DistinctBy(play => play.Position).OrderBy(play => play._board.Count).Take(BeamWidth)];
        }

        return null;
    }

    /// <summary>Plays a level like a careless player, who always takes the shot that bursts most bubbles, and aims badly.</summary>
    /// <param name="most">After so many shots, the player gives up.</param>
    /// <returns>How many shots the player needs; the same as <paramref name="most"/> if the player gives up.</returns>
    public static int Careless(TubaPiece level, Random random, int most)
    {
        var play = new TubaPlay(level);
        for (int shot = 1; shot < most; shot++)
        {
            TubaPlay good = play.Next().OrderBy(next => next._board.Count).ThenByDescending(next => next._touched).First();
            int turn = int.Parse(good._shots[^1], CultureInfo.InvariantCulture) + random.Next(-AimError, AimError + 1);
            play = new TubaPlay(play, turn, play.End(turn), good._shots is [.., Swap, _]);
            if (play._board.Count == 0)
                return shot;
        }

        return most;
    }

    /// <summary>
    /// How unusual a shot is: the more the tuba leans, the more; a swap is the most unusual. Of equally short solutions, the one with the most usual shots is
    /// taken, since the game shows it to players.
    /// </summary>
    /// <param name="shot">One of the texts that <see cref="Best"/> returns.</param>
    private static int Oddness(string shot) => shot == Swap ? 2 * MaxLean : Math.Abs(int.Parse(shot, CultureInfo.InvariantCulture));

    private string Position => $"{_ball}{_spare}" + string.Join(',', _board.Cells
        .OrderBy(cell => cell.Row).ThenBy(cell => cell.Column)
        .Select(cell => $"{cell.Column}/{cell.Row}{_board[cell].Color}"));

    /// <summary>Returns the positions after each possible shot, with and without first swapping the tuba's bubble for the spare one.</summary>
    private IEnumerable<TubaPlay> Next() =>
        from aim in Shots()
        from swaps in Enumerable.Range(0, 2)
        select new TubaPlay(this, aim.Turn, aim.End, swaps == 1);

    /// <summary>
    /// Returns one shot for each place that a bubble can reach, even if the player aims a little badly: the middle of all angles that lead there, in degrees by
    /// which the tuba leans to the left.
    /// </summary>
    /// <returns>Degrees by which the tuba leans to the left, and the cell. IsTop: the bubble touches the ceiling there.</returns>
    private IEnumerable<(int Turn, (Cell Cell, bool IsTop) End)> Shots()
    {
        (Cell, bool)[] ends = [.. Enumerable.Range(-MaxLean, (2 * MaxLean) + 1).Select(End)];
        for (int from = 0, to; from < ends.Length; from = to)
        {
            for (to = from; to < ends.Length && ends[to] == ends[from];)
                to++;
            if (to - from > 2 * Clearance)
                yield return (((from + to - 1) / 2) - MaxLean, ends[from]);
        }
    }

    /// <summary>Returns in which cell a bubble comes to rest that is shot at an angle, and whether it touches the ceiling there.</summary>
    /// <param name="turn">Degrees by which the tuba leans to the left.</param>
    private (Cell Cell, bool IsTop) End(int turn)
    {
        var flight = new BubbleFlight(TubaPiece.TubaPosition, turn);
        while (!flight.Move(1, _board))
        {
        }

        return (_board.FreeCellAt(flight.Place), flight.HasHitCeiling);
    }

    private readonly record struct Bubble(BallColors Color, bool isTopConnected) : IBubble;
}
