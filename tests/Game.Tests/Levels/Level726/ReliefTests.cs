using Quor_Common;

namespace Game.Tests.Levels.Level726;

/// <summary>The sentry is relieved by himself.</summary>
public sealed class ReliefTests
{
    [Fact]
    public void He_is_relieved_also_in_a_game_that_was_left_when_he_still_wanted_a_touch()
    {
        using var game = new BuiltLevel(726);
        foreach ((int part, int[] steps) in ((int, int[])[])[(3, [0]), (11, [0, 1]), (12, [0, 1]), (9, [1, 0])])
            SaveManager.LevelData.JSONCompletedAnimationTypesID.Add(new JSONIntKeyListValue { key = part, values = [.. steps] });
        game.Level.AddCustomStringToSaveData("FirstDialougeSaved");
        game.Level.AddCustomStringToSaveData("TaskOneCompleted");
        game.Restart();
        game.Player.Until(() => SaveManager.LevelData.customSave.Contains("EndingCutsceneStarted"), "the ending");
    }
}
