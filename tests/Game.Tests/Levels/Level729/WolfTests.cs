namespace Game.Tests.Levels.Level729;

public sealed class WolfTests : IDisposable
{
    private const int Link = 15, Wolf = 8, Hoist = 16;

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

    /// <summary>It once lay itself over the second wheel, and was gone from the tray.</summary>
    [Fact]
    public void The_chain_of_an_older_game_lies_on_its_wheels()
    {
        _game.Level.AnimationManager!.PlayAnimation(Hoist, 0);
        _game.Level.AnimationManager.PlayAnimation(Hoist, 1);
        _game.Level.AddCustomStringToSaveData("polystar1_1");
        _game.Level.AddCustomStringToSaveData("polystar2_1");
        _game.Restart();
        _game.Player.Wait(2);
        Assert.True(_game.Player.Find("Z24/Runs")!.IsOn);
        Assert.True(_game.Player.Find("Z24/Crank")!.IsOn);
    }

    private bool IsWolf => _game.Player.Find("ToWolf")!.IsOn && _game.Level.AnimationManager!.FindAnimationTypes(Wolf, 0)!.CanClick;

    private void Hook(int half)
    {
        _game.Look(half);
        _game.Player.Drag("link", $"Z{half}/Ring");
        _game.Player.Wait(4);
    }
}
