using System.Numerics;
using Engine;

namespace Quor.Common.Quor_Level_720;

/// <summary>A turntable in the lid of the jewel case. Pearls at its rim go round with it.</summary>
public sealed class Pieces : Component, IPointerPress
{
    private const float Reach = 1.7f; // The side of the square in which it feels for pearls.
    private const float QuarterTurn = 90;
    private const float TurnSeconds = 1;

    public Manager manager = null!;

    public void OnPointerPress(Finger finger)
    {
        if (!manager.canPlay)
            return;
        SetParent();
        manager.RotateSmoothly(QuarterTurn, Node, TurnSeconds);
    }

    /// <summary>Takes the pearls within reach; they stay with it until another turntable takes them.</summary>
    public void SetParent()
    {
        foreach (Collider pearl in App.Physics.AllInBox(Node.WorldPosition, new Vector2(Reach), layers: manager.Wlayer))
            pearl.Node.SetParent(Node);
    }
}
