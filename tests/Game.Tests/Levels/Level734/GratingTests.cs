using Quor_Common;
using Quor_Common.Quor_Level_734;

namespace Game.Tests.Levels.Level734;

/// <summary>The puzzle of the grating: three plates slide from place to place, until each is at its own sign, which shines in the moonlight.</summary>
public sealed class GratingTests : IDisposable
{
    private const int Grating = 12;

    private readonly StageGame _game = new();
    private readonly PointerManager_317 _board;

    public GratingTests()
    {
        _board = _game.Find<PointerManager_317>();
        _game.OpenCloseUp(Grating);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Every slide can be taken back, so the puzzle can be solved from each position that can be reached.</summary>
    [Fact]
    public void The_shortest_solution_has_ten_slides_and_every_position_can_be_reached()
    {
        string start = string.Concat(_board.tiles.Select(tile => tile.curPos)), end = string.Concat(_board.tiles.Select(tile => tile.finalPos));
        var reached = new Dictionary<string, int> { [start] = 0 };
        var open = new Queue<string>([start]);
        while (open.TryDequeue(out string? from))
        {
            foreach (string next in Slides(from).Where(next => !reached.ContainsKey(next)))
            {
                reached[next] = reached[from] + 1;
                open.Enqueue(next);
            }
        }

        Assert.Equal((10, 7 * 6 * 5), (reached[end], reached.Count));
    }

    [Fact]
    public void The_plates_cannot_be_moved_without_moonlight()
    {
        _game.Player.Find("Dark12")!.Hide();
        _game.Player.Drag("SunPlate", "Place3");
        _game.Player.Wait(0.1f);
        Assert.All(_board.tiles, tile => Assert.Equal(tile.StartPlace, tile.curPos));
    }

    [Fact]
    public void A_plate_follows_the_finger_along_the_groove_as_far_as_the_way_is_free()
    {
        _board.solvingManager1.Unlock();
        _game.Player.Drag("MoonPlate", "Place6");
        _game.Player.Wait(2);
        Assert.Equal([4, 5, 6], _board.tiles.Select(tile => tile.curPos)); // The star's plate lies on the last place.
    }

    [Fact]
    public void Taps_while_a_plate_is_on_a_longer_way_count_when_it_has_arrived()
    {
        _board.solvingManager1.Unlock();
        TapOn("MoonPlate", "Place5");
        _game.Player.Wait(0.4f);
        Assert.False(_board.AcceptsInput);
        TapOn("SunPlate", "Place3");
        _game.Player.Wait(3);
        Assert.Equal([3, 5, 6], _board.tiles.Select(tile => tile.curPos));

        void TapOn(params string[] places)
        {
            foreach (string place in places)
            {
                _game.Player.Tap(_game.Player.PointOf(place));
                _game.Player.Wait(0.05f);
            }
        }
    }

    [Fact]
    public void Without_moonlight_the_hint_is_how_to_get_it()
    {
        _game.Level.BaseHintManager!.OnClickHintButton();
        Assert.Equal("wave-crystal", _game.Level.BaseHintManager.GetHintClueObject(_game.Level.BaseHintManager.HintIndex)!.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Interrupted_during_a_slide_each_plate_is_at_a_place(bool isSkipped)
    {
        _board.solvingManager1.Unlock();
        _game.Player.Drag("SunPlate", "Place3");
        _game.Player.Wait(0.05f);
        Assert.False(_board.AcceptsInput);
        if (isSkipped)
            _board.solvingManager1.SolvingSkip();
        else
            _board.solvingManager1.SolvingReset();
        _game.Player.Wait(0.6f);

        Assert.Equal(isSkipped, StageGame.HasFlag("SlideSolvingCompleted"));
        Assert.All(_board.tiles, tile =>
        {
            Assert.Equal(isSkipped ? tile.finalPos : tile.StartPlace, tile.curPos);
            Assert.Equal(_board.points[tile.curPos].Position, tile.Node.Position);
        });
    }

    /// <summary>A plate that was still sliding counts as arrived, and can solve the puzzle.</summary>
    [Fact]
    public void The_plates_are_where_they_were_when_the_close_up_is_opened_again()
    {
        _board.solvingManager1.Unlock();
        _game.Player.Drag("SunPlate", "Place3");
        CloseAndOpen();
        Assert.Equal([3, 0, 6], _board.tiles.Select(tile => tile.curPos));
        Assert.Equal(_board.points[3].Position, _board.tiles[0].Node.Position);

        _board.tiles[0].finalPos = 2;
        _board.tiles[1].finalPos = 0;
        _game.Player.Drag("SunPlate", "Place2");
        CloseAndOpen();
        Assert.True(StageGame.HasFlag("SlideSolvingCompleted"));

        void CloseAndOpen()
        {
            _game.Player.Wait(0.05f);
            Assert.False(_board.AcceptsInput);
            _game.Level.ZoomShotManager!.CloseCurrentZoomShot(false);
            _game.Player.Wait(0.5f);
            _game.Level.ZoomShotManager.OpenNewZoomShot(Grating, false);
            _game.Player.Wait(0.5f);
        }
    }

    /// <summary>All positions that one slide can lead to.</summary>
    private IEnumerable<string> Slides(string from)
    {
        for (int tile = 0; tile < from.Length; tile++)
        {
            for (var way = Swipe.Up; way < Swipe.Unclear; way++)
            {
                if (_board.grids[from[tile] - '0'].Next(way) is >= 0 and var next && !from.Contains((char)('0' + next)))
                    yield return $"{from[..tile]}{next}{from[(tile + 1)..]}";
            }
        }
    }
}
