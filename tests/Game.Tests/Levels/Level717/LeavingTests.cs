using Quor_Common;

namespace Game.Tests.Levels.Level717;

/// <summary>
/// After the touch on the snake, a lot happens by itself, until the ferry stands upright. Players who leave meanwhile must not miss any of it.
/// </summary>
public sealed class LeavingTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ferry_stands_upright_in_the_end_whenever_the_player_leaves(bool isKilled)
    {
        for (float seconds = 0.5f; seconds < 16; seconds += 1)
        {
            using BuiltLevel game = StartAtSnake();
            game.Player.Wait(seconds);
            game.Restart(isKilled);
            game.Player.Until(game.ReadNextLine, $"the captain, {seconds} s after the snake");
            while (game.ReadNextLine())
                game.Player.Wait(0.1f);
            game.Player.Tap("ToPost");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_snake_drinks_again_after_each_restart_until_she_was_seen_to_the_end(bool isKilled)
    {
        using BuiltLevel game = StartAtSnake();
        game.Player.Until(() => Bilge().IsShown, "the bilge");
        game.Player.Wait(3);
        int steps = SaveManager.LevelData.currentObjectCount;
        for (int visits = 0; visits < 2; visits++)
        {
            game.Restart(isKilled);
            game.Player.Until(() => Bilge().IsShown, "the bilge again");
            game.Player.Wait(3);
            Assert.Equal((true, steps), (Bilge().IsShown, SaveManager.LevelData.currentObjectCount));
        }

        game.Player.Until(game.ReadNextLine, "the captain");
        game.Restart(isKilled);
        game.Player.Wait(3);
        Assert.False(Bilge().IsShown);

        Engine.Node Bilge() => game.Player.Find("Bilge")!;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ferrys_crossing_is_seen_before_the_phone_shows_that_the_task_is_done(bool isLeft)
    {
        LevelTour tour = LevelTour.Of(717);
        using var game = new GuidedLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != "Press").Where(line => !game.IsNotNeeded(line)))
            game.Do(line);
        game.Do("tap Press");
        if (isLeft)
            game.Restart();
        LevelPhone phone = game.Find<TaskManager>().LevelPhone;
        while (!game.ReadNextLine())
        {
            Assert.False(phone.LevelPhoneCanvas!.IsOn);
            game.Player.Wait(0.1f);
        }

        while (game.ReadNextLine())
            game.Player.Wait(0.1f);
        game.Player.Until(() => phone.LevelPhoneCanvas!.IsOn, "the shell");
    }

    [Fact]
    public void After_leaving_while_a_door_opened_the_level_can_be_finished_by_hints()
    {
        LevelTour tour = LevelTour.Of(717);
        using var game = new GuidedLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != "Whistle").Where(line => !game.IsNotNeeded(line)))
            game.Do(line);
        game.Restart();
        new HintFollower(game).PlayToEnd();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_chain_looks_mended_in_the_tray_and_is_taken_by_a_tap_there_or_when_its_panel_closes(bool isClosed)
    {
        LevelTour tour = LevelTour.Of(717);
        using var game = new GuidedLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != "RightEnd").Where(line => !game.IsNotNeeded(line)))
            game.Do(line);
        Assert.Equal("717/items/chain-hooked", InTray());
        game.Restart();
        Assert.Equal("717/items/chain-hooked", InTray());
        game.Do("drag chain-eye RightEnd");
        Assert.Equal("717/items/chain-whole", InTray());
        game.Player.Wait(2);
        game.Player.Tap(isClosed ? "Panels/Close" : "loose-chain");
        game.Player.Wait(4);
        Assert.NotNull(game.Player.FindTouchable("whole-chain"));
        Assert.True(game.Find<BaseHintManager>().HintClueObjects.Find(hint => hint.Name == "whole-chain")!.IsCompleted);

        string? InTray() => game.Find<InventoryObjectManager>().FindInventoryObject(10)!.InventorySlot!.InventoryObjectImage!.Art?.Name;
    }

    /// <summary>The level at the moment in which the snake was touched.</summary>
    private static BuiltLevel StartAtSnake()
    {
        var game = new BuiltLevel(717);
        game.Player.Tap("SkipArrival");
        game.Player.Tap("Speech/Close");
        game.Player.Wait(5); // By then, the phone has shown the first task.
        game.Level.ZoomShotManager!.OpenNewZoomShot(3, false);
        game.Level.AnimationManager!.PlayAnimation(6, 0);
        game.Player.Tap("Snake");
        return game;
    }
}
