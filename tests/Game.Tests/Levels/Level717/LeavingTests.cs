using Quor_Common;

namespace Game.Tests.Levels.Level717;

/// <summary>From the snake to the level deck, much happens by itself. Whoever leaves in between must not miss any of it.</summary>
public sealed class LeavingTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ferry_stands_up_whenever_the_player_leaves(bool isKilled)
    {
        for (float seconds = 0.5f; seconds < 16; seconds += 1)
        {
            using BuiltLevel game = AtSnake();
            game.Player.Wait(seconds);
            game.Restart(isKilled);
            game.Player.Until(game.Listen, $"the captain, {seconds} s after the snake");
            while (game.Listen())
                game.Player.Wait(0.1f);
            game.Player.Tap("ToPost");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_while_the_snake_drinks_sees_her_drink(bool isKilled)
    {
        using BuiltLevel game = AtSnake();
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

        game.Player.Until(game.Listen, "the captain");
        game.Restart(isKilled);
        game.Player.Wait(3);
        Assert.False(Bilge().IsShown);

        Engine.Node Bilge() => game.Player.Find("Bilge")!;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void She_is_seen_to_cross_before_the_shell_tells_of_it(bool isLeft)
    {
        LevelTour tour = LevelTour.Of(717);
        using var game = new KnownLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != "Press").Where(line => !game.IsNeedless(line)))
            game.Do(line);
        game.Do("tap Press");
        if (isLeft)
            game.Restart();
        LevelPhone phone = game.Find<TaskManager>().LevelPhone;
        while (!game.Listen())
        {
            Assert.False(phone.LevelPhoneCanvas!.IsOn);
            game.Player.Wait(0.1f);
        }

        while (game.Listen())
            game.Player.Wait(0.1f);
        game.Player.Until(() => phone.LevelPhoneCanvas!.IsOn, "the shell");
    }

    [Fact]
    public void Hints_lead_back_to_a_door_that_opened_unseen()
    {
        LevelTour tour = LevelTour.Of(717);
        using var game = new KnownLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != "Whistle").Where(line => !game.IsNeedless(line)))
            game.Do(line);
        game.Restart();
        new HintFollower(game).PlayToEnd();
    }

    [Fact]
    public void The_tray_shows_which_end_the_chain_has_got_back()
    {
        LevelTour tour = LevelTour.Of(717);
        using var game = new KnownLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != "RightEnd").Where(line => !game.IsNeedless(line)))
            game.Do(line);
        Assert.Equal("717/items/chain-hooked", InTray());
        game.Restart();
        Assert.Equal("717/items/chain-hooked", InTray());
        game.Do("drag chain-eye RightEnd");
        Assert.Equal("717/items/chain-whole", InTray());

        string? InTray() => game.Find<InventoryObjectManager>().FindInventoryObject(10)!.InventorySlot!.InventoryObjectImage!.Art?.Name;
    }

    /// <summary>She has just been touched.</summary>
    private static BuiltLevel AtSnake()
    {
        var game = new BuiltLevel(717);
        game.Player.Tap("SkipArrival");
        game.Player.Tap("Speech/Close");
        game.Player.Wait(5); // The task was shown.
        game.Level.ZoomShotManager!.OpenNewZoomShot(3, false);
        game.Level.AnimationManager!.PlayAnimation(6, 0);
        game.Player.Tap("Snake");
        return game;
    }
}
