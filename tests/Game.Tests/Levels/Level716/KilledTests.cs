namespace Game.Tests.Levels.Level716;

/// <summary>A touch can lead to several saves, and the game may be killed between any two of them.</summary>
public sealed class KilledTests
{
    private const int Tries = 8; // No more, because each try plays the whole rest of the level.

    [Fact]
    public void After_a_kill_at_any_moment_the_level_can_be_finished()
    {
        using var game = new BuiltLevel(716);
        var states = new SavedStates(game);
        foreach (WalkthroughLine line in Walkthrough.Of(716).Lines)
            line.Play(game.Player);
        Assert.Distinct(states.Saves.Where(save => save.File.EndsWith("_Data.json", StringComparison.Ordinal)).Select(save => save.Moment));

        int all = states.Saves.Count;
        for (int state = 0; state < all; state += all / Tries)
        {
            states.RestartFrom(state);
            new HintFollower(game).PlayToEnd();
        }
    }
}
