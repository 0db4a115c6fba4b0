using Quor_Common;

namespace Game.Tests.Levels.Level728;

/// <summary>Steps and hints of the thirteenth level that can be done in different orders.</summary>
public sealed class ClockTests
{
    private const int Door = 5, Cage = 24, Wheel = 15, CageBars = 18, Cup = 22, Ball = 9;

    /// <summary>The player can get the ball and make it noon in either order.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_latch_can_be_touched_only_when_the_ball_is_there_and_it_is_noon(bool isBallFirst)
    {
        using var game = new ClockTowerGame();
        game.OpenCloseUp(Cage);
        Play(CageBars, 0);
        Play(isBallFirst ? Cup : Wheel, isBallFirst ? 0 : 1);
        Assert.Null(game.Player.FindTouchable("Latch"));
        Play(isBallFirst ? Wheel : Cup, isBallFirst ? 1 : 0);
        game.OpenCloseUp(Cage);
        game.Player.UntilTouchable("Latch");

        void Play(int animation, int step)
        {
            game.Level.AnimationManager!.PlayAnimation(animation, step);
            game.Player.Wait(8);
        }
    }

    /// <summary>If it got there earlier, the player could do without the cage's lock, and without the telegraph that tells its code.</summary>
    [Fact]
    public void The_ball_gets_into_the_cup_only_when_the_cages_bars_are_up()
    {
        using var game = new ClockTowerGame();
        game.AddToTray(Ball);
        game.Player.Wait(2);
        game.OpenCloseUp(Cage);
        game.Player.Drag("ball", "BehindBars");
        game.Player.Wait(2);
        Assert.False(game.Node("InCup").IsOn);
        game.Level.AnimationManager!.PlayAnimation(CageBars, 0);
        game.Player.Wait(2);
        game.Player.Drag("ball", "AtGate"); // As good as the cup itself.
        game.Player.Wait(2);
        Assert.True(game.Node("InCup").IsOn);
    }

    [Fact]
    public void The_chimes_can_be_played_only_after_their_order_can_be_known()
    {
        using var game = new ClockTowerGame();
        OrderSolving tune = game.Find<OrderSolving>();
        game.OpenCloseUp(5);
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        game.Player.Tap("Chime4");
        Assert.Empty(tune.ClickedOrder);
        Assert.True(remarks.IsShowingText);
        game.Player.Wait(0.5f);
        Assert.All(tune.OrderObjects, chime => Assert.False(remarks.AlphaTextObject!.Covers(chime.Object)));
        game.Player.Until(() => !remarks.IsShowingText);
        game.Player.Tap("Chime1");
        Assert.False(remarks.IsShowingText); // The remark comes only once.

        tune.solvingManager.Unlock();
        game.Player.Tap("Chime4");
        game.Player.Tap("Chime1");
        Assert.Equal([0, 1], tune.ClickedOrder);
        game.Player.Tap("Chime2"); // Wrong: the fifth chime would be next.
        game.Player.Tap("Chime6"); // Wrong as well: the tune begins again.
        game.Player.Wait(3);
        Assert.Empty(tune.ClickedOrder);
        Assert.All(tune.OrderObjects, chime => Assert.False(chime.GlowObject!.IsOn));
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.1f)]
    public void The_tune_can_be_played_quickly(float pause)
    {
        using var game = new ClockTowerGame();
        game.OpenCloseUp(5);
        game.Find<OrderSolving>().solvingManager.Unlock();
        foreach (int chime in (int[])[4, 1, 5, 2, 6, 3])
        {
            game.Player.Tap($"Chime{chime}");
            game.Player.Wait(pause);
        }

        game.Player.Wait(1.5f);
        Assert.True(ClockTowerGame.HasFlag("OrderSolvingCompleted"));
    }

    [Fact]
    public void After_the_keeper_was_asked_about_the_bird_she_stays_so_after_a_restart()
    {
        using var game = new ClockTowerGame();
        Assert.Null(game.Player.FindTouchable("LadyAsked"));
        game.Player.Tap("FirstTouch");
        game.Player.Wait(1);
        Assert.Null(game.Player.FindTouchable("Lady"));
        game.Restart();
        game.Player.Until(() => game.Player.FindTouchable("LadyAsked") != null);
        Assert.Null(game.Player.FindTouchable("Lady"));
    }

    [Fact]
    public void Both_plugs_can_be_taken_out_of_the_door_with_a_restart_in_between()
    {
        using var game = new ClockTowerGame();
        game.Level.AnimationManager!.PlayAnimation(Door, 0);
        game.Player.Wait(2);
        int steps = SaveManager.LevelData.currentObjectCount;
        game.Player.Tap("TakeRed");
        game.Player.Wait(3);
        game.Restart();
        game.Player.Until(() => game.Player.FindTouchable("TakeWhite") != null);
        Assert.Null(game.Player.FindTouchable("TakeRed"));
        game.Player.Tap("TakeWhite");
        game.Player.Wait(3);
        Assert.Equal(2, game.Level.InventoryObjectManager!.FindInventoryObject(4)!.InventorySlot!.CurrentCount);
        Assert.Equal(steps + 2, SaveManager.LevelData.currentObjectCount);
    }

    [Theory]
    [InlineData("WhitePlug CloseUps/Close", "WhiteCord", "RedCord")]
    [InlineData("CloseUps/Close TakeRed", "RedCord", "WhiteCord")] // The plug is taken in the room.
    public void The_level_can_be_finished_if_one_plug_is_used_before_the_other_one_was_found(string touches, string used, string missing)
    {
        using var game = new BuiltLevel(728);
        foreach (WalkthroughLine line in Walkthrough.Of(728).Lines.TakeWhile(line => line.Text != "tap RedPlug"))
            line.Play(game.Player);
        foreach (string name in $"{touches} ToSignal ToSwitchboard".Split(' '))
            game.Player.Tap(name);
        game.Player.Drag("plug", "Cords");
        game.Player.Wait(1);
        Assert.True(game.Player.Find(used)!.IsOn);
        Assert.False(game.Player.Find(missing)!.IsOn);
        new HintFollower(game).PlayToEnd();
    }

    [Fact]
    public void At_noon_the_cuckoos_can_be_touched_and_the_last_one_leaves_a_silver_key()
    {
        using var game = new ClockTowerGame();
        game.Level.ChangeToBG(2);
        game.Player.Until(() => game.Player.FindTouchable("Birds/Bird1") == null && game.Player.FindTouchable("NotYet/Clock1") != null);

        game.Level.AnimationManager!.PlayAnimation(Wheel, 1);
        for (int bird = 1; bird <= 9; bird++)
        {
            Assert.Null(game.Player.FindTouchable("MoonKey"));
            game.Player.Tap($"Birds/Bird{bird}");
            game.Player.Wait(1.2f);
        }

        game.Player.Wait(1.2f); // The key is falling.
        game.Player.Tap("MoonKey");
        Assert.Equal(5, game.Hub.gameData.SilverKeyCount);
    }
}
