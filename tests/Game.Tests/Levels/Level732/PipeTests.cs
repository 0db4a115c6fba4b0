namespace Game.Tests.Levels.Level732;

/// <summary>Two snakes close the leaks of the speaking pipe.</summary>
public sealed class PipeTests : IDisposable
{
    private const int Fork = 15, Joints = 19, Tremble = 2;
    private const int GreenSnake = 16, RedSnake = 30;

    private readonly BargeGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("snake-red", "snake-green")]
    [InlineData("snake-green", "snake-red")]
    public void The_pipe_is_closed_by_two_snakes_in_either_order_with_restarts_in_between(string first, string second)
    {
        _game.AddToTray(GreenSnake);
        _game.AddToTray(RedSnake);
        AttachSnake(first);
        Assert.False(IsClosed);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.False(IsClosed);
        AttachSnake(second);
        Assert.True(IsClosed);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.True(IsClosed);
    }

    private bool IsClosed => _game.Level.AnimationManager!.FindAnimationTypes(Joints, Tremble)!.IsDone && !_game.Player.Find("Breath")!.IsOn;

    /// <summary>Puts a snake round its end of the pipe.</summary>
    private void AttachSnake(string snake)
    {
        _game.OpenCloseUp(Fork);
        _game.Player.Drag(snake, snake == "snake-red" ? "LeftPipe" : "RightPipe");
        _game.Player.Wait(4);
    }
}
