using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>A stone slides as soon as the finger that holds it is over a gap beside it, and may be led on from there. A short push does too, once it is let go. A tap turns a ringed one, and two taps slide any.</summary>
public sealed partial class GameManager
{
    public const int NO_MOVE = 0, MOV_RIGHT = 1, MOV_LEFT = 2, MOV_UP = 3, MOV_DOWN = 4, ROTATE = 5;

    private const float Give = 0.12f; // How far a held stone follows the finger before it slides, in cells.
    private const float Push = 0.2f; // From here on it is no tap, in cells.

    private static readonly (Stone Side, int State)[] _ways =
        [(P11.Stone.East, MOV_RIGHT), (P11.Stone.West, MOV_LEFT), (P11.Stone.North, MOV_UP), (P11.Stone.South, MOV_DOWN)];

    public int boardState;
    public Tile? targetTile;
    public bool startSwipe; // It was dragged over another cell, so it won't turn.

    private int _held; // The cell of the stone that is held.
    private Vector2 _targetPosition;

    public void UpdateLevel()
    {
        if (boardState is >= MOV_RIGHT and <= MOV_DOWN)
            MoveTile(_tiles[_held]!);
        else if (boardState == ROTATE && !Array.Exists(_tiles, tile => tile is { rotating: true }))
            FinishMove();
    }

    public void Hold(Tile stone)
    {
        if (boardState is not (NO_MOVE or ROTATE) || isWin)
            return; // While one turns, the next tap may already begin.
        targetTile = stone;
        startSwipe = false;
        _held = Array.IndexOf(_tiles, stone);
    }

    /// <summary>Sets the held stone going if the finger has led it to a gap.</summary>
    public void CheckClickPosition(Finger finger)
    {
        if (boardState != NO_MOVE || targetTile is not { } stone)
            return;
        Vector2 place = Node.FromWorld(Node.FromScreen(finger.Position));
        int? cell = CellAt(place);
        if (cell == null || cell == _held)
        {
            Yield(stone, place);
            return;
        }

        startSwipe = true;
        foreach ((Stone side, int state) in _ways)
        {
            if (_rules.Beside(_held, side) != cell || !_rules.CanSlide(_board, _held, side))
                continue;
            Slide(stone, side, state);
            return;
        }
    }

    public void MoveTile(Tile tile)
    {
        Vector2 way = _targetPosition - tile.Node.Position;
        float step = Tile.movSpeed * Time.Delta;
        if (way.Length() > step)
        {
            tile.Node.Position += Vector2.Normalize(way) * step;
            return;
        }

        tile.Node.Position = _targetPosition;
        FinishMove();
    }

    public void FinishMove()
    {
        boardState = NO_MOVE;
        CheckPathCompleted();
    }

    public void LetGo(Finger finger)
    {
        CheckClickPosition(finger); // A quick one was nowhere else before.
        CheckPush(finger);
        if (targetTile is { } stone && boardState == NO_MOVE)
        {
            stone.Node.MoveTo(PlaceOf(_held), 0.1f);
            if (stone.isRotatable && !startSwipe && CellAt(Node.FromWorld(Node.FromScreen(finger.Position))) == _held)
            {
                stone.BeginRotation();
                _board = UrchinRules.Turn(_board, _held);
                boardState = ROTATE;
                manager?.PlayTurn();
            }
        }

        targetTile = null;
        startSwipe = false;
    }

    /// <summary>The gaps into which a stone can slide now, in the world: those beside it, and on from there in a straight line.</summary>
    internal IEnumerable<Vector2> PlacesFor(Tile stone)
    {
        int from = Array.IndexOf(_tiles, stone);
        if (from < 0 || isWin)
            yield break;
        foreach ((Stone side, _) in _ways)
        {
            if (!_rules.CanSlide(_board, from, side))
                continue;
            for (int cell = _rules.Beside(from, side); cell >= 0 && _board[cell] == (char)P11.Stone.Gap; cell = _rules.Beside(cell, side))
                yield return Node.ToWorld(PlaceOf(cell));
        }
    }

    private void CheckPush(Finger finger)
    {
        if (boardState != NO_MOVE || startSwipe || targetTile is not { isFixed: false } stone)
            return;
        Vector2 push = (Node.FromWorld(Node.FromScreen(finger.Position)) - Node.FromWorld(Node.FromScreen(finger.Start))) / _cell;
        if (push.Length() < Push)
            return;
        startSwipe = true;
        int way = Math.Abs(push.X) > Math.Abs(push.Y) ? (push.X > 0 ? 0 : 1) : (push.Y > 0 ? 2 : 3);
        (Stone side, int state) = _ways[way];
        if (_rules.CanSlide(_board, _held, side))
            Slide(stone, side, state);
    }

    private void Slide(Tile stone, Stone side, int state)
    {
        boardState = state;
        int to = _rules.Beside(_held, side);
        _board = _rules.Slide(_board, _held, side);
        (_tiles[to], _tiles[_held]) = (stone, null);
        _held = to;
        _targetPosition = PlaceOf(_held);
        manager?.PlaySlide();
    }

    /// <summary>A held stone gives a little towards a gap, so that one feels where it can go.</summary>
    private void Yield(Tile stone, Vector2 finger)
    {
        Vector2 home = PlaceOf(_held);
        Vector2 pull = Vector2.Zero;
        foreach ((Stone side, _) in _ways)
        {
            if (!_rules.CanSlide(_board, _held, side))
                continue;
            Vector2 way = PlaceOf(_rules.Beside(_held, side)) - home;
            float part = Vector2.Dot(finger - home, way) / way.LengthSquared();
            if (part > 0)
                pull += way * Math.Min(part * 0.4f, Give);
        }

        stone.Node.Position = home + pull;
    }

    private int? CellAt(Vector2 place)
    {
        float column = (place.X / _cell) + (_rules.Columns / 2f), row = (_rules.Rows / 2f) - (place.Y / _cell);
        return column >= 0 && column < _rules.Columns && row >= 0 && row < _rules.Rows ? ((int)row * _rules.Columns) + (int)column : null;
    }
}
