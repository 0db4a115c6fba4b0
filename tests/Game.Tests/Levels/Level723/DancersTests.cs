using Quor_Common;
using Quor_Common.Quor_Level_723;

namespace Game.Tests.Levels.Level723;

public sealed class DancersTests : IDisposable
{
    private const string Shortest = "ururdludr";

    private readonly BuiltLevel _game = new(723);
    private readonly Manager _dancers;

    public DancersTests()
    {
        _game.Player.Tap("Speech/Close");
        _game.Player.Tap("SkipWindow");
        _game.Player.Wait(8); // The first task was shown.
        _dancers = _game.Find<Manager>();
        Open();
    }

    public void Dispose() => _game.Dispose();

    private (Points, Points) Places => (_dancers.objects[0].currentPoint, _dancers.objects[1].currentPoint);

    [Fact]
    public void There_is_one_shortest_way()
    {
        (Points, Points) start = Places;
        Dictionary<(Points, Points), List<string>> ways = new() { [start] = [""] };
        Queue<(Points, Points)> open = new([start]);
        while (open.TryDequeue(out (Points Lady, Points Man) at))
        {
            if (at is { Lady.isCrt: true, Man.isCrt: true })
            {
                Assert.Equal([Shortest], ways[at]);
                return;
            }

            foreach ((char call, Direction direction) in "uldr".Zip(Enum.GetValues<Direction>().Skip(1)))
            {
                (Points Lady, Points Man) to = (at.Lady.Neighbour(direction) ?? at.Lady, at.Man.Neighbour(direction) ?? at.Man);
                if (to.Lady.isWrong || to.Man.isWrong)
                    continue;
                if (ways.TryAdd(to, []))
                    open.Enqueue(to);
                if (ways[to].Count == 0 || ways[to][0].Length == ways[at][0].Length + 1)
                    ways[to].AddRange(ways[at].Select(way => way + call));
            }
        }

        Assert.Fail("No way leads to the stars.");
    }

    [Theory]
    [InlineData("u", "reset")]
    [InlineData("u", "close")]
    public void They_begin_again_and_still_find_their_stars(string calls, string interruption)
    {
        (Points, Points) start = Places;
        Call(calls);
        if (interruption == "reset")
            _dancers.puzzleManager!.PuzzleReset();
        if (interruption == "close")
        {
            _game.Player.Tap("ClosePuzzleButton");
            _game.Player.Wait(1);
            Open();
        }

        Assert.Equal(start, Places);
        Call(Shortest);
        Assert.True(_dancers.IsSolved);
    }

    [Fact]
    public void Whoever_steps_on_a_trapdoor_falls_and_both_begin_again()
    {
        (Points, Points) start = Places;
        Call("r");
        _game.Player.Wait(0.5f);
        Assert.Equal(start, Places);
        Assert.All(_dancers.objects, dancer => Assert.Equal(1, dancer.Node.Scale.X));
        Assert.False(_dancers.IsSolved);
    }

    [Fact]
    public void A_skip_in_the_middle_of_a_step_puts_both_on_their_stars()
    {
        _game.Player.Tap("u");
        _dancers.SkipGame();
        _game.Player.Wait(0.6f);
        Assert.True(_dancers.IsSolved);
        Assert.All(_dancers.objects, dancer => Assert.Equal(dancer.endPoint.Node.WorldPosition, dancer.Node.WorldPosition));
    }

    private void Open()
    {
        _dancers.puzzleManager!.PuzzleOpen();
        _game.Player.Wait(1);
    }

    private void Call(string calls)
    {
        foreach (char call in calls)
        {
            _game.Player.Tap($"{call}");
            _game.Player.Wait(0.7f);
        }
    }
}
