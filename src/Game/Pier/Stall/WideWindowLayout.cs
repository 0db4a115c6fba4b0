using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>What lies over or under an upright game moves beside it when the window is wide.</summary>
public sealed class WideWindowLayout : Component
{
    /// <summary>In the wide window.</summary>
    public Vector2 Place;
    public Vector2 Scale = Vector2.One;

    /// <summary>Its place is counted from the window's left edge, or from the right one if it is negative.</summary>
    public bool FromEdge;

    private (Vector2 Place, Vector2 Scale)? _uprightLayout;

    protected override void Enabled() => UpdateLayout();

    protected override void EachFrame() => UpdateLayout();

    private void UpdateLayout()
    {
        if (App.Screen.HasSides)
        {
            _uprightLayout ??= (Node.Position, Node.Scale);
            Apply(FromEdge ? Place with { X = Place.X - (App.Screen.Size.X / Screen.CanvasPerUnit / 2 * MathF.Sign(Place.X)) } : Place, Scale);
        }
        else if (_uprightLayout is { } own)
        {
            _uprightLayout = null;
            Apply(own.Place, own.Scale);
        }
    }

    private void Apply(Vector2 place, Vector2 scale)
    {
        if (Node.Position != place)
            Node.Position = place;
        if (Node.Scale != scale)
            Node.Scale = scale;
    }
}
