// What the player's finger does to the stones. A stone slides when it is dragged over a gap beside it, or given a short push towards one. A ringed stone
// turns when it is tapped. One move ends before the next begins.
using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

public sealed partial class GameManager
{
    public const int NO_MOVE = 0, MOV_RIGHT = 1, MOV_LEFT = 2, MOV_UP = 3, MOV_DOWN = 4, ROTATE = 5; // Values of boardState.

    private const float MaxYield = 0.12f; // How far a held stone follows the finger before it slides, in cells.
    private const float MinPush = 0.2f; // In cells. A finger that moves less is a tap.

    private static readonly (Stone Side, int State)[] _directions =
        [(P11.Stone.East, MOV_RIGHT), (P11.Stone.West, MOV_LEFT), (P11.Stone.North, MOV_UP), (P11.Stone.South, MOV_DOWN)];

    public int boardState; // What moves at present: one of the constants above.
    public Tile? targetTile; // The stone that the player holds; null if there is none.
    public bool startSwipe; // Whether the held stone was dragged or pushed. Then it doesn't turn when the finger lifts.

    private int _heldCell; // The cell of the stone that is held.
    private Vector2 _targetPosition; // Where the sliding stone goes.

    /// <summary>Moves the stone that slides, and finishes the move when a stone has turned. Called each frame.</summary>
    public void UpdateLevel()
    {
        if (boardState is >= MOV_RIGHT and <= MOV_DOWN)
            MoveTile(_tiles[_heldCell]!);
        else if (boardState == ROTATE && !Array.Exists(_tiles, tile => tile is { rotating: true }))
            FinishMove();
    }

    /// <summary>Begins a touch on a stone of Urchin Home. Does nothing while a stone slides, or once the road is complete.</summary>
    public void Hold(Tile stone)
    {
        if (boardState is not (NO_MOVE or ROTATE) || isWin)
            return; // While a stone turns, the next touch can already begin.
        targetTile = stone;
        startSwipe = false;
        _heldCell = Array.IndexOf(_tiles, stone);
    }

    /// <summary>Lets the stone that the player drags slide if the finger is over a gap beside it. Until then, the stone follows the finger a little.</summary>
    public void CheckClickPosition(Finger finger)
    {
        if (boardState != NO_MOVE || targetTile is not { } stone)
            return;
        Vector2 place = Node.FromScreenToLocal(finger.Position);
        int? cell = CellAt(place);
        if (cell == null || cell == _heldCell)
        {
            FollowFinger(stone, place);
            return;
        }

        bool isFirst = !startSwipe;
        startSwipe = true;
        foreach ((Stone side, int state) in _directions)
        {
            if (_rules.Beside(_heldCell, side) != cell || _board[cell.Value] != (char)P11.Stone.Gap)
                continue;
            if (!stone.isFixed)
                Slide(stone, side, state);
            else if (isFirst)
                Refuse(stone);
            return;
        }
    }

    /// <summary>Moves a sliding stone on by one frame. When it has reached the gap, ends the player's move.</summary>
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

    /// <summary>Lets the player make the next move, and looks whether the road is complete. Called when a stone has finished sliding or turning.</summary>
    public void FinishMove()
    {
        boardState = NO_MOVE;
        CheckPathCompleted();
    }

    /// <summary>Ends a touch on a stone. The stone slides if it was pushed, and turns if it was tapped and is one that can turn.</summary>
    public void LetGo(Finger finger)
    {
        bool isLifted = App.Pointer.WasReleased; // False if the touch has ended because another window has opened. Then the stone stays as it is.
        if (isLifted)
        {
            CheckClickPosition(finger); // A fast finger may have reached the gap only now.
            CheckPush(finger);
        }

        if (targetTile is { } stone && boardState == NO_MOVE)
        {
            stone.Node.MoveTo(PlaceOf(_heldCell), 0.1f);
            if (isLifted && stone.isRotatable && !startSwipe && CellAt(Node.FromScreenToLocal(finger.Position)) == _heldCell)
            {
                stone.BeginRotation();
                _board = UrchinRules.Turn(_board, _heldCell);
                boardState = ROTATE;
                manager?.PlayTurn();
            }
        }

        targetTile = null;
        startSwipe = false;
    }

