using System.Numerics;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class CloseUpTests
{
    [Fact]
    public void Closing_an_inner_close_up_leads_back_to_the_outer_one()
    {
        using var game = new SampleLevelGame();
        ZoomShotManager views = game.Find<ZoomShotManager>();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap("ToNote");
        game.UntilFree();
        Assert.Equal("note", views.OpenedZoomShot!.Name);
        Assert.False(game.Node("Shelf").IsOn);

        game.Player.Tap("CloseUps/Frame/Corner/Close");
        Assert.Equal("shelf", views.OpenedZoomShot!.Name);
        game.Player.Tap(new Vector2(0, 5)); // A touch beside the close-up closes it.
        game.UntilFree();
        Assert.Null(views.OpenedZoomShot);
        Assert.False(game.Level.IsInZoomShot);
    }

    [Fact]
    public void Opening_a_close_up_hides_an_older_remark_but_not_one_that_the_same_touch_shows()
    {
        using var game = new SampleLevelGame("""
            in ToNote
              OnClick = AlphaTextManager.ShowAlphaText("Study_Key")
            """);
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        remarks.ShowAlphaText("Study_Coin");
        game.Player.Wait(0.5f);
        game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.False(remarks.IsShowingText);

        game.Player.Tap("ToNote");
        game.UntilFree();
        Assert.True(remarks.IsShowingText);

        game.Player.Tap("CloseUps/Frame/Corner/Close");
        game.UntilFree();
        Assert.False(remarks.IsShowingText);
    }

    [Fact]
    public void Opening_a_close_up_also_hides_a_remark_that_was_shown_while_the_finger_was_held_down()
    {
        using var game = new SampleLevelGame();
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        remarks.ShowAlphaTextHeld("Study_Coin");
        game.Player.Wait(0.5f);
        remarks.HideAlphaText();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.False(remarks.IsShowingText);
    }

    [Fact]
    public void Escape_does_not_close_a_close_up_while_touches_are_held_off()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Node("Interface/AnimationCanvas").Show();
        game.Player.Press(Engine.Key.Escape);
        game.UntilFree();
        Assert.True(game.Level.IsInZoomShot);
        game.Node("Interface/AnimationCanvas").Hide();
        game.Player.Press(Engine.Key.Escape);
        game.UntilFree();
        Assert.False(game.Level.IsInZoomShot);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Escape_during_a_step_closes_the_close_up_afterwards_unless_it_closes_a_page_over_it(bool isPageOpen)
    {
        using var game = new SampleLevelGame("Menu: order=90 +hidden BackKey OnPressed=Menu.Hide");
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap("Lens");
        game.UntilFree();
        game.Player.Drag("lens", "Lock");
        game.Node("Menu").IsOn = isPageOpen;
        game.Player.Frame();
        Assert.False(game.IsFree);
        game.Player.Press(Engine.Key.Escape);
        Assert.False(game.Node("Menu").IsOn);
        game.UntilFree();
        game.Player.Wait(1);
        Assert.Equal(isPageOpen, game.Level.IsInZoomShot);
    }

    [Fact]
    public void Closing_a_thing_that_was_opened_over_a_close_up_leads_back_there_while_its_button_exists()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Letter");
        game.UntilFree();
        foreach (bool isLeft in (bool[])[true, false])
        {
            game.Player.Tap("ToShelf");
            game.UntilFree();
            game.Player.Tap(game.Level.InventoryObjectManager!.FindInventoryObject(3)!.InventorySlot!.Node.WorldPosition);
            game.UntilFree();
            Assert.Equal("page", game.Find<InnerPanelManager>().OpenedInnerPanel?.Name);
            game.Node("ToShelf").IsOn = isLeft;
            game.Player.Tap("Panels/Close");
            game.UntilFree();
            Assert.Equal((isLeft ? "shelf" : null, null), (game.Level.ZoomShotManager!.OpenedZoomShot?.Name, game.Find<InnerPanelManager>().OpenedInnerPanel));
            game.Level.ZoomShotManager.CloseAllZoomShots(false);
            game.UntilFree();
        }
    }

    [Fact]
    public void Closing_a_thing_that_was_opened_over_a_close_up_sounds_like_closing()
    {
        using var game = new SampleLevelGame("""
            in Rooms/Study
              Sounds: Speaker QuorAudioManager AudioSource=.
            """);
        game.Player.Tap("Letter");
        game.UntilFree();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap(game.Level.InventoryObjectManager!.FindInventoryObject(3)!.InventorySlot!.Node.WorldPosition);
        game.UntilFree();

        QuorAudioManager sounds = game.Find<QuorAudioManager>();
        sounds.ZoomShotOpenSound = Constant(-0.2f);
        sounds.InnerPanelCloseSound = Constant(0.5f);
        game.Player.Tap("Panels/Close");
        float[] heard = new float[Engine.Mixer.Rate / 50 * 2];
        game.Player.App.Mixer.Mix(heard);
        Assert.Equal((true, false), (Array.Exists(heard, static sample => sample > 0.4f), Array.Exists(heard, static sample => sample < 0)));

        static Engine.SoundClip Constant(float sample) => new("sound", 1000, [.. Enumerable.Repeat(sample, 400)]);
    }

    [Fact]
    public void Reading_a_clue_makes_another_close_up_available_which_it_still_is_after_a_restart()
    {
        using var game = new SampleLevelGame();
        game.Find<ZoomShotManager>().OpenNewZoomShot(2);
        game.UntilFree();
        game.Restart();
        Assert.True(game.Find<ZoomShotManager>().FindZoomShot(3)!.CanClick);
    }

    [Fact]
    public void A_touch_meant_for_a_close_up_that_closes_by_itself_reaches_nothing_behind_it()
    {
        var cross = new Vector2(6.69f, 4.14f);
        using var game = new SampleLevelGame("""
            in Coin
              at = 6.69,4.14
            """);

        // The player can close it sooner, and go on at once.
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Level.DoNextOnComplete(DoNextOnComplete.CloseZS, -1, 1.6f);
        game.Player.Wait(0.2f);
        game.Player.Tap(cross);
        game.Player.Wait(0.5f);
        Assert.False(game.Level.IsInZoomShot);
        game.Player.Tap(game.Node("Letter").WorldPosition);
        Assert.False(game.Node("Letter").IsOn);
        game.Player.Wait(2);

        // If the player touches the cross just after it has closed, nothing happens in the room, also by a double click.
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Level.DoNextOnComplete(DoNextOnComplete.CloseZS, -1, 0.2f);
        game.UntilFree();
        game.Player.Tap(game.Node("ToShelf").WorldPosition);
        game.Player.Wait(1);
        Assert.False(game.Level.IsInZoomShot);
        game.Player.Tap(cross);
        game.Player.Tap(cross);
        Assert.True(game.Node("Coin").IsOn);
        game.Player.Wait(0.5f);
        game.Player.Tap(cross);
        Assert.False(game.Node("Coin").IsOn);
    }

    /// <param name="seconds">How long after the press that opens the close-up.</param>
    [Theory]
    [InlineData(0.1f, false)] // Meant for something in the room.
    [InlineData(0.2f, true)]
    public void A_tap_on_what_lies_in_a_close_up_counts_while_that_still_opens(float seconds, bool counts)
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("ToShelf");
        game.Player.Wait(seconds);
        game.Player.Tap(new Vector2(-3, 0));
        game.Player.Wait(1);
        Assert.Equal((true, !counts), (game.Level.IsInZoomShot, game.Node("Lens").IsOn));
    }

    [Theory]
    [InlineData("ToShelf", 0.02f)]
    [InlineData("ToShelf", 0.2f)]
    [InlineData("Steps", 0.02f)]
    [InlineData("Steps", 0.4f)]
    public void A_thing_can_be_dragged_while_a_close_up_opens_or_the_room_changes(string way, float seconds)
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID]
                9 Slot
                  0 DragDrop 2 +CanDragDrop AnimationClip=Chest/open
                10 Hatch
                  0 DragDrop 2 +CanDragDrop AnimationClip=Chest/open
            in CloseUps/Views/Shelf
              Slot: at=-4,-2 size=2,2 Plate AnimationController
            in Rooms/Cellar
              Hatch: at=-4,-2 size=2,2 Plate AnimationController
            in Rooms/Study
              Steps: at=-7,2 size=2,2 Plate Button OnClick=BaseLevelManager.ChangeToBG(1)
            """);
        game.Player.Tap("Coin");
        game.Player.Wait(3);
        Vector2 coin = game.Player.PointOf("coin");
        game.Player.Tap(way);
        game.Player.Wait(seconds);
        game.Player.Drag(coin, new Vector2(-4, -2));
        game.Player.Wait(2);
        Assert.Empty(game.ThingsInTray);
    }

    [Fact]
    public void A_thing_dragged_to_the_room_just_as_a_close_up_opens_flies_to_the_object_in_it_that_needs_it()
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID]
                9 Slot
                  0 DragDrop 2 +CanDragDrop AnimationClip=Chest/open
            in CloseUps/Views/Shelf
              Slot: at=-4,-2 size=2,2 Plate AnimationController
            """);
        game.Player.Tap("Coin");
        game.Player.Wait(3);
        Vector2 coin = game.Player.PointOf("coin"), shelf = game.Player.PointOf("ToShelf");
        game.Player.Tap("ToShelf");
        game.Player.Wait(0.1f);
        game.Player.Drag(coin, shelf);
        game.Player.Wait(3);
        Assert.Empty(game.ThingsInTray);
    }

    /// <summary>Both taps come before the close-up has closed.</summary>
    [Fact]
    public void A_thing_can_be_tapped_and_used_while_the_player_s_close_up_still_closes()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Drawer");
        game.Player.Wait(4);
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap(new Vector2(6.69f, 4.14f));
        game.Player.Wait(0.1f);
        game.Player.Tap(game.Find<InventoryObjectManager>().FindInventoryObject(1)!.InventorySlot!.Node.WorldPosition);
        game.Player.Wait(0.1f);
        game.Player.Tap(game.Node("Chest").WorldPosition);
        game.Player.Wait(2);
        Assert.Equal(6, game.Node("Chest").Turn, 0.1);
    }

    [Fact]
    public void The_hint_button_can_be_tapped_while_a_close_up_is_about_to_close_by_itself()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Level.DoNextOnComplete(DoNextOnComplete.CloseZS, -1, 0.5f);
        game.Player.Wait(0.2f);
        game.Player.Tap(game.Node("HintButton").WorldPosition);
        game.Player.Wait(2);
        Assert.Equal((false, true), (game.Level.IsInZoomShot, game.Node("HintGameObject").IsOn));
    }

    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(0, true)] // About what has closed it.
    public void An_older_remark_disappears_with_a_close_up_that_closes_by_itself(float age, bool stays)
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Level.ShowAlphaText("Study_Key");
        game.Player.Wait(age);
        game.Level.DoNextOnComplete(DoNextOnComplete.CloseZS, -1, 0.5f);
        game.Player.Wait(1);
        Assert.Equal((false, stays), (game.Level.IsInZoomShot, game.Level.AlphaTextManager!.IsShowingText));
    }

    [Fact]
    public void A_tap_in_the_room_counts_while_the_player_s_close_up_still_closes_but_not_a_second_one_on_its_cross()
    {
        var cross = new Vector2(6.69f, 4.14f);
        using var game = new SampleLevelGame("""
            in Coin
              at = 6.69,4.14
            """);
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap(cross);
        game.Player.Tap(cross);
        game.Player.Wait(1);
        Assert.True(game.Node("Coin").IsOn);

        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap(cross);
        game.Player.Wait(0.2f);
        game.Player.Tap(game.Node("Letter").WorldPosition);
        game.Player.Wait(1);
        Assert.Equal((true, false), (game.Node("Coin").IsOn, game.Node("Letter").IsOn));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("in ToShelf +hidden", false)] // The button may still appear.
    [InlineData("Window: order=44 size=20,11.25 Plate", false)] // The player taps in a puzzle over the room.
    public void What_had_a_close_up_answers_a_tap_when_there_is_nothing_more_to_do(string more, bool answers)
    {
        using var game = new SampleLevelGame(more);
        var shelf = game.Node("ToShelf");
        shelf.Hide();
        game.Player.Tap(shelf.WorldPosition);
        Assert.Equal(answers, game.Find<AlphaTextManager>().IsShowingText);
    }

    [Fact]
    public void What_had_a_close_up_does_not_answer_while_the_phone_covers_it()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        var shelf = game.Node("ToShelf");
        shelf.Hide();
        game.Level.TaskManager!.LevelPhone.LevelPhoneCanvas!.Show();
        game.Player.Tap(shelf.WorldPosition);
        Assert.NotEqual("CloseUp_Done", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
    }

    [Fact]
    public void For_a_second_after_a_close_up_has_closed_by_itself_Escape_only_closes_what_lay_over_it()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Find<QuorGameManager>().OpenSettingsPage();
        game.Find<ZoomShotManager>().CloseCurrentZoomShot();
        game.Player.Press(Engine.Key.Escape);
        Assert.False(game.Level.IsInSettingsPage);

        game.Player.Wait(1);
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Find<ZoomShotManager>().CloseCurrentZoomShot();
        game.Player.Wait(0.9f);
        Assert.True(BackKey.Press());
        game.Player.Wait(0.2f);
        Assert.False(BackKey.Press()); // Now the game asks whether to leave.
    }

    /// <param name="seconds">How long after the last thing in the close-up was taken, which closes it after 1.6 seconds.</param>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.7f)]
    public void A_quick_tap_after_Escape_counts_in_the_room_when_a_close_up_closes_by_itself(float seconds)
    {
        using var game = new SampleLevelGame();
        ZoomShots shelf = game.Level.ZoomShotManager!.FindZoomShot(1)!;
        (shelf.NumberOfCollectableObjects, shelf.DoNextOnComplete, shelf.DelayTime) = (1, DoNextOnComplete.CloseZS, 1.6f);
        Vector2 letter = game.Node("Letter").WorldPosition;
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap("Lens");
        game.Player.Wait(seconds);
        game.Player.Press(Engine.Key.Escape);
        game.Player.Wait(0.1f);
        game.Player.Tap(letter);
        game.Player.Wait(4);
        Assert.Contains("letter", game.ThingsInTray);
    }

    /// <summary>Scripts can open and close close-ups at any moment. The last call counts, and touches never stay held off.</summary>
    /// <param name="open">Name of the close-up that is open in the end, or null.</param>
    [Theory]
    [InlineData("a view that can't be opened yet", null)]
    [InlineData("closing what is still opening", null)]
    [InlineData("opening another one while one closes", "note")]
    [InlineData("a late close that finds another view", "note")]
    [InlineData("a panel over a close-up", null)]
    public void Touches_work_again_whatever_a_script_opens_and_closes_at_once(string what, string? open)
    {
        using var game = new SampleLevelGame();
        ZoomShotManager views = game.Find<ZoomShotManager>();
        switch (what)
        {
            case "a view that can't be opened yet":
                views.OpenNewZoomShot(3, 0.2f);
                break;
            case "closing what is still opening":
                views.OpenNewZoomShot(1);
                game.Player.Wait(0.1f);
                views.CloseCurrentZoomShot();
                break;
            case "opening another one while one closes":
                views.OpenNewZoomShot(1, false);
                game.Player.Frame();
                views.CloseCurrentZoomShot();
                game.Player.Wait(0.1f);
                views.OpenNewZoomShot(2);
                break;
            case "a late close that finds another view":
                views.OpenNewZoomShot(1, false);
                game.Player.Frame();
                views.CloseCurrentZoomShot(0.5f);
                views.OpenNewZoomShot(2);
                break;
            case "a panel over a close-up":
                views.OpenNewZoomShot(1, false);
                game.Player.Frame();
                game.Find<InnerPanelManager>().OpenNewInnerPanel(1);
                break;
        }

        game.Player.Wait(1);
        Assert.True(game.IsFree);
        Assert.Equal(open, views.OpenedZoomShot?.Name);
        Assert.Equal(open != null, game.Level.IsInZoomShot);
    }
}
