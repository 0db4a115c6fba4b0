using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>The tuba's bell, where the next bubble waits. It turns with the tuba.</summary>
public sealed class BallHolder : Component
{
    /// <summary>A bubble is ready: it may be fired, or changed for the spare one.</summary>
    public bool isballSpawned;

    public BallColor? Ball { get; private set; }

    public void Put(BallColor? ball)
    {
        Ball = ball;
        if (ball == null)
            return;
        ball.Node.SetParent(Node, keepWorldPlace: false);
        ball.Node.Position = Vector2.Zero;
        ball.Node.Scale = new Vector2(0.3f);
        ball.Node.ScaleTo(1, 0.2f, Ease.OutBack); // It is blown.
    }

    public BallColor? Take()
    {
        BallColor? ball = Ball;
        Ball = null;
        return ball;
    }
}
