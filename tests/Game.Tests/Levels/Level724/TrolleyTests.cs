using Quor_Common;
using Quor_Common.Quor_Level_724;

namespace Game.Tests.Levels.Level724;

public sealed class TrolleyTests : IDisposable
{
    private readonly Library _game = new();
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
    public void One_row_of_cards_leads_to_the_gap_and_no_shorter_one()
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
    public void A_trip_that_ends_elsewhere_goes_back_by_itself()
    {
        Put("Down", "Right", "Up", "Left", "Left", "Down", "Up"); // Three find no rail, the last no slot.
        Assert.Equal(("B4", 6), (_trolley.currentPoints.Node.Name, _trolley.clickCount));
        Assert.Equal(_trolley.startPoint.Node.WorldPosition, _trolley.player.WorldPosition);
        _game.Player.Tap("Board/Go");
        Assert.False(_trolley.IsWaiting);
        _game.Player.Until(() => _trolley.IsWaiting, "the next try");
        Assert.Equal((0, _trolley.startPoint.Node.WorldPosition), (_trolley.clickCount, _trolley.player.WorldPosition));
        Assert.All(_trolley.srPoints, slot => Assert.Null(slot.Art));
    }

    [Fact]
    public void A_skip_stops_the_trip_first()
    {
        Put("Right");
        _game.Player.Tap("Board/Go");
        _game.Player.Wait(0.3f);
        _window.PuzzleSkip();
        _game.Player.Wait(0.6f);
        Assert.Equal(_trolley.endPoint.Node.WorldPosition, _trolley.player.WorldPosition);
        Assert.True(Library.Remembers("puzzle_completed"));
    }

    private void Put(params string[] cards)
    {
        foreach (string card in cards)
            _game.Player.Tap($"Board/{card}");
    }
}
