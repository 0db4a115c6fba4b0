using Quor_Common.Quor_Level_719;

namespace Game.Tests.Levels.Level719;

/// <summary>
/// The puzzle of the painted stones: from each, the way leads to any stone at which its arrow points. The king's stone has to be the last of all.
/// </summary>
public sealed class StoneTests : IDisposable
{
    private readonly BuiltLevel _game = new(719);
    private readonly Wyx04manager _stones;

    public StoneTests()
    {
        _game.Player.Tap("startingSkipBtn");
        _game.Player.Wait(8); // By then, the phone has shown the first task.
        _stones = _game.Find<Wyx04manager>();
        _stones.puzzleManager!.PuzzleOpen();
        _game.Player.Wait(1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void There_is_exactly_one_way_over_all_stones()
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
    public void The_kings_stone_resets_the_puzzle_with_a_remark_if_it_is_touched_too_early()
    {
        Tap("S1 S6 S12 S7"); // Two touches are ignored: the first stone doesn't point at S1, and the player has been on S12.
        Assert.Equal(["S12", "S6", "S7"], _stones.clickedPoints.Select(stone => stone.Node.Name));
        Tap("S5");
        Assert.Equal("L719_CrownEarly", _game.Level.AlphaTextManager!.AlphaText!.LocalizationKey);
        _game.Player.Wait(1);
        Assert.Single(_stones.clickedPoints);
        Assert.False(_stones.IsSolved);
    }

    [Fact]
    public void Steps_can_be_taken_back_up_to_the_first_stone()
    {
        Tap("S6 S7 OneBack S9 S15 OneBack OneBack S7");
        Assert.Equal(["S12", "S6", "S7"], _stones.clickedPoints.Select(stone => stone.Node.Name));
        Tap("OneBack OneBack");
        Assert.Null(_game.Player.FindTouchable("OneBack")); // The first stone can't be taken back.
    }

    private void Tap(string stones)
    {
        foreach (string stone in stones.Split(' '))
            _game.Player.Tap(stone);
    }
}
