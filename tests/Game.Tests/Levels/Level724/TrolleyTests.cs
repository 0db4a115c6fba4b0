using System.Numerics;
using Quor_Common;
using Quor_Common.Quor_Level_724;

namespace Game.Tests.Levels.Level724;

/// <summary>
/// The puzzle with the library's trolley: the player puts cards with directions into slots, then sends the trolley over the rails to the last shelf.
/// </summary>
public sealed class TrolleyTests : IDisposable
{
    private readonly LibraryGame _game = new();
    private readonly PuzzleManager _window;
    private readonly Manager _trolley;

    public TrolleyTests()
    {
        _window = _game.Find<PuzzleManager>();
        _window.PuzzleOpen();
        _game.Player.Frame();
        _trolley = _game.Find<Manager>();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Exactly_one_row_of_cards_leads_the_trolley_to_the_last_shelf()
    {
        Direction[][] cards = [.. _trolley.Node.FindAll<TrolleyOrder>().Select(card => card.values).Where(steps => steps.Length > 0)];
        Assert.Equal(4, cards.Length);
        var rows = new Dictionary<TrolleyStop, int> { [_trolley.startPoint] = 1 };
        for (int slot = 1; slot <= _trolley.srPoints.Length; slot++)
        {
            Assert.DoesNotContain(_trolley.endPoint, rows.Keys);
            rows = rows.SelectMany(row => cards.Select(card => (To: card.Aggregate(row.Key, (at, step) => at.Neighbour(step) ?? at), row.Value)))
                .GroupBy(row => row.To, row => row.Value).ToDictionary(ways => ways.Key, ways => ways.Sum());
        }

        Assert.Equal(1, rows[_trolley.endPoint]);
    }

    [Fact]
    public void The_trolley_stops_at_a_card_that_it_cannot_follow_and_the_cards_before_it_stay()
    {
        Vector2 start = _trolley.player.WorldPosition;
        Put("Right", "Left", "Down", "Up", "Up", "Up", "Up"); // There are six slots, so the last card is ignored.
        Go("Slot3", "C4", kept: 2);
        _game.Player.Tap("Slots/Slot1"); // Ignored, because only the last card can be taken back.
        _game.Player.Tap("Slots/Slot2");
        Go("Slot2", "D4", kept: 1); // The trolley can follow all cards, but doesn't get to the shelf.

        void Go(string marked, string stop, int kept)
        {
            _game.Player.Tap("Board/Go");
            _game.Player.Until(() => _trolley.WrongOrderMark!.IsShown, "the trolley to stop");
            Assert.Equal((_game.Player.Find(marked)!.WorldPosition, stop), (_trolley.WrongOrderMark!.WorldPosition,
                _trolley.Node.FindAll<TrolleyStop>().MinBy(place => Vector2.Distance(place.Node.WorldPosition, _trolley.player.WorldPosition))!.Node.Name));
            _game.Player.Until(() => _trolley.AcceptsInput, "the next try");
            Assert.Equal((kept, start), (_trolley.clickCount, _trolley.player.WorldPosition));
            Assert.All(_trolley.srPoints, (slot, i) => Assert.Equal(i < kept, slot.Art != null));
        }
    }

    [Theory]
    [InlineData("Slots/Slot1", 1)]
    [InlineData("Slots/Slot4", 1)] // The card goes into the first free slot all the same.
    [InlineData("Crossings/C2", 0)]
    public void A_card_that_is_dragged_to_any_slot_fills_the_first_free_one(string to, int count)
    {
        Vector2 home = _game.Player.Find("Board/Right")!.WorldPosition;
        _game.Player.Drag("Board/Right", to);
        _game.Player.Frame();
        Assert.Equal((count, home), (_trolley.clickCount, _game.Player.Find("Board/Right")!.WorldPosition));
    }

    [Fact]
    public void Cards_that_are_dragged_or_tapped_during_a_trip_fill_the_slots_that_it_leaves_free()
    {
        Put("Right", "Left", "Down", "Up", "Up", "Up"); // The trolley can follow the first two.
        _game.Player.Tap("Board/Go");
        _game.Player.Tap(_game.Player.PointOf("Board/Go")); // The second tap doesn't send it off again.
        _game.Player.Drag(_game.Player.PointOf("Board/Up"), _game.Player.PointOf("Slots/Slot6"));
        _game.Player.Tap(_game.Player.PointOf("Board/Left"));
        _game.Player.Until(() => _trolley.AcceptsInput, "the next try");
        _game.Player.Frame();
        Assert.True(_trolley.AcceptsInput);
        Assert.Equal(["card-right", "card-left", "card-up", "card-left", null, null], _trolley.srPoints.Select(static slot => slot.Art?.Name.Split('/')[^1]));
    }

    [Fact]
    public void A_skip_during_the_trip_puts_the_trolley_at_the_last_shelf()
    {
        Put("Right");
        _game.Player.Tap("Board/Go");
        _game.Player.Wait(0.3f);
        _window.PuzzleSkip();
        _game.Player.Wait(0.6f);
        Assert.Equal(_trolley.endPoint.Node.WorldPosition, _trolley.player.WorldPosition);
        Assert.True(LibraryGame.HasFlag("puzzle_completed"));
    }

    private void Put(params string[] cards)
    {
        foreach (string card in cards)
            _game.Player.Tap($"Board/{card}");
    }
}
