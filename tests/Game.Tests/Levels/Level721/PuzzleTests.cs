using System.Numerics;
using Quor_Common;
using Quor_Common.Quor_Level_721;

namespace Game.Tests.Levels.Level721;

/// <summary>The puzzles of the trolley's orders, the gas meter and the lens. How they are solved is in the level's walkthrough.</summary>
public sealed class PuzzleTests : IDisposable
{
    private readonly BuiltLevel _game = new(721);

    public PuzzleTests()
    {
        _game.Level.AddCustomStringToSaveData("Game0");
        _game.Restart();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Exactly_one_row_of_orders_leads_the_trolley_to_the_gate()
    {
        Manager orders = OpenOrders();
        var rows = new Dictionary<TrolleyStop, int> { [orders.startPoint] = 1 };
        for (int slot = 1; slot <= orders.srPoints.Length; slot++)
        {
            Assert.DoesNotContain(orders.endPoint, rows.Keys);
            rows = rows.SelectMany(row => Enum.GetValues<Direction>().Skip(1).Select(order => (To: row.Key.Neighbour(order) ?? row.Key, row.Value)))
                .GroupBy(row => row.To, row => row.Value).ToDictionary(ways => ways.Key, ways => ways.Sum());
        }

        Assert.Equal(1, rows[orders.endPoint]);
    }

    [Fact]
    public void The_trolley_stops_at_an_order_that_it_cannot_follow_and_the_orders_before_it_stay()
    {
        Manager orders = OpenOrders();
        Vector2 start = orders.player.WorldPosition;
        Order("Right Up Left Down Up Up Up Up Up Up Up Up");
        _game.Player.Until(() => orders.WrongOrderMark!.IsShown, "the trolley to stop");
        Assert.Equal((_game.Player.Find("Slot4")!.WorldPosition, "A3"), (orders.WrongOrderMark!.WorldPosition, StopAt(orders.player.WorldPosition)));
        _game.Player.Until(() => orders.AcceptsInput, "the next try");
        Assert.Equal((3, "A3", start), (orders.clickCount, orders.currentPoints.Node.Name, orders.player.WorldPosition));
        Assert.All(orders.srPoints, (slot, i) => Assert.Equal(i < 3, slot.Art != null));

        Order("Right");
        _game.Player.Tap("Slots/Slot2"); // Ignored, because only the last order can be taken back.
        _game.Player.Tap("Slots/Slot4");
        Assert.Equal((3, "A3"), (orders.clickCount, orders.currentPoints.Node.Name));
        Order("Up Up Right Down Right Up Right Right Right");
        _game.Player.Until(() => orders.IsSolved, "the gate");

        string StopAt(Vector2 place) => orders.Node.FindAll<TrolleyStop>().MinBy(stop => Vector2.Distance(stop.Node.WorldPosition, place))!.Node.Name;
    }

    [Fact]
    public void When_the_trolley_ends_elsewhere_only_its_last_order_is_removed()
    {
        Manager orders = OpenOrders();
        Order("Right Left Right Left Right Left Right Left Right Left Right Left");
        Assert.False(orders.AcceptsInput);
        _game.Player.Until(() => orders.AcceptsInput, "the next try");
        Assert.Equal((11, "B4", false), (orders.clickCount, orders.currentPoints.Node.Name, orders.IsSolved));
    }

    [Fact]
    public void Orders_that_are_dragged_or_tapped_while_the_trolley_drives_count_afterwards()
    {
        Manager orders = OpenOrders();
        Order("Right Left Right Left Right Left Right Left Up Up Up Up");
        _game.Player.Drag(_game.Player.PointOf("Orders/Right"), _game.Player.PointOf("Slots/Slot12"));
        _game.Player.Tap(_game.Player.PointOf("Orders/Up"));
        _game.Player.Until(() => orders.AcceptsInput, "the next try");
        _game.Player.Frame();
        Assert.Equal((10, "B3"), (orders.clickCount, orders.currentPoints.Node.Name));
    }

    [Fact]
    public void A_touched_piece_of_the_lens_goes_to_a_touched_place_only_if_it_can_slide_there()
    {
        _game.Player.Tap("Places/OfYard/ToStore"); // The lens is reached from this close-up.
        _game.Level.ZoomShotManager!.OpenNewZoomShot(7, false);
        _game.Player.Frame();
        Piece piece = _game.Player.Find("Pieces/LowerLeft")!.Get<Piece>()!;
        Vector2 beside = new(5.5f, 0), far = At("A2"), next = At("D2"), last = At("C2");
        foreach ((Vector2 tapped, string then) in new[] { (beside, "D3"), (far, "D3"), (next, "D2"), (last, "C2") })
        {
            _game.Player.Tap("Pieces/LowerLeft");
            _game.Player.Tap(tapped);
            _game.Player.Wait(1);
            Assert.Equal(then, piece.currentPoint.Node.Name);
        }

        Vector2 At(string point) => _game.Player.Find($"Points/{point}")!.WorldPosition;
    }

    [Fact]
    public void In_the_gas_meter_a_reset_during_a_move_puts_all_back_and_a_skip_drops_the_penny_into_the_slot()
    {
        PuzzleManager window = _game.Find<PuzzleManager>();
        window.PuzzleOpen();
        _game.Player.Frame();
        Wyx06Manager plates = _game.Find<Wyx06Manager>();
        Tile under = plates.coin.holderTile;
        Vector2 start = plates.coin.Node.WorldPosition;
        _game.Player.Drag("Plates/J", "Free/F7");
        _game.Player.Wait(0.6f);
        _game.Player.Drag("Penny", "Free/F7");
        _game.Player.Wait(0.6f);
        _game.Player.Drag("Plates/J", "Free/F8"); // The penny lies on the plate and moves with it.
        _game.Player.Frame();
        Assert.False(plates.IsTouchable);
        window.PuzzleReset();
        _game.Player.Wait(0.5f);
        Assert.Equal((under, start), (plates.coin.holderTile, plates.coin.Node.WorldPosition));

        window.PuzzleSkip();
        _game.Player.Wait(0.6f);
        Assert.Equal(plates.coin.winPoint.WorldPosition, plates.coin.Node.WorldPosition);
        _game.Player.Until(() => !window.IsOpen, "the window to close");
        Assert.Contains("puzzleCompleted", SaveManager.LevelData.customSave);
        _game.OpenCloseUp(25);
        Assert.Equal(plates.coin.Node.Position, _game.Node("SmallPenny").Children.Single().Position); // The close-up shows it there, too.
    }

    [Fact]
    public void Dragging_a_penny_that_cannot_roll_moves_the_plate_below_it()
    {
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Frame();
        Coin penny = _game.Find<Wyx06Manager>().coin;
        Tile plate = penny.holderTile;
        _game.Player.Drag("Penny", "Free/F7");
        _game.Player.Wait(0.6f);
        Assert.Same(plate, penny.holderTile);
        Assert.Equal(_game.Player.Find("Free/F7")!.WorldPosition, plate.Node.WorldPosition);
        Assert.Equal(plate.Node.WorldPosition, penny.Node.WorldPosition);
    }

    [Fact]
    public void A_drag_while_another_plate_of_the_gas_meter_slides_counts_afterwards()
    {
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Frame();
        _game.Player.Drag("Plates/J", "Free/F7");
        _game.Player.Drag(_game.Player.PointOf("Plates/D"), _game.Player.PointOf("Free/F8"));
        _game.Player.Wait(1);
        Assert.Equal(_game.Player.Find("Free/F8")!.WorldPosition, _game.Player.Find("Plates/D")!.WorldPosition);

        Vector2 slot = _game.Player.PointOf("Plates/Slot");
        _game.Player.Drag(slot, _game.Player.PointOf("Free/F9")); // The place is free now, but this plate can't be moved.
        _game.Player.Wait(1);
        Assert.Equal(slot, _game.Player.PointOf("Plates/Slot"));
    }

    [Fact]
    public void A_plate_of_the_gas_meter_comes_to_rest_if_the_finger_is_lifted_exactly_between_two_places()
    {
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Frame();
        Vector2 start = _game.Player.PointOf("Plates/J"), next = _game.Player.PointOf("Free/F7");
        _game.Player.Drag(start, next, (start + next) / 2);
        _game.Player.Wait(1);
        Assert.True(_game.Find<Wyx06Manager>().IsTouchable);
    }

    [Fact]
    public void The_gas_meter_can_be_solved_by_touches_alone()
    {
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Frame();
        Coin penny = _game.Find<Wyx06Manager>().coin;
        foreach (string tapped in "J Penny J Penny J R C D R Penny".Split(' ')) // This is the whole solution.
        {
            _game.Player.Tap(tapped == "Penny" ? tapped : $"Plates/{tapped}");
            _game.Player.Wait(0.6f);
        }

        Assert.True(penny.IsInSlot);
    }

    [Fact]
    public void A_drag_while_another_piece_of_the_lens_slides_counts_afterwards()
    {
        _game.Player.Tap("Places/OfYard/ToStore"); // The lens is reached from this close-up.
        _game.Level.ZoomShotManager!.OpenNewZoomShot(7, false);
        _game.Player.Frame();
        _game.Player.DragSeconds = 0.1f;
        _game.Player.Drag("Pieces/LowerLeft", "Points/D2");
        _game.Player.Drag(_game.Player.PointOf("Pieces/PlateC"), _game.Player.PointOf("Points/D3"));
        _game.Player.Wait(1);
        Assert.Equal("D3", _game.Player.Find("Pieces/PlateC")!.Get<Piece>()!.currentPoint.Node.Name);
    }

    [Fact]
    public void A_long_drag_takes_a_piece_of_the_lens_over_several_places_where_it_stays_when_the_player_leaves()
    {
        _game.Player.Tap("Places/OfYard/ToStore"); // The lens is reached from this close-up.
        _game.Level.ZoomShotManager!.OpenNewZoomShot(7, false);
        _game.Player.Frame();
        Piece piece = _game.Player.Find("Pieces/LowerLeft")!.Get<Piece>()!;
        _game.Player.DragSeconds = 1.5f;
        _game.Player.Drag("Pieces/LowerLeft", "Points/D2");
        _game.Player.Wait(0.3f);
        _game.Player.Drag("Pieces/LowerLeft", "Points/A2");
        _game.Player.Wait(0.3f);
        Assert.Equal("A2", piece.currentPoint.Node.Name);
        _game.Player.Tap("CloseUps/Close");
        _game.Player.Wait(1);
        Assert.Equal("A2", piece.currentPoint.Node.Name);
    }

    /// <summary>The player holds the piece near its right edge, where the place to the right is free, too.</summary>
    [Theory]
    [InlineData(0.4f, "A3")]
    [InlineData(0.8f, "A2")]
    [InlineData(1.3f, "A2")]
    public void A_slow_drag_moves_a_piece_of_the_lens_only_in_its_direction_and_not_back(float way, string place)
    {
        _game.Player.Tap("Places/OfYard/ToStore"); // The lens is reached from this close-up.
        _game.Level.ZoomShotManager!.OpenNewZoomShot(7, false);
        _game.Player.Frame();
        Piece piece = _game.Player.Find("Pieces/LowerRight")!.Get<Piece>()!;
        Vector2 held = piece.Node.WorldPosition + new Vector2(0.7f, 0);
        _game.Player.DragSeconds = 2;
        _game.Player.Drag(held, held + new Vector2(0, way));
        _game.Player.Wait(1);
        Assert.Equal(place, piece.currentPoint.Node.Name);
    }

    /// <summary>Gives the trolley these orders, one after the other.</summary>
    private void Order(string row)
    {
        foreach (string order in row.Split(' '))
            _game.Player.Tap($"Orders/{order}");
    }

    private Manager OpenOrders()
    {
        _game.Find<MiniGameManager>().MiniGameOpen();
        _game.Player.Frame();
        return _game.Find<Manager>();
    }
}
