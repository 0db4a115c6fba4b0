using System.Numerics;
using Quor_Common.Quor_Level_725;

namespace Game.Tests.Levels.Level725;

public sealed class BasketTests : IDisposable
{
    private readonly Market _game = new();
    private readonly RotationAngle_725 _wires;

    public BasketTests()
    {
        _game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(2);
        Look();
        _game.Player.Drag("weight", "Counterweight");
        _game.Player.Wait(2);
        _wires = _game.Find<RotationAngle_725>();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("reset")]
    [InlineData("close")]
    public void The_baskets_can_be_sorted_whatever_was_tried_before(string interruption)
    {
        if (interruption != "")
        {
            _game.Player.Tap("Pulleys/Rose");
            _game.Player.Wait(0.2f); // Two are on their way.
        }

        if (interruption == "reset")
            _wires.SolvingManager.SolvingReset();
        if (interruption == "close")
        {
            _game.Level.ZoomShotManager!.CloseAllZoomShots(false);
            _game.Player.Wait(1);
            Look();
        }

        _game.Player.Wait(2);
        Assert.Equal(_wires.ChildAdd, _wires.Movableobjects.Select(static place => place.Children.Single()));
        foreach (string pulley in "Sea Rose Amber Leaf Rose Coral".Split(' '))
        {
            Assert.False(_wires.IsSolved);
            _game.Player.Tap($"Pulleys/{pulley}");
            _game.Player.Wait(1);
        }

        AssertSorted();
    }

    [Fact]
    public void A_skip_in_mid_travel_sorts_them()
    {
        _game.Player.Tap("Pulleys/Coral");
        _game.Player.Wait(0.2f);
        _wires.SolvingManager.SolvingSkip();
        _game.Player.Wait(1);
        AssertSorted();
    }

    private void Look()
    {
        _game.Level.ChangeToBG(2);
        _game.Level.ZoomShotManager!.OpenNewZoomShot(10, false);
        _game.Player.Wait(1);
    }

    private void AssertSorted()
    {
        Assert.True(_wires.IsSolved);
        Assert.True(_wires.Isallinthechild());
        Assert.All(_wires.ChildObjects, static basket => Assert.Equal(Vector2.Zero, basket.Position));
        Assert.False(_game.Level.FullScreenCanvas!.IsOn);
    }
}
