using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>A place in which one bubble waits: the bell of the tuba, or the dish with the spare bubble.</summary>
public sealed class BallHolder : Component
{
    /// <summary>Whether the bubble in the tuba can be shot, or swapped for the spare one. Always false for the dish in which the spare one lies.</summary>
    public bool isballSpawned;

    /// <summary>The bubble that waits here; null if there is none.</summary>
    public BallColor? Ball { get; private set; }

    /// <summary>Puts a bubble here. Null leaves the place empty. The one before must have been taken away.</summary>
    public void Put(BallColor? ball)
    {
        Ball = ball;
        if (ball == null)
            return;
        ball.Node.SetParent(Node, keepWorldPlace: false);
        ball.Node.Position = Vector2.Zero;
        ball.Node.Scale = new Vector2(0.3f);
        ball.Node.ScaleTo(1, 0.2f, Ease.OutBack); // The player blows it from the tuba.
    }

    /// <summary>Returns the bubble and leaves the place empty. Null if there is none.</summary>
    public BallColor? Take()
    {
        BallColor? ball = Ball;
        Ball = null;
        return ball;
    }
}
