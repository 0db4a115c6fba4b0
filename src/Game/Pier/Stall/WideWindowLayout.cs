using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Gives an object another place and scale while an upright game is played in a window that is wider than high. By this, what lies above or below the game on
/// an upright screen moves beside it.
/// </summary>
public sealed class WideWindowLayout : Component
{
    public Vector2 Place; // In the wide window, from its middle.
    public Vector2 Scale = Vector2.One; // In the wide window.

    /// <summary>
    /// Whether the X of <see cref="Place"/> counts from the window's left edge or, if it is negative, from the right edge. Otherwise it counts from the middle.
    /// </summary>
    public bool FromEdge;

    private (Vector2 Place, Vector2 Scale)? _uprightLayout; // As the scene has it. Null while that is in use.

    protected override void Enabled() => UpdateLayout();

    protected override void EachFrame() => UpdateLayout();

    /// <summary>Changes the layout if the window has become wide or upright.</summary>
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
