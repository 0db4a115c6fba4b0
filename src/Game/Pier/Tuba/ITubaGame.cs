using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>The game that a tuba is played in: it owns the board, and decides what comes of a shot.</summary>
public interface ITubaGame
{
    /// <summary>The bubbles of the board lie in it.</summary>
    Node Node { get; }

    BubbleBoard<BallColor> Bubbles { get; }

    /// <summary>A bubble has left the tuba.</summary>
    void Shoot(BallColor ball);

    /// <summary>It sticks, and hangs on the board already.</summary>
    void CheckBall(BallColor ball, Cell cell);
}
