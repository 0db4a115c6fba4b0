using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

/// <summary>The first level from its first cut-scene to its end.</summary>
public sealed class WholeLevelTests
{
    private const int Steps = 52;

    /// <summary>What is touched in one go: who leaves between finds it as in the beginning.</summary>
    private static readonly string[] _puzzles = ["Ducks", "Breakfast", "FruitBoard", "Lock"];

    [Fact]
    public void The_walkthrough_leads_to_the_end()
    {
        using var game = new Breakfast716();
        int steps = 0;
        var music = new List<int>();
        foreach (string line in Breakfast716.Walkthrough)
        {
            new PlayScript(line, [line]).Play(game.Player, "");
            if (game.IsOver)
                continue;
            steps = game.Find<ProgressManager>().currentObjectCount;
            music.Add(game.Find<GrowingMusic>().Heard);
        }

        Assert.True(game.IsOver);
        Assert.Equal(Steps, steps);
        Assert.Equal([0, 1, 2, 3], music.Distinct()); // It begins in the kitchen, and grows.
    }

    /// <summary>After every touch: at once, in the middle of what it began, or when it is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_after_every_step_still_reaches_the_end(bool isKilled)
    {
        using var game = new Breakfast716();
        string? puzzle = null;
        int visits = 0;
        foreach (string line in Breakfast716.Walkthrough.Where(line => !IsWay(line)))
        {
            bool isPause = line.StartsWith("wait", StringComparison.Ordinal);
            string? next = isPause ? puzzle : _puzzles.FirstOrDefault(name => IsIn(game, line, name));
            if (!isPause && (next == null || next != puzzle))
            {
                game.Player.Wait(visits++ % 3 * 0.7f);
                if (!game.IsOver)
                    game.Restart(isKilled);
                if (next != null)
                {
                    game.Reach(line);
                    game.Player.Wait(2); // A look at the puzzle.
                }
            }

            puzzle = next;
            game.Do(line);
        }

        Assert.True(game.IsOver);
    }

    /// <summary>These lines depend on where the player is.</summary>
    private static bool IsWay(string line) => line.Contains("Speech") || line.EndsWith("Close", StringComparison.Ordinal) || line.EndsWith("ToHall", StringComparison.Ordinal);

    [Fact]
    public void Who_only_follows_hints_and_skips_the_rest_reaches_the_end()
    {
        using var game = new Breakfast716();
        new HintFollower(game).PlayToEnd();
    }

    [Theory]
    [InlineData("sea-horse soup tea jam cheese sliced-bread sliced-bread")]
    [InlineData("sliced-bread cheese sea-horse tea jam soup sliced-bread")]
    [InlineData("jam sliced-bread sliced-bread cheese sea-horse tea soup")]
    public void The_table_can_be_laid_in_any_order(string order)
    {
        using var game = new Breakfast716();
        foreach ((int thing, int piece) in ((int, int)[])[(3, 0), (6, 0), (7, 0), (0, 0), (1, 0), (9, 0), (9, 1)])
            game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing, piece);
        game.GoTo("ToTable");
        game.Do("tap ToTable");
        game.Do("drag soup Wood");
        Assert.Equal(0, game.Find<LevelManager_716>().DropitemintheTable); // Not on bare wood.
        foreach (string thing in order.Split(' '))
        {
            Assert.Null(game.Player.FindTouchable("Z3/Bell"));
            game.Do($"drag {thing} {(thing is "sea-horse" or "soup" or "tea" ? "Wood" : "Cloth")}");
            game.Player.Wait(1);
        }

        game.Do("tap Z3/Bell");
    }

    private static bool IsIn(Breakfast716 game, string line, string puzzle)
    {
        Node? node = game.Player.Find(line.Split(' ')[^1]);
        while (node != null && node.Name != puzzle)
            node = node.Parent;
        return node != null;
    }
}
