using Quor_Common;
using Quor_Common.Quor_Level_728;

namespace Game.Tests.Levels.Level728;

public sealed class SwitchboardTests : IDisposable
{
    private const int BirdSocket = 8;

    private readonly ClockTower _game = new();
    private readonly SavePoints _board;

    public SwitchboardTests()
    {
        _game.LookAt(6);
        _board = _game.Find<SavePoints>();
        foreach (string hidden in (string[])["HasRed", "HasWhite", "RedCord", "WhiteCord"])
            _game.Player.Find(hidden)!.Show();
        _game.Player.Find("Cords")!.Hide();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Grey plugs are all alike: what matters is where the two others and the gaps are.</summary>
    [Theory]
    [InlineData(false, 7)]
    [InlineData(true, 5)]
    public void The_bird_makes_it_shorter_and_no_position_is_a_trap(bool isAwake, int slides)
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
    public void Whatever_interrupts_a_plug_it_never_ends_between_sockets(string interruption)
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
        Assert.Equal(interruption == "skip", ClockTower.Remembers("MazsSolvingCompleted"));
    }

    private char Sign(int place) => Array.Find(_board.Playebles, plug => plug.curPos == place) switch
    {
        null => _board.grids[place].isFree ? '.' : 'b',
        var plug when plug == _board.SaveChild1[0] => 'r',
        var plug when plug == _board.SaveChild1[1] => 'w',
        _ => 'g',
    };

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
