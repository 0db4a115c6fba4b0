using System.Numerics;
using Quor_Common;
using Quor_Common.Quor_Level_728;

namespace Game.Tests.Levels.Level728;

/// <summary>
/// The puzzle of the switchboard: plugs slide into free sockets, until the red and the white one are in those of their colours. A bird sleeps on one socket.
/// </summary>
public sealed class SwitchboardTests : IDisposable
{
    private const int BirdSocket = 8;

    private readonly ClockTowerGame _game = new();
    private readonly SavePoints _board;

    public SwitchboardTests()
    {
        _game.OpenCloseUp(6);
        _board = _game.Find<SavePoints>();
        foreach (string hidden in (string[])["HasRed", "HasWhite", "RedCord", "WhiteCord"])
            _game.Player.Find(hidden)!.Show();
        _game.Player.Find("Cords")!.Hide();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Tries all positions. Grey plugs are all alike, so a position is where the red plug, the white one and the free sockets are.</summary>
    [Theory]
    [InlineData(false, 7)]
    [InlineData(true, 5)]
    public void The_shortest_solution_has_seven_slides_or_five_if_the_bird_is_awake(bool isAwake, int slides)
    {
        if (isAwake)
            _game.Player.Tap("Sleeper");
        string start = string.Concat(_board.grids.Select(place => Sign(place.curInd)));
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

        Assert.Equal(slides, reached.Where(position => position.Key[5] == 'r' && position.Key[6] == 'w').Min(position => position.Value));
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("wake")]
    [InlineData("skip")]
    public void Interrupted_during_a_slide_each_plug_is_in_a_socket(string interruption)
    {
        _game.Player.Drag("Plug4", "Socket0");
        _game.Player.Wait(0.1f);
        if (interruption == "skip")
            _board.SkipPuzzle();
        else
            _board.RestartsPuzzle();
        if (interruption == "wake")
            _board.Easy();
        _game.Player.Wait(0.6f);

        Assert.All(_board.Playebles, plug => Assert.Equal(_board.points[plug.curPos].Position, plug.Node.Position));
        Assert.Equal(_board.Playebles.Length, _board.Playebles.DistinctBy(plug => plug.curPos).Count());
        Assert.Equal(interruption == "wake", _board.grids[BirdSocket].isFree);
        Assert.Equal(interruption == "skip", ClockTowerGame.HasFlag("MazsSolvingCompleted"));
    }

    [Theory]
    [InlineData(0.7f, 9)] // Dropped a little too early.
    [InlineData(1, 9)]
    [InlineData(2, BirdSocket)]
    public void A_dragged_plug_follows_the_finger_but_goes_no_further(float sockets, int place)
    {
        _game.Player.Tap("Sleeper");
        _game.Player.Drag("Plug9", "Socket5");
        _game.Player.Wait(0.7f);
        Vector2 plug = _game.Player.PointOf("RedCord");
        _game.Player.DragSeconds = 1.5f;
        _game.Player.Drag(plug, plug + sockets * (_game.Player.PointOf("Socket9") - plug));
        _game.Player.Wait(1);
        Assert.Equal(place, _board.SaveChild1[0].curPos);
    }

    /// <summary>The room's picture of the solved switchboard is always the same.</summary>
    [Fact]
    public void However_the_puzzle_was_solved_its_plugs_are_then_seen_as_in_the_room()
    {
        _game.Player.Tap("Sleeper");
        foreach ((string plug, int socket) in ((string, int)[])[("Plug9", 8), ("RedCord", 9), ("Plug6", 10), ("RedCord", 5), ("WhiteCord", 6)])
        {
            _game.Player.Drag(plug, $"Socket{socket}");
            _game.Player.Wait(0.7f);
        }

        _game.Player.Until(() => !_board.Node.IsShown);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 9, 11], _board.Playebles.Select(plug => plug.curPos).Order());
        Assert.Equal([5, 6], _board.SaveChild1.Select(plug => plug.curPos));
    }

    /// <summary>What is at a socket: a free place, the bird, or a red, white or grey plug.</summary>
    private char Sign(int place) => Array.Find(_board.Playebles, plug => plug.curPos == place) switch
    {
        null => _board.grids[place].isFree ? '.' : 'b',
        var plug when plug == _board.SaveChild1[0] => 'r',
        var plug when plug == _board.SaveChild1[1] => 'w',
        _ => 'g',
    };

    /// <summary>All positions that one slide can lead to.</summary>
    private IEnumerable<string> Slides(string from)
    {
        for (int place = 0; place < from.Length; place++)
        {
            for (var way = Swipe.Up; way < Swipe.Unclear && from[place] is not ('.' or 'b'); way++)
            {
                if (_board.grids[place].Next(way) is not (>= 0 and var next) || from[next] != '.')
                    continue;
                char[] after = from.ToCharArray();
                (after[place], after[next]) = (after[next], after[place]);
                yield return new string(after);
            }
        }
    }
}
