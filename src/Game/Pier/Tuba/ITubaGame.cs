using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>A game in which the player shoots bubbles from the tuba. It owns the board, and decides what a shot leads to.</summary>
public interface ITubaGame
{
    /// <summary>Parent of the bubbles on the board.</summary>
    Node Node { get; }

    BubbleBoard<BallColor> Bubbles { get; }

    /// <summary>Called when the player has shot a bubble, which is flying now. A game with a limited number of shots counts it here.</summary>
    void Shoot(BallColor ball);

    /// <summary>Called when a flying bubble has stopped and sticks. It is in <see cref="Bubbles"/> already. The game works out what that leads to.</summary>
    void CheckBall(BallColor ball, Cell cell);
}
