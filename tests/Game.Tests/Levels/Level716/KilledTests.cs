namespace Game.Tests.Levels.Level716;

/// <summary>One touch changes much, and the game may be killed between any two of its steps.</summary>
public sealed class KilledTests
{
    private const int Tries = 8; // Each plays the rest of the level.

    [Fact]
    public void Whatever_the_files_hold_the_level_can_be_finished()
    {
        using var game = new BuiltLevel(716);
        var states = new SavedStates(game);
        foreach (WalkthroughLine line in Walkthrough.Of(716).Lines)
            line.Play(game.Player);
        Assert.Distinct(states.Saves.Where(save => save.File.EndsWith("_Data.json", StringComparison.Ordinal)).Select(save => save.Moment));

        int all = states.Saves.Count;
        for (int state = 0; state < all; state += all / Tries)
        {
            states.Return(state);
            new HintFollower(game).PlayToEnd();
        }
    }
}
