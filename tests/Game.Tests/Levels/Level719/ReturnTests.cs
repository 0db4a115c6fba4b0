using Quor_Common;

namespace Game.Tests.Levels.Level719;

/// <summary>What the level shows to players who have left in the middle of something.</summary>
public sealed class ReturnTests
{
    /// <summary>If a task were left out, the phone would never tell that all are done, and the last cut-scene wouldn't start by itself.</summary>
    [Fact]
    public void A_player_who_leaves_before_the_phone_has_closed_still_sees_the_first_task_done()
    {
        using var game = new BuiltLevel(719);
        ReturnWith(game, "CutsnceOneHasEnded TaskOneCompleted CutsceneTwohasshow CutsnceTwoHasEnded BricksFall");
        game.Player.Wait(8);
        Assert.True(game.Find<TaskManager>().IsTaskShown[0]);
        ReturnWith(game, "TaskTwoCompleted");
        game.Player.Until(() => game.Player.Find("Stairs")!.IsOn);
    }

    /// <summary>Saves flags, and restarts the game.</summary>
    private static void ReturnWith(BuiltLevel game, string flags)
    {
        foreach (string flag in flags.Split(' '))
            game.Level.AddCustomStringToSaveData(flag);
        game.Restart();
    }
}
