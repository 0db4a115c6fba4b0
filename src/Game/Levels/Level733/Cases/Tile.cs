using System.Numerics;
using Engine;
using Quor_Common;

namespace Tarnholt.level18;

/// <summary>
/// A piece of the puzzle of the scenery cases: a case that covers two places. Arrows round the case show in which directions it can go, and a tap on an arrow
/// pushes it there.
/// </summary>
public sealed class Tile : PushedPiece, IDraggedPiece
{
    private const float Reach = 2; // How far a neighbouring place may be away, in units.
    private const float ArrowRadius = 0.3f; // Smaller than an arrow's distance from the case, so that a tap on the case itself pushes nothing.

    /// <summary>Tag of everything that blocks a place on the deck: the cases and the ship's mast.</summary>
    private const string Obstacle = "Player";

    public WyxLevel18Manager manager = null!;

    /// <summary>The two places of the deck that this puzzle piece covers now.</summary>
    public Node[] holdingPoints = [];

    // The case is where it belongs when holdingPoints[placementIndex], one of the two places that it covers, is in ansPoints.
    public Node[] ansPoints = [];
    public int placementIndex;

    /// <summary>Object at the point where this puzzle piece's middle lies in the solved puzzle.</summary>
    public Node skipPoint = null!;

    /// <summary>Light that is shown while this puzzle piece is where it belongs.</summary>
    public Node? Glow;

    /// <summary>Arrows round this puzzle piece that show in which of eight directions it can go now: first to the right, then anticlockwise.</summary>
    public Node[] Arrows = [];

    private Node[] _startHoldingPoints = [];
    private Vector2 _startPos;

    /// <summary>Whether this puzzle piece is where it belongs.</summary>
    public bool IsPlaced { get; private set; }

    public override bool IsTouchable => manager.CanPlay;

    /// <summary>Whether the player can push this puzzle piece now. False while a piece moves, so that a tap on an arrow doesn't also select the piece.</summary>
    public bool CanMove => IsTouchable;

    protected override LevelPuzzle Puzzle => manager;
    protected override float PlaceDistance => 1.3f;
    protected override float ShortestSwipe => 30 / Screen.CanvasPerUnit;

    /// <summary>Puts this puzzle piece back to where it was in the beginning, at once.</summary>
    public void Restart()
    {
        holdingPoints = [.. _startHoldingPoints];
        Node.Position = _startPos;
        IsPlaced = false;
        Glow?.Hide();
    }

    /// <summary>Shows this puzzle piece where it belongs, at once. Only for the solved puzzle, because <see cref="holdingPoints"/> stays as it is.</summary>
    public void Skip()
    {
        Node.WorldPosition = skipPoint.WorldPosition;
        Glow?.Show();
    }

    /// <summary>Sets <see cref="IsPlaced"/>, and lets this puzzle piece shine if it is where it belongs. Called when it has moved.</summary>
    public void IsPlacedFunc()
    {
        IsPlaced = ansPoints.Contains(holdingPoints[placementIndex]);
        Glow?.IsOn = IsPlaced;
    }

    /// <summary>Shows the arrows for all directions in which this puzzle piece can go now.</summary>
    /// <param name="isTouchable">False hides all arrows, because the player can't push the piece now.</param>
    public void ShowWays(bool isTouchable)
    {
        for (int i = 0; i < Arrows.Length; i++)
            Arrows[i].IsOn = isTouchable && PlacesOn(DirectionOfArrow(i)) != null;
    }

    protected override void Created()
    {
        _startPos = Node.Position;
        _startHoldingPoints = [.. holdingPoints];
    }

    /// <summary>Pushes this puzzle piece to where the tapped arrow points.</summary>
    protected override void Tap(Vector2 point)
    {
        if (Array.FindIndex(Arrows, arrow => arrow.IsOn && Vector2.Distance(arrow.WorldPosition, point) < ArrowRadius) is >= 0 and var tapped)
            Push(DirectionOfArrow(tapped));
    }

    /// <summary>Returns one of eight directions. Movements within 30° of an axis count as going along it, all others as diagonal.</summary>
    protected override Vector2 DirectionOf(Vector2 movement)
    {
        Vector2 unit = Vector2.Normalize(movement);
        return new Vector2(MathF.Round(unit.X), MathF.Round(unit.Y));
    }

    protected override bool TryMove(Vector2 direction)
    {
        if (PlacesOn(direction) is not [var first, var second] places)
            return false;
        holdingPoints = places;
        manager.Glide(this, (first.WorldPosition + second.WorldPosition) / 2);
        return true;
    }

    /// <summary>Returns the direction in which an arrow points. X and Y are -1, 0 or 1.</summary>
    /// <param name="index">The arrow's index in <see cref="Arrows"/>.</param>
    private Vector2 DirectionOfArrow(int index)
    {
        (float y, float x) = MathF.SinCos(index * MathF.Tau / Arrows.Length);
        return new Vector2(MathF.Round(x), MathF.Round(y));
    }

    /// <summary>Pushes this puzzle piece by one place, if it can go there. If a piece is still moving, that is done afterwards.</summary>
    /// <param name="direction">X and Y are -1, 0 or 1; 1 is to the right or up.</param>
    private void Push(Vector2 direction)
    {
        if (manager.AcceptsTouch(() => Push(direction)))
            TryMove(direction);
    }

    /// <summary>Returns the two places that this puzzle piece would cover if it were pushed in this direction. Null if it can't go there.</summary>
    /// <param name="direction">X and Y are -1, 0 or 1; 1 is to the right or up.</param>
    private Node[]? PlacesOn(Vector2 direction)
    {
        Node[] places = [.. holdingPoints.Select(place => Next(place, direction)).OfType<Node>().Where(static place => place.Tag != Obstacle)];
        return places.Length == holdingPoints.Length ? places : null;
    }

    /// <summary>
    /// Returns what comes first in this direction from one of this puzzle piece's two places: a free place, another piece or the mast. Null at the edge of the
    /// deck.
    /// </summary>
    private Node? Next(Node place, Vector2 direction) => App.Physics.AllOnRay(place.WorldPosition, direction, Reach, manager.TileMask)
        .Where(static hit => hit.Distance > 0).Select(static hit => hit.Collider.Node).FirstOrDefault();
}