    /// <summary>Returns the places in the world to which a stone can slide now: the gaps beside it, and those behind them in a straight line.</summary>
    internal IEnumerable<Vector2> ReachablePlacesOf(Tile stone)
    {
        int from = Array.IndexOf(_tiles, stone);
        if (from < 0 || isWin)
            yield break;
        foreach ((Stone side, _) in _directions)
        {
            if (!_rules.CanSlide(_board, from, side))
                continue;
            for (int cell = _rules.Beside(from, side); cell >= 0 && _board[cell] == (char)P11.Stone.Gap; cell = _rules.Beside(cell, side))
                yield return Node.ToWorld(PlaceOf(cell));
        }
    }

    /// <summary>Lets the held stone slide if the finger has pushed it towards a gap without reaching that.</summary>
    private void CheckPush(Finger finger)
    {
        if (boardState != NO_MOVE || startSwipe || targetTile is not { isFixed: false } stone)
            return;
        Vector2 push = (Node.FromScreenToLocal(finger.Position) - Node.FromScreenToLocal(finger.Start)) / _cell;
        if (push.Length() < MinPush)
            return;
        startSwipe = true;
        int way = Math.Abs(push.X) > Math.Abs(push.Y) ? (push.X > 0 ? 0 : 1) : (push.Y > 0 ? 2 : 3);
        (Stone side, int state) = _directions[way];
        if (_rules.CanSlide(_board, _heldCell, side))
            Slide(stone, side, state);
    }

    /// <summary>Begins to slide the held stone into the gap beside it.</summary>
    /// <param name="side">The side on which the gap lies, such as <see cref="P11.Stone.West"/>.</param>
    /// <param name="state">The value of <see cref="boardState"/> for this side, such as <see cref="MOV_LEFT"/>.</param>
    private void Slide(Tile stone, Stone side, int state)
    {
        boardState = state;
        int to = _rules.Beside(_heldCell, side);
        _board = _rules.Slide(_board, _heldCell, side);
        (_tiles[to], _tiles[_heldCell]) = (stone, null);
        _heldCell = to;
        _targetPosition = PlaceOf(_heldCell);
        manager?.PlaySlide();
    }

    /// <summary>Lets a stone that can't slide shrink for a moment, with the sound of a slide. Called when the player drags it to a gap beside it.</summary>
    private void Refuse(Tile stone)
    {
        stone.Node.Find<TouchFeedback>()?.ShowRefused();
        manager?.PlaySlide();
    }

    /// <summary>Moves a held stone a little towards the finger, but only in directions in which it can slide. So the player feels where it can go.</summary>
    /// <param name="finger">Where the finger is, within the board.</param>
    private void FollowFinger(Tile stone, Vector2 finger)
    {
        Vector2 home = PlaceOf(_heldCell);
        Vector2 pull = Vector2.Zero;
        foreach ((Stone side, _) in _directions)
        {
            if (!_rules.CanSlide(_board, _heldCell, side))
                continue;
            Vector2 way = PlaceOf(_rules.Beside(_heldCell, side)) - home;
            float part = Vector2.Dot(finger - home, way) / way.LengthSquared();
            if (part > 0)
                pull += way * Math.Min(part * 0.4f, MaxYield);
        }

        stone.Node.Position = home + pull;
    }

    /// <summary>Returns the index of the cell at a place; null outside the board.</summary>
    /// <param name="place">Within the board's object, in units.</param>
    private int? CellAt(Vector2 place)
    {
        float column = (place.X / _cell) + (_rules.Columns / 2f), row = (_rules.Rows / 2f) - (place.Y / _cell);
        return column >= 0 && column < _rules.Columns && row >= 0 && row < _rules.Rows ? ((int)row * _rules.Columns) + (int)column : null;
    }
}
