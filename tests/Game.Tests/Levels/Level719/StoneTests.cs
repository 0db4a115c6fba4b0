using Quor_Common.Quor_Level_719;

namespace Game.Tests.Levels.Level719;

public sealed class StoneTests : IDisposable
{
    private readonly BuiltLevel _game = new(719);
    private readonly Wyx04manager _stones;

    public StoneTests()
    {
        _game.Player.Tap("startingSkipBtn");
        _game.Player.Wait(8); // The first task was shown.
        _stones = _game.Find<Wyx04manager>();
        _stones.puzzleManager!.PuzzleOpen();
        _game.Player.Wait(1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void There_is_one_way_over_all_stones()
    {
        List<string[]> ways = [];
        Walk([_stones.clickedPoints[0]]);
        string[] way = Assert.Single(ways);
        foreach (string stone in way.Skip(1))
            _game.Player.Tap(stone);
        Assert.True(_stones.IsSolved);

        void Walk(List<ArrowPoint> way)
        {
            if (way[^1].IsKing)
            {
                if (way.Count == _stones.arrowPoints.Length)
                    ways.Add([.. way.Select(stone => stone.Node.Name)]);
                return;
            }

            foreach (ArrowPoint next in way[^1].ClickablePoints.Except(way))
                Walk([.. way, next]);
        }
    }

    [Fact]
    public void The_crown_begins_anew_if_it_comes_too_early()
    {
        Tap("S1 S6 S12 S7"); // The first stone doesn't point at S1, and nobody steps on a stone twice.
        Assert.Equal(["S12", "S6", "S7"], _stones.clickedPoints.Select(stone => stone.Node.Name));
        Tap("S5");
        _game.Player.Wait(1);
        Assert.Single(_stones.clickedPoints);
        Assert.False(_stones.IsSolved);
    }

    [Fact]
    public void A_step_is_taken_back_and_can_be_made_again()
    {
        Tap("S6 S7 OneBack S9 S15 OneBack OneBack S7");
        Assert.Equal(["S12", "S6", "S7"], _stones.clickedPoints.Select(stone => stone.Node.Name));
        Tap("OneBack OneBack");
        Assert.Null(_game.Player.FindTouchable("OneBack")); // The first stone stays.
    }

    private void Tap(string stones)
    {
        foreach (string stone in stones.Split(' '))
            _game.Player.Tap(stone);
    }
}
