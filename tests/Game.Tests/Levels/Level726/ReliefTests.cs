using Quor_Common;

namespace Game.Tests.Levels.Level726;

/// <summary>The end of the level, when the sentry is relieved. In older versions, the player had to touch him for that.</summary>
public sealed class ReliefTests
{
    [Fact]
    public void A_save_of_an_older_version_in_which_the_sentry_was_not_touched_yet_goes_on_to_the_ending()
    {
        using var game = new BuiltLevel(726);
        foreach ((int part, int[] steps) in ((int, int[])[])[(3, [0]), (11, [0, 1]), (12, [0, 1]), (9, [1, 0])])
            SaveManager.LevelData.JSONCompletedAnimationTypesID.Add(new JSONIntKeyListValue { key = part, values = [.. steps] });
        game.Level.AddCustomStringToSaveData("FirstDialougeSaved");
        game.Level.AddCustomStringToSaveData("TaskOneCompleted");
        game.Restart();
        game.Player.Until(() => TestGame.HasFlag("EndingCutsceneStarted"), "the ending");
    }

    /// <summary>The player can take the drum before they see the lever.</summary>
    [Fact]
    public void The_drummer_takes_the_drum_before_the_lever_is_up_and_the_sentry_still_tells_where_that_is()
    {
        using var game = new GuidedLevel(726);
        foreach (WalkthroughLine line in LevelTour.Of(726).Walkthrough.Lines.TakeWhile(static line => line.Text != "tap Hangers").Where(line => !game.IsNotNeeded(line)))
            game.Do(line);
        game.Do("tap Cards");
        game.Do("tap BG2/Drum");
        game.Do("drag drum Band4");
        game.Player.Wait(2);
        Assert.True(game.Node("BoyDrum").IsOn);
        game.Do("tap Directions");
    }
}
