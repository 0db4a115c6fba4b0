using System.Numerics;
using Engine;
using Game.Tests.Levels;
using Quor_Common;
using SkiaSharp;

namespace Game.Tests.Interactions;

public sealed class StepTests
{
    /// <summary>A step in a close-up, which takes 1.5 seconds.</summary>
    private const string CrateOnShelf = """
        in AnimationManager
          Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip]
            9 Crate
              0 Clicking Crate/lift +CanClick TriggerButton=Crate
        in CloseUps/Views/Shelf
          Crate: at=0,-2 size=1.6,1.6 Plate Button Animator AnimationController
            clip lift 1.5
        """;

    [Theory]
    [InlineData(0.1f)] // The drawer is still moving.
    [InlineData(1.1f)] // The key is on its way to the inventory.
    [InlineData(3f)] // Everything has arrived.
    public void The_thing_that_a_step_gives_is_in_the_tray_whenever_the_game_is_killed(float leavesAfter)
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Drawer");
        game.Player.Wait(leavesAfter);

        for (int visit = 0; visit < 2; visit++)
        {
            game.Restart();
            game.Player.Wait(2);
            Assert.Equal(-1.6f, game.Node("Drawer").Position.Y, 3);
            Assert.Equal(["key"], game.ThingsInTray);
            Assert.Equal(1, game.Find<AnimationManager>().FindAnimations(1)!.CurrentIndex);
            Assert.Empty(SaveManager.LevelData.JSONUnfinishedAnimationTypesID);
            Assert.True(game.IsFree);
        }
    }

    [Fact]
    public void The_steps_of_an_object_play_in_their_order_and_each_counts_once()
    {
        using var game = new SampleLevelGame();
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
        Assert.Empty(game.ThingsInTray);

        game.Restart();
        Assert.True(game.Find<AnimationManager>().FindAnimations(2)!.IsDone);
        Assert.Empty(game.ThingsInTray);
    }

    [Fact]
    public void After_a_restart_an_unfinished_step_is_played_to_its_end_with_all_that_it_starts()
    {
        using var game = new SampleLevelGame("""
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
        Assert.Equal(["coin"], game.ThingsInTray);
        Assert.Equal(20, game.Node("Cat").Turn);
    }

    [Theory]
    [InlineData("Coin", true)]
    [InlineData("Coin", false, "Lid")] // By then, a lid lies over the coin.
    [InlineData("Coin", false, "Crate", "Letter")] // By then, the player points at something else.
    [InlineData("Crate", false)] // A double click doesn't start the second step of the same object.
    public void A_tap_during_a_step_reaches_its_object_after_the_step(string tapped, bool isHeard, string shown = "Crate", string pointed = "")
    {
        using var game = new SampleLevelGame($"""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip]
                9 Crate
                  0 Clicking Crate/lift +CanClick TriggerButton=Crate DoNextOnComplete=CanDoNextAnim
                    OnCompleted = {shown}.Show
                  1 Clicking Crate/lift TriggerButton=Crate
            in Rooms/Study
              Crate: at=-7,-2.5 size=1.6,1.6 Plate Button Animator AnimationController
                clip lift 4.5
              Lid: at=0,-2.4 size=2,2 +hidden Plate Button OnClick=InventoryObjectManager.MoveInventoryObjectToSlot(lens)
            """);
        game.Player.Tap("Crate");
        game.Player.Wait(0.2f);
        game.Player.Tap(game.Player.PointOf(tapped));
        if (pointed != "")
            game.Player.App.Pointer.Move(game.Player.PointOf(pointed));
        game.Player.Wait(0.5f);
        Assert.Empty(game.ThingsInTray);
        game.Player.Wait(5.5f);
        Assert.Equal(isHeard ? ["coin"] : [], game.ThingsInTray);
        Assert.Equal(1, game.Find<AnimationManager>().FindAnimations(9)!.CurrentIndex);
    }

    [Fact]
    public void A_tap_right_after_a_key_was_dropped_on_a_door_leads_through_the_door_as_soon_as_it_is_open()
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip InventoryUniqueID]
                9 Door
                  0 DragDrop Door/unlock 2 +CanDragDrop
                    InteractionState.objectsToShow = Way
                    InteractionState.objectsToHide = Door
            in Rooms/Study
              Way: at=-7,-2.5 size=1.6,1.6 +hidden Plate Button OnClick=BaseLevelManager.ChangeToBG(1)
              Door: at=-7,-2.5 size=1.6,1.6 Plate Animator AnimationController
                clip unlock 1
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        Vector2 door = game.Player.PointOf("Door");
        game.Player.Drag("coin", "Door");
        game.Player.Tap(door);
        game.Player.Wait(3);
        Assert.Equal(1, game.Find<BaseLevelManager>().CurrentBGIndex);
    }

    /// <param name="seconds">When the player taps. The step lasts for a second, and the close-up takes 0.4 seconds to open.</param>
    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(1.25f, false)]
    [InlineData(1.7f, true)]
    public void A_tap_in_the_room_when_a_step_opens_a_close_up_takes_nothing_in_there_before_the_player_has_seen_it(float seconds, bool isTaken)
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip]
                8 Vase
                  0 DragDrop Vase/fall +CanDragDrop InventoryUniqueID=coin
                9 Crank
                  0 Clicking Crank/turn +CanClick TriggerButton=Crank DoNextOnComplete=OpenZS NextID=shelf
            in Rooms/Study
              Vase: at=-3,0 size=1.6,1.6 Plate Animator AnimationController
                clip fall 1
              Crank: at=-7,2 size=1.6,1.6 Plate Button Animator AnimationController
                clip turn 1
            """);
        Vector2 vase = game.Player.PointOf("Vase");
        game.Player.Tap("Crank");
        game.Player.Wait(seconds);
        game.Player.Tap(vase); // The lens on the shelf lies at the same place of the screen.
        game.Player.Wait(3);
        Assert.Equal(isTaken, !game.Node("Lens").IsShown);
    }

    [Fact]
    public void A_close_up_closes_after_a_step_if_the_player_wanted_that_and_a_later_tap_reaches_what_lay_behind_it()
    {
        using var game = new SampleLevelGame(CrateOnShelf + """

            in Rooms/Study
              Bell: at=-8.5,1 size=1.6,1.6 Plate Button OnClick=InventoryObjectManager.MoveInventoryObjectToSlot(lens)
            """);
        Vector2 bell = game.Player.PointOf("Bell");
        game.Player.Tap("ToShelf");
        game.Player.Tap("Crate");
        Vector2 cross = game.Player.PointOf("CloseUps/Close");
        foreach (Vector2 tapped in new[] { cross, cross, bell, bell })
        {
            game.Player.Wait(0.2f);
            game.Player.Tap(tapped);
        }

        Assert.True(game.Node("Shelf").IsShown);
        game.Player.Wait(2);
        Assert.False(game.Node("Shelf").IsShown);
        game.Player.Wait(2);
        Assert.Equal(["lens"], game.ThingsInTray);
    }

    [Fact]
    public void Escape_during_a_step_closes_the_close_up_after_it()
    {
        using var game = new SampleLevelGame(CrateOnShelf);
        game.Player.Tap("ToShelf");
        game.Player.Tap("Crate");
        game.Player.Wait(0.3f);
        game.Player.Press(Key.Escape);
        Assert.True(game.Node("Shelf").IsShown);
        game.Player.Wait(2.5f);
        Assert.False(game.Node("Shelf").IsShown);
    }

    [Theory]
    [InlineData(0.1f, false)] // The old room is still seen clearly.
    [InlineData(0.35f, true)]
    public void A_tap_while_the_room_changes_reaches_what_lies_there_in_the_next_room(float seconds, bool counts)
    {
        using var game = new SampleLevelGame("""
            in Rooms/Cellar
              Bell: at=-7,-2 size=2,2 Plate Button OnClick=InventoryObjectManager.MoveInventoryObjectToSlot(lens)
            in Rooms/Study
              Stairs: at=-7,2 size=2,2 Plate Button OnClick=BaseLevelManager.ChangeToBG(1)
            """);
        game.Player.Tap("Stairs");
        game.Player.Wait(seconds);
        game.Player.Tap(new Vector2(-7, -2));
        game.Player.Wait(3);
        Assert.Equal(counts ? ["lens"] : [], game.ThingsInTray);
    }

    [Fact]
    public void A_room_fades_out_with_the_pictures_among_its_buttons_and_nothing_shows_through_them()
    {
        using var game = new SampleLevelGame("""
            in Study
              Covered: size=20,11.25 Plate colour=#ff0000
            in InStudy
              Cover: size=20,11.25 Plate colour=#00ff00
            """);
        game.Level.ChangeToBG(1);
        game.Player.Wait(0.25f);
        Assert.True(MiddleColour() is { Red: < 0x20, Green: > 0x40 and < 0xc0 });
        game.Level.ChangeToBG(0); // During the fade.
        game.Player.Wait(2);
        Assert.Equal(new SKColor(0, 0xff, 0), MiddleColour());

        SKColor MiddleColour()
        {
            using SKImage picture = game.Player.App.TakeScreenshot(0.1f);
            return picture.PeekPixels().GetPixelColor(picture.Width / 2, picture.Height / 2);
        }
    }

    [Theory]
    [InlineData("Coin", "in Coin\n  at = 1.3,-3.2")]
    [InlineData("Face", "in Study\n  Face: at=1.3,-3.2 size=1,1 Collider KeptVisible")]
    public void A_remark_covers_nothing_that_could_be_touched_next_or_is_kept_visible(string thing, string scene)
    {
        using var game = new SampleLevelGame(scene);
        game.Level.ShowAlphaTextHeld("Study_Drawer");
        game.Player.Wait(0.5f);
        Assert.False(game.Find<AlphaTextManager>().AlphaTextObject!.Covers(game.Node(thing)));
    }

    [Theory]
    [InlineData("Left", -1)]
    [InlineData("Right", 1)]
    public void A_remark_is_shown_on_the_side_of_what_was_touched(string touched, int side)
    {
        using var game = new SampleLevelGame("""
            in Study
              each size=1,1 Button OnClick=AlphaTextManager.ShowAlphaText("Study_Coin") [at]
                Left  -7,0
                Right 7,0
            """);
        game.Player.Tap(touched);
        game.Player.Wait(0.5f);
        Assert.Equal(side, Math.Sign(game.Find<AlphaTextManager>().AlphaTextObject!.Position.X));
    }

    /// <summary>On the right, a remark covers the edge of something wherever it lies.</summary>
    [Fact]
    public void A_remark_covers_the_edge_of_something_rather_than_being_shown_far_from_what_was_touched()
    {
        using var game = new SampleLevelGame("""
            in Study
              Touched: at=7,0 size=1,1 Button OnClick=AlphaTextManager.ShowAlphaText("Study_Coin")
              each Plate Button size=5.5,2 [at]
                Upper1 5,2.2
                Upper2 -0.5,2.2
                Lower1 5,-1.7
                Lower2 -0.5,-1.7
            """);
        game.Player.Tap("Touched");
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        remarks.AlphaText!.TextUI!.Text = "These two have a notice to hold.";
        game.Player.Wait(0.5f);
        Assert.InRange(remarks.AlphaTextObject!.Position.X, 3, 8);
    }

    [Fact]
    public void A_remark_moves_away_from_what_it_would_cover_after_its_close_up_has_closed()
    {
        using var game = new SampleLevelGame();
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
        using var game = new SampleLevelGame();
        Korb_Mirel.DataManager.Instance.gameData.WasTrayShown = true; // Otherwise the first thing in the inventory would bring a remark of its own.
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        Vector2 drawer = game.Node("Drawer").WorldPosition;
        game.Player.App.Pointer.Press(drawer);
        game.Player.Wait(4);
        Assert.True(remarks.IsShowingText);
        Assert.Equal("Study_Drawer", remarks.AlphaText!.LocalizationKey);

        game.Player.App.Pointer.Release(drawer);
        game.Player.Wait(remarks.ShowHideTime + remarks.Duration * 0.9f);
        remarks.ShowAlphaTextHeld("Study_Coin"); // The first remark was almost gone. The next one must be shown for its whole time.
        game.Player.Wait(remarks.Duration);
        Assert.Equal(1, remarks.TextCanvasGroup!.Alpha);

        remarks.HideAlphaText();
        game.Player.Wait(remarks.ShowHideTime + remarks.Duration + 0.1f);
        Assert.False(remarks.IsShowingText);
    }

    [Fact]
    public void The_remark_about_a_pressed_object_fades_out_if_the_object_is_hidden()
    {
        using var game = new SampleLevelGame();
        Vector2 drawer = game.Player.PointOf("Drawer");
        game.Player.App.Pointer.Press(drawer);
        game.Player.Frame();
        game.Node("Drawer").Hide();
        game.Player.App.Pointer.Release(drawer);
        game.Player.Wait(5);
        Assert.False(game.Find<AlphaTextManager>().IsShowingText);
    }

    [Fact]
    public void A_touch_is_heard_if_a_remark_answers_it_or_it_takes_a_thing_from_the_inventory()
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip InventoryUniqueID LocalizationText]
                9 Crate
                  0 DragDrop Crate/lift 2 Study_Drawer +CanDragDrop +CanShowText
            in Rooms/Study
              Clicks: Speaker BaseAudioManager AudioSource=.
              Taps: Speaker QuorAudioManager AudioSource=.
              Crate: at=-7,-2.5 size=1.6,1.6 Plate Animator AnimationController
                clip lift 0.5
                  0 at=-7,-1 0.5
            """);
        var tap = new SoundClip("tap", 1000, [.. Enumerable.Repeat(0.5f, 400)]);
        Korb_Mirel.BaseAudioManager.Instance!.ButtonClick = game.Find<QuorAudioManager>().InventoryObjectClickSound = tap;
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Wait(1);
        Assert.False(IsAnythingHeard());

        game.Player.Tap("Crate");
        Assert.True(IsAnythingHeard());
        game.Player.Wait(1);
        game.Player.Tap("coin");
        Assert.True(IsAnythingHeard());

        bool IsAnythingHeard()
        {
            float[] heard = new float[Mixer.Rate / 50 * 2];
            game.Player.App.Mixer.Mix(heard);
            return Array.Exists(heard, static sample => sample != 0);
        }
    }
}
