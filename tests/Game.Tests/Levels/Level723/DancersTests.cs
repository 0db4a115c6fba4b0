using Quor_Common;
using Quor_Common.Quor_Level_723;

namespace Game.Tests.Levels.Level723;

/// <summary>The puzzle with two toy dancers: four buttons move both at once, and each has to get onto a star without stepping on a trapdoor.</summary>
public sealed class DancersTests : IDisposable
{
    private const string Shortest = "ururdludr"; // Up, down, left and right.

    private readonly BuiltLevel _game = new(723);
    private readonly Manager _dancers;

    public DancersTests()
    {
        _game.Player.Tap("Speech/Close");
        _game.Player.Tap("SkipWindow");
        _game.Player.Wait(8); // By then, the phone has shown the first task.
        _dancers = _game.Find<Manager>();
        Open();
    }

    public void Dispose() => _game.Dispose();

    private (Points, Points) Places => (_dancers.objects[0].currentPoint, _dancers.objects[1].currentPoint);

    [Fact]
    public void There_is_exactly_one_shortest_solution()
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

            foreach ((char move, Direction direction) in "uldr".Zip(Enum.GetValues<Direction>().Skip(1)))
            {
                (Points Lady, Points Man) to = (at.Lady.Neighbour(direction) ?? at.Lady, at.Man.Neighbour(direction) ?? at.Man);
                if (to.Lady.isWrong || to.Man.isWrong)
                    continue;
                if (ways.TryAdd(to, []))
                    open.Enqueue(to);
                if (ways[to].Count == 0 || ways[to][0].Length == ways[at][0].Length + 1)
                    ways[to].AddRange(ways[at].Select(way => way + move));
            }
        }

        Assert.Fail("No way leads to the stars.");
    }

    [Fact]
    public void After_a_reset_the_dancers_start_again_and_the_puzzle_can_be_solved()
    {
        (Points, Points) start = Places;
        Move("u");
        _dancers.puzzleManager!.PuzzleReset();
        Assert.Equal(start, Places);
        Move(Shortest);
        Assert.True(_dancers.IsSolved);
    }

    [Fact]
    public void When_a_dancer_steps_on_a_trapdoor_both_start_again()
    {
        (Points, Points) start = Places;
        Move("r");
        _game.Player.Wait(0.5f);
        Assert.Equal(start, Places);
        Assert.All(_dancers.objects, dancer => Assert.Equal(1, dancer.Node.Scale.X));
        Assert.False(_dancers.IsSolved);
    }

    [Fact]
    public void A_skip_during_a_step_puts_both_dancers_on_their_stars()
    {
        _game.Player.Tap("u");
        _dancers.SkipGame();
        _game.Player.Wait(0.6f);
        Assert.True(_dancers.IsSolved);
        Assert.All(_dancers.objects, dancer => Assert.Equal(dancer.endPoint.Node.WorldPosition, dancer.Node.WorldPosition));
    }

    /// <summary>A step takes half a second, so quick taps come while the dancers still move.</summary>
    [Theory]
    [InlineData(0.33f)]
    [InlineData(0.15f)]
    public void The_solution_can_be_entered_quickly(float secondsBetween)
    {
        foreach (char move in Shortest)
        {
            _game.Player.Tap($"{move}");
            _game.Player.Wait(secondsBetween);
        }

        _game.Player.Wait(5);
        Assert.True(_dancers.IsSolved);
    }

    private void Open()
    {
        _dancers.puzzleManager!.PuzzleOpen();
        _game.Player.Wait(1);
    }

    private void Move(string moves)
    {
        foreach (char move in moves)
        {
            _game.Player.Tap($"{move}");
            _game.Player.Wait(0.7f);
        }
    }
}
