using System.Numerics;
using Engine;
using Quor_Common;

namespace Tarnholt.level18;

/// <summary>A case. A swipe pushes it one place on, if both places before it are free; lit arrows on it show where they are.</summary>
public sealed class Tile : Component, IPointerPress, IPointerRelease, ITouchable, IDraggedPiece
{
    private const float Reach = 2;
    private const float ShortestSwipe = 30 / Screen.CanvasPerUnit;

    /// <summary>Marks what stands in the way.</summary>
    private const string Obstacle = "Player";

    public WyxLevel18Manager manager = null!;

    /// <summary>The two places that it covers.</summary>
    public Node[] holdingPoints = [];

    /// <summary>It is placed when the covered place with the number <see cref="placementIndex"/> is one of these.</summary>
    public Node[] ansPoints = [];
    public int placementIndex;

    /// <summary>Where it belongs.</summary>
    public Node skipPoint = null!;

    /// <summary>Shines round it while it is placed.</summary>
    public Node? Glow;

    /// <summary>An arrow for each of eight ways, from the right anticlockwise.</summary>
    public Node[] Arrows = [];

    private Node[] _startHoldingPoints = [];
    private Vector2 _startPos;
    private Vector2? _press;

    public bool IsPlaced { get; private set; }

    public bool IsTouchable => manager.CanPlay;

    public void OnPointerPress(Finger finger) => _press = IsTouchable ? finger.Position : null;

    public void OnPointerRelease(Finger finger)
    {
        if (_press is { } press && IsTouchable && finger.Position - press is var swipe && swipe.Length() >= ShortestSwipe)
            Push(DirectionOf(swipe));
        _press = null;
    }

    public void Restart()
    {
        holdingPoints = [.. _startHoldingPoints];
        Node.Position = _startPos;
        IsPlaced = false;
        Glow?.Hide();
    }

    public void Skip()
    {
        Node.WorldPosition = skipPoint.WorldPosition;
        Glow?.Show();
    }

    public void IsPlacedFunc()
    {
        IsPlaced = ansPoints.Contains(holdingPoints[placementIndex]);
        Glow?.IsOn = IsPlaced;
    }

    public void ShowWays(bool isTouchable)
    {
        for (int i = 0; i < Arrows.Length; i++)
        {
            (float y, float x) = MathF.SinCos(i * MathF.Tau / Arrows.Length);
            Arrows[i].IsOn = isTouchable && PlacesOn(new Vector2(MathF.Round(x), MathF.Round(y))) != null;
        }
    }

    protected override void Created()
    {
        _startPos = Node.Position;
        _startHoldingPoints = [.. holdingPoints];
    }

    /// <summary>One of eight: along an axis within 30 degrees of it, otherwise cornerwise.</summary>
    private static Vector2 DirectionOf(Vector2 swipe)
    {
        Vector2 unit = Vector2.Normalize(swipe);
        return new Vector2(MathF.Round(unit.X), MathF.Round(unit.Y));
    }

    private void Push(Vector2 direction)
    {
        if (PlacesOn(direction) is not [var first, var second] places)
            return;
        holdingPoints = places;
        manager.Glide(this, (first.WorldPosition + second.WorldPosition) / 2);
    }

    /// <summary>The two places that it would cover next, if they are free.</summary>
    private Node[]? PlacesOn(Vector2 direction)
    {
        Node[] places = [.. holdingPoints.Select(place => Next(place, direction)).OfType<Node>().Where(static place => place.Tag != Obstacle)];
        return places.Length == holdingPoints.Length ? places : null;
    }

    /// <summary>What comes first on that side: a place, or what stands on it.</summary>
    private Node? Next(Node place, Vector2 direction) => App.Physics.AllOnRay(place.WorldPosition, direction, Reach, manager.TileMask)
        .Where(static hit => hit.Distance > 0).Select(static hit => hit.Collider.Node).FirstOrDefault(); // The ray starts in this case itself.
}
