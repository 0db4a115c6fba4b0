using System.Numerics;
using Engine;

namespace Tarnholt.level18;

/// <summary>A case. A swipe pushes it one place on, if both places before it are free.</summary>
public sealed class Tile : Component, IPointerPress, IPointerRelease, ITouchable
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
        if (Next(holdingPoints[0], direction) is not { Tag: not Obstacle } first || Next(holdingPoints[1], direction) is not { Tag: not Obstacle } second)
            return;
        holdingPoints = [first, second];
        manager.Glide(this, (first.WorldPosition + second.WorldPosition) / 2);
    }

    /// <summary>What comes first on that side: a place, or what stands on it.</summary>
    private Node? Next(Node place, Vector2 direction) => App.Physics.AllOnRay(place.WorldPosition, direction, Reach, manager.TileMask)
        .Where(static hit => hit.Distance > 0).Select(static hit => hit.Collider.Node).FirstOrDefault(); // The ray starts in this case itself.
}
