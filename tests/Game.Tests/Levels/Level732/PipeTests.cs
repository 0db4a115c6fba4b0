namespace Game.Tests.Levels.Level732;

public sealed class PipeTests : IDisposable
{
    private const int Fork = 15, Joints = 19, Tremble = 2;
    private const int GreenSnake = 16, RedSnake = 30;

    private readonly Barge _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("snake-red", "snake-green")]
    [InlineData("snake-green", "snake-red")]
    public void Two_snakes_close_it_in_either_order_with_a_return_between(string first, string second)
    {
        _game.Give(GreenSnake);
        _game.Give(RedSnake);
        Coil(first);
        Assert.False(IsClosed);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.False(IsClosed);
        Coil(second);
        Assert.True(IsClosed);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.True(IsClosed);
    }

    private bool IsClosed => _game.Level.AnimationManager!.FindAnimationTypes(Joints, Tremble)!.IsDone && !_game.Player.Find("Breath")!.IsOn;

    private void Coil(string snake)
    {
        _game.Look(Fork);
        _game.Player.Drag(snake, snake == "snake-red" ? "LeftPipe" : "RightPipe");
        _game.Player.Wait(4);
    }
}
