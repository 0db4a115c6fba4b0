using Engine;
using Quor_Common;
using Xunit;

namespace Game.Tests.Levels.Level716;

/// <summary>The first level from its first cut-scene to its end.</summary>
public sealed class WholeLevelTests
{
    private const int Steps = 52;

    /// <summary>What is touched in one go: who leaves between finds it as in the beginning.</summary>
    private static readonly string[] Puzzles = ["Ducks", "Breakfast", "FruitBoard", "Lock"];

    [Fact]
    public void The_walkthrough_leads_to_the_end()
    {
        using var game = new Breakfast716();
        int steps = 0;
        foreach (string line in Breakfast716.Walkthrough)
        {
            new PlayScript(line, [line]).Play(game.Player, "");
            if (!game.IsOver)
                steps = game.Find<ProgressManager>().currentObjectCount;
        }

        Assert.True(game.IsOver);
        Assert.Equal(Steps, steps);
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
            if (line.StartsWith("wait", StringComparison.Ordinal))
            {
                game.Do(line);
                continue;
            }

            string? next = Puzzles.FirstOrDefault(name => IsIn(game, line, name));
            if (!game.IsOver && (next == null || next != puzzle))
            {
                game.Player.Wait(visits++ % 3 * 0.7f);
                var w = System.Diagnostics.Stopwatch.StartNew();
                if (!game.IsOver)
                    game.Return(isKilled);
                Console.WriteLine($"return {w.ElapsedMilliseconds}");
            }

            puzzle = next;
                var w2 = System.Diagnostics.Stopwatch.StartNew();
            game.Do(line);
                Console.WriteLine($"{line} {w2.ElapsedMilliseconds}");
        }

        Assert.True(game.IsOver);
    }

    /// <summary>These lines depend on where the player is.</summary>
    private static bool IsWay(string line) => line.Contains("Speech") || line.EndsWith("Close", StringComparison.Ordinal) || line.EndsWith("ToHall", StringComparison.Ordinal);

    [Fact]
    public void Who_only_follows_hints_reaches_the_end()
    {
        using var game = new Breakfast716();
        new HintFollower(game).PlayToEnd();
    }

    private static bool IsIn(Breakfast716 game, string line, string puzzle)
    {
        Node? node = game.Player.Find(line.Split(' ')[^1]);
        while (node != null && node.Name != puzzle)
            node = node.Parent;
        return node != null;
    }
}
