using Quor_Common;
using Quor_Common.Quor_Level_734;

namespace Game.Tests.Levels.Level734;

public sealed class GratingTests : IDisposable
{
    private const int Grating = 12;

    private readonly Stage _game = new();
    private readonly PointerManager_317 _board;

    public GratingTests()
    {
        _board = _game.Find<PointerManager_317>();
        _game.LookAt(Grating);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Every slide can be taken back, so a position that can be reached is never lost.</summary>
    [Fact]
    public void It_takes_ten_slides_and_every_position_can_be_reached()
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
    public void Without_moonlight_nothing_slides()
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
        Assert.Equal([4, 5, 6], _board.tiles.Select(tile => tile.curPos)); // The star lies on the last place.
    }

    [Fact]
    public void Who_asks_for_help_in_the_dark_is_led_to_the_light()
    {
        _game.Level.BaseHintManager!.OnClickHintButton();
        Assert.Equal("wave-crystal", _game.Level.BaseHintManager.GetHintClueObject(_game.Level.BaseHintManager.HintIndex)!.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whatever_interrupts_a_plate_it_never_ends_between_places(bool isSkipped)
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

        Assert.Equal(isSkipped, Stage.Remembers("SlideSolvingCompleted"));
        Assert.All(_board.tiles, tile =>
        {
            Assert.Equal(isSkipped ? tile.finalPos : tile.StartPlace, tile.curPos);
            Assert.Equal(_board.points[tile.curPos].Position, tile.Node.Position);
        });
    }

    /// <summary>Also the one that was still sliding, even if it was the last.</summary>
    [Fact]
    public void Plates_stay_where_they_were_left()
    {
        _board.solvingManager1.Unlock();
        _game.Player.Drag("SunPlate", "Place3");
        LookAway();
        Assert.Equal([3, 0, 6], _board.tiles.Select(tile => tile.curPos));
        Assert.Equal(_board.points[3].Position, _board.tiles[0].Node.Position);

        _board.tiles[0].finalPos = 2;
        _board.tiles[1].finalPos = 0;
        _game.Player.Drag("SunPlate", "Place2");
        LookAway();
        Assert.True(Stage.Remembers("SlideSolvingCompleted"));

        void LookAway()
        {
            _game.Player.Wait(0.05f);
            Assert.False(_board.AcceptsInput);
            _game.Level.ZoomShotManager!.CloseCurrentZoomShot(false);
            _game.Player.Wait(0.5f);
            _game.Level.ZoomShotManager.OpenNewZoomShot(Grating, false);
            _game.Player.Wait(0.5f);
        }
    }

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
