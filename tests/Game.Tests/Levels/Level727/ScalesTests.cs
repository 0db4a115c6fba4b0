namespace Game.Tests.Levels.Level727;

public sealed class ScalesTests : IDisposable
{
    private const int Scales = 6, Wool = 2;

    private readonly CustomsHouseGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("EmptyPan", false)]
    [InlineData("Z4/Heavy", true)]
    public void The_wool_lures_the_cat_only_if_it_is_dropped_on_the_pan_with_the_cat(string place, bool isLured)
    {
        _game.Level.ChangeToBG(1, false);
        _game.Level.InventoryObjectManager!.CollectInventoryObject(Wool);
        _game.Player.Wait(2);
        _game.Player.Tap("ToScales");
        _game.Player.Wait(1);
        _game.Player.Drag("wool", place);
        _game.Player.Wait(3);
        Assert.Equal(isLured, _game.Level.AnimationManager!.FindAnimationTypes(Scales, 0)!.IsDone);
    }
}
