namespace Game.Tests.Levels.Level729;

public sealed class WolfTests : IDisposable
{
    private const int Link = 15, Wolf = 8;

    private readonly Fort _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(6, 7)]
    [InlineData(7, 6)]
    public void The_halves_make_a_wolf_in_either_order_with_a_return_between(int first, int second)
    {
        _game.Give(Link);
        _game.Give(Link, 1);
        Hook(first);
        Assert.False(IsWolf);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.False(IsWolf);
        Hook(second);
        Assert.True(IsWolf);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.True(IsWolf);
    }

    private bool IsWolf => _game.Player.Find("ToWolf")!.IsOn && _game.Level.AnimationManager!.FindAnimationTypes(Wolf, 0)!.CanClick;

    private void Hook(int half)
    {
        _game.Look(half);
        _game.Player.Drag("link", $"Z{half}/Ring");
        _game.Player.Wait(4);
    }
}
