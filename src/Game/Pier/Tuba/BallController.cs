using Engine;

namespace Quor_Common.Quor_Extra_9;

/// <summary>Carries a bubble from the tuba to where it sticks.</summary>
public sealed class BallController : Component
{
    public float moveSpeed = 10;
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
        ball.isTopConnected = _flight.HasMetTop;
        Cell cell = game.Bubbles.FreeCellAt(_flight.Place);
        game.Bubbles[cell] = ball;
        ball.Stick(game.Bubbles.Grid.CentreOf(cell));
        game.CheckBall(ball, cell);
    }
}
