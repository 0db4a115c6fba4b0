using Engine;
using Quor_Common;

namespace Game.Tests.Levels.Level720;

/// <summary>The fifth level as a whole: what only this level does. Duchess, a steam elephant, has to pull a wagon out of a bog.</summary>
public sealed class WholeLevelTests
{
    private const string Told = "DialougeEndedFist"; // Flag: the first dialogue is over.

    /// <summary>The player gives Duchess all that she needs, in other orders than that of the walkthrough.</summary>
    [Theory]
    [InlineData("chain Wagon", "carpet Mud", "loose-end Neck", "mirror Duchess")]
    [InlineData("carpet Mud", "chain Wagon", "loose-end Neck", "mirror Duchess")]
    public void The_wagon_is_pulled_out_in_whatever_order_the_things_are_used(params string[] order)
    {
        using var game = new GuidedLevel(720);
        ReturnWith(game, $"{Told} Task_1_Completed FirstScutSCneeStarted FirstCutSceneEnded OnBG3BananaDropped2");
        foreach (int thing in (int[])[5, 6, 23])
            game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing);
        game.Player.Wait(12); // Duchess comes, and the phone shows the next task.
        foreach (string use in order)
        {
            if (use.StartsWith("loose", StringComparison.Ordinal))
                game.Do("tap LooseEnd");
            game.Do($"drag {use}");
            game.Player.Wait(4);
        }

        game.Player.Until(() => game.Player.Find("EndScene")!.IsOn);
    }

    [Theory]
    [InlineData("jar compass hammer pot lattern box", true)]
    [InlineData("jar compass hammer pot lattern", false)]
    public void Found_objects_stay_found_after_a_restart_and_finding_all_brings_the_chain(string found, bool hasChain)
    {
        using var game = new BuiltLevel(720);
        ReturnWith(game, $"{Told} {found}");
        Assert.Equal(found.Split(' ').Length, game.Find<HiddenGameManager>().CurrentCount);
        Assert.Equal(hasChain, game.Level.InventoryObjectManager!.FindInventoryObjectCollectable(23, 0)!.IsCollected);
        Assert.Equal(hasChain, game.Level.BaseHintManager!.GetHintClueObject(48)!.IsCompleted);
    }

    /// <summary>If a task were left out, the phone would never tell that all are done, and the level couldn't end.</summary>
    [Fact]
    public void A_player_who_leaves_before_the_fog_scene_still_sees_the_first_task_done()
    {
        using var game = new BuiltLevel(720);
        ReturnWith(game, $"{Told} Task_1_Completed FirstScutSCneeStarted");
        Assert.True(game.Player.Find("FogScene")!.IsOn);
        game.Player.Tap("SkipFog");
        game.Player.Wait(8);
        Assert.True(game.Find<TaskManager>().IsTaskShown[0]);
        ReturnWith(game, "Task_2_Completed");
        game.Player.Until(() => game.Player.Find("EndScene")!.IsOn);
    }

    /// <summary>The next task would mean nothing to players who haven't seen the wagon in the fog yet.</summary>
    [Fact]
    public void The_task_with_the_wagon_comes_after_the_scene_that_shows_it()
    {
        using var game = new GuidedLevel(720);
        ReturnWith(game, $"{Told} Task_1_Completed");
        TaskManager tasks = game.Find<TaskManager>();
        Node fog = game.Player.Find("FogScene")!;
        while (!fog.IsOn)
        {
            Assert.NotEqual("L720_Task1", tasks.LevelPhone.taskText!.LocalizationKey);
            game.Player.Wait(0.25f);
        }

        game.Player.Tap("SkipFog");
        game.Player.Until(() => tasks.LevelPhone.taskText!.LocalizationKey == "L720_Task1");
    }

    /// <summary>The chain can't be put round the neck of Duchess yet. The remark about that comes at once, without opening the close-up.</summary>
    [Fact]
    public void A_thing_dropped_too_early_on_the_button_of_a_close_up_brings_a_remark()
    {
        using var game = new GuidedLevel(720);
        ReturnWith(game, $"{Told} Task_1_Completed FirstScutSCneeStarted FirstCutSceneEnded OnBG3BananaDropped2");
        foreach (int thing in (int[])[5, 23])
            game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing);
        game.Player.Wait(12);
        game.Do("drag carpet Mud");
        game.Player.Wait(4);
        game.Player.Drag("chain", "ToNeck");
        Assert.Equal("L720_ChainEarly", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
        Assert.False(game.Level.IsInZoomShot);
    }

    /// <summary>Saves flags, and restarts the game.</summary>
    private static void ReturnWith(BuiltLevel game, string flags)
    {
        foreach (string flag in flags.Split(' '))
            game.Level.AddCustomStringToSaveData(flag);
        game.Restart();
    }
}
