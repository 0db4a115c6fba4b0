using System.Numerics;
using Quor_Common.Quor_Level_725;

namespace Game.Tests.Levels.Level725;

/// <summary>The puzzle with six baskets on five wires: a pulley swaps the two baskets at the ends of its wire, until each hangs at its own place.</summary>
public sealed class BasketTests : IDisposable
{
    private readonly MarketGame _game = new();
    private readonly RotationAngle_725 _wires;

    public BasketTests()
    {
        _game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(2);
        OpenCloseUp();
        _game.Player.Drag("weight", "Counterweight");
        _game.Player.Wait(2);
        _wires = _game.Find<RotationAngle_725>();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("reset")]
    [InlineData("close")]
    public void The_baskets_can_be_sorted_after_a_reset_or_leaving_during_a_swap(string interruption)
    {
        if (interruption != "")
        {
            _game.Player.Tap("Pulleys/Rose");
            _game.Player.Wait(0.2f); // Two baskets are moving.
        }

        if (interruption == "reset")
            _wires.SolvingManager.SolvingReset();
        if (interruption == "close")
        {
            _game.Level.ZoomShotManager!.CloseAllZoomShots(false);
            _game.Player.Wait(1);
            OpenCloseUp();
        }

        _game.Player.Wait(2);
        Assert.Equal(interruption != "close", _wires.ChildAdd.SequenceEqual(_wires.Movableobjects.Select(static place => place.Children.Single())));
        if (interruption == "close")
            _game.Player.Tap("Pulleys/Rose"); // Swaps the same two baskets back.
        _game.Player.Wait(1);
        foreach (string pulley in "Sea Rose Amber Leaf Rose Coral".Split(' '))
        {
            Assert.False(_wires.IsSolved);
            _game.Player.Tap($"Pulleys/{pulley}");
            _game.Player.Wait(1);
        }

        AssertSorted();
    }

    [Fact]
    public void A_pulley_that_is_touched_during_a_swap_follows()
    {
        _game.Player.Tap("Pulleys/Sea");
        _game.Player.Tap(_game.Player.PointOf("Pulleys/Rose"));
        _game.Player.Wait(2.5f);
        foreach (string pulley in "Amber Leaf Rose Coral".Split(' '))
        {
            _game.Player.Tap($"Pulleys/{pulley}");
            _game.Player.Wait(1);
        }

        AssertSorted();
    }

    [Fact]
    public void A_skip_during_a_swap_puts_all_baskets_at_their_places()
    {
        _game.Player.Tap("Pulleys/Coral");
        _game.Player.Wait(0.2f);
        _wires.SolvingManager.SolvingSkip();
        _game.Player.Wait(1);
        AssertSorted();
    }

    /// <summary>Opens the close-up of the baskets.</summary>
    private void OpenCloseUp()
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
        Assert.Equal( // The small picture in the room shows the same.
            ["Sign0", "Sign1", "Sign2", "Sign3", "Sign4", "Sign5"],
            _wires.SignsInRoom.OrderByDescending(static sign => sign.Position.Y).ThenBy(static sign => sign.Position.X).Select(static sign => sign.Name));
        Assert.False(_game.Level.FullScreenCanvas!.IsOn);
    }
}
