using Engine;
using Quor_Common;

namespace Game.Tests.Levels.Level720;

/// <summary>What only this level does, besides what holds for every level.</summary>
public sealed class WholeLevelTests
{
    private const string Told = "DialougeEndedFist";

    /// <summary>Everything that the bog wants, in other orders than that of the walkthrough.</summary>
    [Theory]
    [InlineData("chain Wagon", "carpet Mud", "loose-end Neck", "mirror Duchess")]
    [InlineData("carpet Mud", "chain Wagon", "loose-end Neck", "mirror Duchess")]
    public void Duchess_pulls_in_whatever_order_she_is_served(params string[] order)
    {
        using var game = new KnownLevel(720);
        ReturnWith(game, $"{Told} Task_1_Completed FirstScutSCneeStarted FirstCutSceneEnded OnBG3BananaDropped2");
        foreach (int thing in (int[])[5, 6, 23])
            game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing);
        game.Player.Wait(12); // She comes, and the phone tells.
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
    public void What_was_found_stays_found_and_all_of_it_leaves_the_chain(string found, bool hasChain)
    {
        using var game = new BuiltLevel(720);
        ReturnWith(game, $"{Told} {found}");
        Assert.Equal(found.Split(' ').Length, game.Find<HiddenGameManager>().CurrentCount);
        Assert.Equal(hasChain, game.Level.InventoryObjectManager!.FindInventoryObjectCollectable(23, 0)!.IsCollected);
        Assert.Equal(hasChain, game.Level.BaseHintManager!.GetHintClueObject(48)!.IsCompleted);
    }

    /// <summary>Otherwise the phone would never tell that all tasks are done, and the level couldn't end.</summary>
    [Fact]
    public void Who_leaves_as_the_fog_rises_still_sees_the_first_task_done()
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

    /// <summary>Only what the fog shows makes the next task plain.</summary>
    [Fact]
    public void The_wagon_becomes_the_task_when_it_has_been_seen()
    {
        using var game = new KnownLevel(720);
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

    /// <summary>The whole chain is too early for her neck, and she says so without showing it from near.</summary>
    [Fact]
    public void Who_drops_a_thing_too_early_on_a_way_to_a_close_up_is_told_at_once()
    {
        using var game = new KnownLevel(720);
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

    private static void ReturnWith(BuiltLevel game, string flags)
    {
        foreach (string flag in flags.Split(' '))
            game.Level.AddCustomStringToSaveData(flag);
        game.Restart();
    }
}
