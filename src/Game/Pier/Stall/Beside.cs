using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>What lies over or under an upright game moves beside it when the window is wide.</summary>
public sealed class Beside : Component
{
    public Vector2 Place;
    public Vector2 Scale = Vector2.One;

    private bool _isBeside;

    protected override void Enabled() => Move();

    protected override void EachFrame() => Move();

    private void Move()
    {
        if (App.Screen.HasSides == _isBeside)
            return;
        _isBeside = !_isBeside;
        (Place, Node.Position) = (Node.Position, Place);
        (Scale, Node.Scale) = (Node.Scale, Scale);
    }
}
