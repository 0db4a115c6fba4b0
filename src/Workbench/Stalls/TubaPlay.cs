using System.Globalization;
using Quor_Common.Quor_Extra_4;
using Quor_Common.Quor_Extra_9;

namespace Workbench.Stalls;

/// <summary>A piece for tuba in the middle of being played, by the game's own rules.</summary>
internal sealed class TubaPlay
{
    public const string Swap = "s";

    private const int Leaning = 58; // Degrees; the tuba can lean a little further.
    private const int Breadth = 120; // So many positions are followed at once.
    private const int Clearance = 1; // Degrees that a good shot may miss by.
    private const int Slip = 2; // Degrees, of careless hands.

    private readonly TubaPiece _piece;
    private readonly BubbleBoard<Bubble> _board;
    private readonly BallColors _ball, _spare;
    private readonly int _next;
    private readonly string[] _shots;
    private readonly int _touched; // Bubbles of its own colour that the last one joined.

    private TubaPlay(TubaPiece piece)
    {
        (_piece, _board, _ball, _spare, _shots) = (piece, piece.NewBoard<Bubble>(), piece.First, piece.Spare, []);
        foreach ((Cell cell, BallColors colour) in piece.Bubbles)
            _board[cell] = new Bubble(colour, cell.Row == 0);
        if (_board.Loose() is [var loose, ..])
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
        if (group.Count >= BubbleBoard<Bubble>.Enough)
        {
            _board.Take(group);
            _board.Take(_board.Loose());
        }

        _spare = isSwapped ? before._ball : before._spare;
        _ball = _piece.Order[before._next % _piece.Order.Length];
        _next = before._next + 1;
        string shot = turn.ToString(CultureInfo.InvariantCulture);
        _shots = isSwapped ? [.. before._shots, Swap, shot] : [.. before._shots, shot];
    }

    /// <summary>The shortest way that looking at the most promising positions finds: how far the tuba leans to the left for each shot.</summary>
    public static string[]? Best(TubaPiece piece)
    {
        List<TubaPlay> open = [new(piece)];
        for (int shot = 0; shot < piece.Balls; shot++)
        {
            var next = open.AsParallel().AsOrdered().SelectMany(play => play.Next()).ToList();
            if (next.Where(play => play._board.Count == 0).MinBy(play => play._shots.Sum(Oddness)) is { } won)
                return won._shots;
            open = [.. next.OrderBy(play => play._shots.Sum(Oddness)).DistinctBy(play => play.Position).OrderBy(play => play._board.Count).Take(Breadth)];
        }

        return null;
    }

    /// <summary>Sees what bursts most, never looks further, and aims badly.</summary>
    /// <returns>How many shots that takes.</returns>
    public static int Careless(TubaPiece piece, Random chance, int most)
    {
        var play = new TubaPlay(piece);
        for (int shot = 1; shot < most; shot++)
        {
            TubaPlay good = play.Next().OrderBy(next => next._board.Count).ThenByDescending(next => next._touched).First();
            int turn = int.Parse(good._shots[^1], CultureInfo.InvariantCulture) + chance.Next(-Slip, Slip + 1);
            play = new TubaPlay(play, turn, play.End(turn), good._shots is [.., Swap, _]);
            if (play._board.Count == 0)
                return shot;
        }

        return most;
    }

    /// <summary>Of several ways, the glove shows the one that a player would think of too.</summary>
    private static int Oddness(string shot) => shot == Swap ? 2 * Leaning : Math.Abs(int.Parse(shot, CultureInfo.InvariantCulture));

    private string Position => $"{_ball}{_spare}{string.Join(',', _board.Cells.OrderBy(cell => cell.Row).ThenBy(cell => cell.Column).Select(cell => $"{cell.Column}/{cell.Row}{_board[cell].Color}"))}";

    private IEnumerable<TubaPlay> Next() =>
        from aim in Shots()
        from swaps in Enumerable.Range(0, 2)
        select new TubaPlay(this, aim.Turn, aim.End, swaps == 1);

    /// <summary>For each place that can be hit well, the middle of all shots that hit it.</summary>
    private IEnumerable<(int Turn, (Cell Cell, bool IsTop) End)> Shots()
    {
        (Cell, bool)[] ends = [.. Enumerable.Range(-Leaning, (2 * Leaning) + 1).Select(End)];
        for (int from = 0, to; from < ends.Length; from = to)
        {
            for (to = from; to < ends.Length && ends[to] == ends[from];)
                to++;
            if (to - from > 2 * Clearance)
                yield return (((from + to - 1) / 2) - Leaning, ends[from]);
        }
    }

    private (Cell Cell, bool IsTop) End(int turn)
    {
        var flight = new BubbleFlight(TubaPiece.Tuba, turn);
        while (!flight.Move(1, _board))
        {
        }

        return (_board.FreeCellAt(flight.Place), flight.HasMetTop);
    }

    private readonly record struct Bubble(BallColors Color, bool isTopConnected) : IBubble;
}
