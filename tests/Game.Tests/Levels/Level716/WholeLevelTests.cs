using Engine;
using Quor_Common;
using Xunit;

namespace Game.Tests.Levels.Level716;

/// <summary>The first level from its first cut-scene to its end.</summary>
public sealed class WholeLevelTests
{
    [Fact]
    public void The_walkthrough_leads_to_the_end()
    {
        using var game = new Breakfast716();
        int last = 0;
        foreach (string line in Breakfast716.Walkthrough)
        {
            new PlayScript(line, [line]).Play(game.Player, "");
            if (!game.IsOver)
                last = game.Find<ProgressManager>().currentObjectCount;
        }

        Assert.True(game.IsOver);
        Assert.Equal(52, last);
    }
}
