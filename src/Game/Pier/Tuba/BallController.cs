using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>Moves a bubble from the tuba to where it sticks, and tells the game when it has arrived. Each bubble has this component.</summary>
public sealed class BallController : Component
{
    public float moveSpeed = 10; // Units per second.
    public CannonController? cannonController;

    private BubbleFlight _flight;
    private ITubaGame? _game;

    public bool IsFlying => _game != null;

    public void Fly(ITubaGame game, BubbleFlight flight)
    {
        (_game, _flight) = (game, flight);
        Node.SetParent(game.Node);
        Node.Get<BallColor>()!.Trail?.Node.Show();
    }

    /// <summary>Ends the flight of the bubble where it is, without telling the game.</summary>
    public void Stop() => _game = null;

    protected override void EachFrame()
    {
        if (cannonController is { canPlay: false } || _game is not { } game)
            return;
        bool hasStopped = _flight.Move(moveSpeed * Time.Delta, game.Bubbles);
        Node.WorldPosition = _flight.Place;
        if (hasStopped)
            Land(game);
    }

    private void Land(ITubaGame game)
    {
        Stop();
        BallColor ball = Node.Get<BallColor>()!;
        ball.isTopConnected = _flight.HasHitCeiling;
        Cell cell = game.Bubbles.FreeCellAt(_flight.Place);
        game.Bubbles[cell] = ball;
        ball.Stick(game.Bubbles.Grid.CentreOf(cell));
        game.CheckBall(ball, cell);
    }
}
