using System.Numerics;
using Engine;
using Game.Tests.Levels;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class StepTests
{
    [Theory]
    [InlineData(0.1f)] // While the drawer is still moving,
    [InlineData(1.1f)] // while the key flies,
    [InlineData(3f)] // when all is done.
    public void What_a_step_hands_out_arrives_whenever_the_player_leaves(float leavesAfter)
    {
        using var game = new StudyGame();
        game.Player.Tap("Drawer");
        game.Player.Wait(leavesAfter);

        for (int visit = 0; visit < 2; visit++)
        {
            game.Restart();
            game.Player.Wait(2);
            Assert.Equal(-1.6f, game.Node("Drawer").Position.Y, 3);
            Assert.Equal(["key"], Bar(game));
            Assert.Equal(1, game.Find<AnimationManager>().FindAnimations(1)!.CurrentIndex);
            Assert.Empty(SaveManager.LevelData.JSONUnfinishedAnimationTypesID);
            Assert.True(game.IsFree);
        }
    }

    [Fact]
    public void A_chain_plays_in_order_and_counts_each_step_once()
    {
        using var game = new StudyGame();
        AnimationManager steps = game.Find<AnimationManager>();
        Animations chest = steps.FindAnimations(2)!;

        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Drag("key", "Chest");
        game.Player.Wait(3); // The key has two uses.
        steps.PlayAnimation(2, 0, true); // The story plays it once more.
        game.UntilFree();
        Assert.Equal((1, false), (chest.CurrentIndex, chest.IsDone));

        game.Player.Drag("key", "Chest");
        game.Player.Wait(3); // The last step follows by itself.
        Assert.Equal((3, true), (chest.CurrentIndex, chest.IsDone));
        Assert.Empty(Bar(game));

        game.Restart();
        Assert.True(game.Find<AnimationManager>().FindAnimations(2)!.IsDone);
        Assert.Empty(Bar(game));
    }

    [Fact]
    public void What_an_unfinished_step_starts_in_the_room_waits_until_all_is_back()
    {
        using var game = new StudyGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip]
                8 Crate
                  0 Clicking Crate/lift +CanClick TriggerButton=Crate
                    InteractionState.objectsToShow = Cat
                9 Cat
                  0 Automatic Cat/wake +CanPlay
            in Rooms/Study
              each Plate Animator [at size]
                Crate -7,-2.5 1.6,1.6
                Cat   -5,-3.5 1,1 +hidden
            in Crate Button AnimationController
              clip lift 0.5
                0 at=-7,-1 0.5
            in Cat AnimationController +IsBG
              clip wake 0.5
                0 turn=20 0.5
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Tap("Crate");
        game.Restart();
        game.Player.Wait(1);
        Assert.Equal(["coin"], Bar(game));
        Assert.Equal(20, game.Node("Cat").Turn);
    }

    [Fact]
    public void A_remark_covers_nothing_that_could_be_touched_next()
    {
        using var game = new StudyGame("""
            in Coin
              at = 1.3,-3.2
            """);
        game.Level.ShowAlphaTextHeld("Study_Drawer");
        game.Player.Wait(0.5f);
        Assert.False(game.Find<AlphaTextManager>().AlphaTextObject!.Covers(game.Node("Coin")));
    }

    [Theory]
    [InlineData("Left", -1)]
    [InlineData("Right", 1)]
    public void A_remark_is_said_on_the_side_of_what_was_touched(string touched, int side)
    {
        using var game = new StudyGame("""
            in Study
              each size=1,1 Button OnClick=AlphaTextManager.ShowAlphaText("Study_Coin") [at]
                Left  -7,0
                Right 7,0
            """);
        game.Player.Tap(touched);
        game.Player.Wait(0.5f);
        Assert.Equal(side, Math.Sign(game.Find<AlphaTextManager>().AlphaTextObject!.Position.X));
    }

    [Fact]
    public void A_remark_makes_room_for_what_lies_behind_its_close_up()
    {
        using var game = new StudyGame();
        Node remark = game.Find<AlphaTextManager>().AlphaTextObject!, coin = game.Node("Coin");
        game.Player.Tap("ToShelf");
        game.Player.Wait(1);
        game.Level.ShowAlphaTextHeld("Study_Drawer");
        game.Player.Wait(0.5f);
        coin.WorldPosition = remark.WorldPosition;
        game.Level.ZoomShotManager!.CloseCurrentZoomShot();
        game.Player.Wait(1);
        Assert.True(remark.IsShown);
        Assert.False(remark.Covers(coin));
    }

    [Fact]
    public void A_remark_stays_while_its_object_is_pressed()
    {
        using var game = new StudyGame();
        Korb_Mirel.DataManager.Instance.gameData.WasTrayShown = true; // What the drawer gives would tell about itself.
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        Vector2 drawer = game.Node("Drawer").WorldPosition;
        game.Player.App.Pointer.Press(drawer);
        game.Player.Wait(4);
        Assert.True(remarks.IsShowingText);
        Assert.Equal("Study_Drawer", remarks.AlphaText!.LocalizationKey);

        game.Player.App.Pointer.Release(drawer);
        game.Player.Wait(remarks.ShowHideTime + remarks.Duration * 0.9f);
        remarks.ShowAlphaTextHeld("Study_Coin"); // It was almost gone: the next one must be read, too.
        game.Player.Wait(remarks.Duration);
        Assert.Equal(1, remarks.TextCanvasGroup!.Alpha);

        remarks.HideAlphaText();
        game.Player.Wait(remarks.ShowHideTime + remarks.Duration + 0.1f);
        Assert.False(remarks.IsShowingText);
    }

    private static IEnumerable<string> Bar(StudyGame game) => InventoryTests.Bar(game);
}
