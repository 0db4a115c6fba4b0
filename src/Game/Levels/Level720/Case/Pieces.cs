using System.Numerics;
using Engine;

namespace Quor.Common.Quor_Level_720;

/// <summary>A turntable in the puzzle of the pearls. A tap turns it by a quarter, anticlockwise, with the pearls around it.</summary>
public sealed class Pieces : Component, IPointerPress
{
    private const float PearlSquare = 1.7f; // Side of the square around the turntable's middle; pearls that touch the square are turned.
    private const float QuarterTurn = 90;
    private const float TurnSeconds = 1;

    public Manager manager = null!;

    public void OnPointerPress(Finger finger) => Turn();

    private void Turn()
    {
        if (!manager.AcceptsTouch(Turn))
            return;
        SetParent();
        manager.RotateSmoothly(QuarterTurn, Node, TurnSeconds);
    }

    /// <summary>
    /// Makes the pearls around this turntable its children, so that they turn with it. They stay that until another turntable takes them or the puzzle is
    /// reset.
    /// </summary>
    public void SetParent()
    {
        foreach (Collider pearl in App.Physics.AllInBox(Node.WorldPosition, new Vector2(PearlSquare), layers: manager.Wlayer))
            pearl.Node.SetParent(Node);
    }
}
