using System.Numerics;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>Things from the inventory are dragged to where they are used, or tapped and then put there.</summary>
public sealed class ThingUseTests
{
    [Fact]
    public void A_held_thing_goes_back_when_the_player_taps_scenery_that_only_has_a_remark()
    {
        using var game = new SampleLevelGame("""
            in Rooms/Study
              Globe: at=-7,-2.5 size=1.6,1.6 Plate RemarkOnly Button OnClick=AlphaTextManager.ShowAlphaText("Study_Key")
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Tap("coin");
        Assert.True(game.Find<InventoryHand>().Holding!.IsOn);
        game.Player.Tap("Globe");
        Assert.False(game.Find<InventoryHand>().Holding!.IsOn);
        Assert.Equal("Study_Key", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
    }

    [Fact]
    public void A_thing_that_does_not_fit_flies_back_and_one_that_fits_is_used()
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip InventoryUniqueID]
                9 Crate
                  0 DragDrop Crate/lift 2 +CanDragDrop
                    OnDroppedWrong = Refusal.Show
            in Rooms/Study
              Refusal: +hidden
              Crate: at=-7,-2.5 size=1.6,1.6 Plate Animator AnimationController
                clip lift 0.5
                  0 at=-7,-1 0.5
            """);
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        game.UntilFree();

        game.Player.Drag("coin", "Chest"); // The chest needs the key.
        game.Player.Wait(1);
        Assert.Equal(["letter", "coin"], game.ThingsInTray);
        game.Player.Drag("letter", "Crate"); // Things that open a panel can't be dragged out of the inventory, but the crate answers all the same.
        game.Player.Wait(1);
        Assert.Equal((true, 2), (game.Node("Refusal").IsOn, game.ThingsInTray.Count()));

        game.Player.Drag(game.Player.PointOf("coin"), game.Node("Crate").WorldPosition + new Vector2(0.95f, 0)); // A drop at the very edge counts.
        game.Player.Wait(1);
        Assert.Equal(["letter"], game.ThingsInTray);
        Assert.Equal(0, game.Find<InventoryObjectManager>().FindInventoryObjectCollectable(2, 0)!.ObjectLifeTime);
        Assert.False(game.Find<InventoryManager>().IsDragging);
    }

    [Fact]
    public void The_next_thing_can_be_picked_up_while_a_wrong_one_flies_back_to_the_tray()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Drag("coin", "Chest");
        game.Player.Tap("Letter");
        game.UntilFree();
        Assert.Equal(["letter", "coin"], game.ThingsInTray);
    }

    [Fact]
    public void A_second_finger_on_the_slot_of_a_dragged_thing_does_not_drop_it()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.UntilFree();
        Engine.Pointer pointer = game.Player.App.Pointer;
        Vector2 slot = game.Player.PointOf("coin"), beside = slot + new Vector2(0.3f, 0);
        pointer.Press(slot);
        pointer.Move(Vector2.Zero);
        game.Player.Wait(1);
        pointer.Press(slot, 1);
        pointer.Move(beside, 1);
        game.Player.Frame();
        pointer.Release(beside, 1);
        game.Player.Wait(1);
        Assert.True(game.Find<InventoryManager>().IsDragging);
        Assert.DoesNotContain("Drop_", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
    }

    [Fact]
    public void A_thing_dropped_on_the_button_of_a_close_up_opens_the_close_up()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.UntilFree();

        game.Player.Drag("coin", "Drawer"); // This button opens no close-up.
        game.Player.Wait(1);
        Assert.False(game.Level.IsInZoomShot);

        game.Player.Drag("coin", "ToShelf");
        game.Player.Wait(1);
        Assert.Equal("shelf", game.Find<ZoomShotManager>().OpenedZoomShot?.Name);
        Assert.Equal(["coin"], game.ThingsInTray);
        Assert.True(game.IsFree);
    }

    [Fact]
    public void A_touched_thing_is_used_on_the_next_object_that_is_touched()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Tap("coin");
        game.Player.Tap("Chest"); // The chest needs the key.
        game.Player.Wait(1);
        Assert.False(game.Find<InventoryManager>().IsDragging);
        Assert.Equal(["coin", "key"], game.ThingsInTray);

        game.Player.Tap("key");
        game.Player.Tap("Chest");
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(2, 0)!.IsDone);
    }

    [Fact]
    public void A_held_thing_is_carried_into_close_ups_until_Escape_or_a_page_over_the_inventory_puts_it_back()
    {
        using var game = new SampleLevelGame("Page: order=62 size=20,11.25 +hidden Plate");
        game.Player.Tap("Coin");
        game.UntilFree();
        Vector2 slot = game.Player.PointOf("coin");
        game.Player.Tap(slot);
        game.Player.Tap(slot); // Touched twice, as by a double click.
        game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.True(IsHeld());
        game.Player.Press(Engine.Key.Escape);
        Assert.Equal((false, true), (IsHeld(), game.Level.IsInZoomShot));
        game.Player.Press(Engine.Key.Escape);
        game.UntilFree();
        Assert.False(game.Level.IsInZoomShot);

        game.Player.Tap(slot);
        Assert.True(IsHeld());
        game.Node("Page").Show();
        game.Player.Wait(1);
        Assert.False(IsHeld());

        bool IsHeld() => game.Find<InventoryHand>().Holding!.IsOn;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_thing_put_on_the_button_of_a_close_up_is_used_inside_at_once_if_it_fits_there(bool isDragged)
    {
        using var game = new SampleLevelGame();
        TakeLens(game);
        if (isDragged)
        {
            game.Player.Drag("lens", "ToShelf");
        }
        else
        {
            game.Player.Tap("lens");
            game.Player.Tap("ToShelf");
        }

        game.Player.Wait(3);
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(3, 0)!.IsDone);
        Assert.Empty(game.ThingsInTray);
        Assert.True(game.IsFree);
    }

    /// <summary>A player who closes the close-up while it opens, or while the thing flies to its place, has seen enough.</summary>
    [Theory]
    [InlineData(0.32f, false)]
    [InlineData(0.5f, false)]
    [InlineData(0.5f, true)]
    public void A_thing_put_on_the_button_of_a_close_up_is_used_even_if_the_player_closes_the_close_up_at_once(float seconds, bool isByKey)
    {
        using var game = new SampleLevelGame();
        TakeLens(game);
        game.Player.Drag("lens", "ToShelf");
        game.Player.Wait(seconds);
        if (isByKey)
            game.Player.Press(Engine.Key.Escape);
        else
            game.Player.Tap(game.Node("CloseUps/Frame/Corner/Close").WorldPosition);
        game.Player.Wait(4);
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(3, 0)!.IsDone);
        Assert.Equal((false, true), (game.Level.IsInZoomShot, game.IsFree));
        Assert.DoesNotContain("Drop_", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
    }

    [Fact]
    public void A_thing_dropped_on_the_button_of_a_close_up_gets_the_remark_inside_if_it_is_needed_there_later()
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID]
                9 Socket
                  0 DragDrop 2 AnimationClip=Lock/turn
            in InventoryObjectManager
              DropLines [Thing Place LocalizationText]
                coin Socket Study_First
            in Shelf
              Socket: at=0,-2 size=2,2 Plate AnimationController
            texts
              Study_First = The lens first.
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Drag("coin", "ToShelf");
        game.Player.Wait(2);
        Assert.Equal("Study_First", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
        Assert.Equal(["coin"], game.ThingsInTray);
        Assert.True(game.IsFree);
    }

    [Fact]
    public void Dragging_from_the_slot_of_a_thing_that_flies_to_its_place_does_not_block_the_tray()
    {
        using var game = new SampleLevelGame();
        TakeLens(game);
        game.Player.Drag("lens", "ToShelf");
        game.Player.Until(() => game.Find<InventoryManager>().IsDragging); // Now the lens flies to the lock.
        game.Player.Drag("lens", "Lock");
        game.Player.Wait(3);
        game.Player.Tap("CloseUps/Frame/Corner/Close");
        game.UntilFree();
        game.Player.Tap("Coin");
        game.UntilFree();
        Assert.Equal(["coin"], game.ThingsInTray);
    }

    [Theory]
    [InlineData("coin", "letter")]
    [InlineData("letter", "coin")]
    [InlineData("coin", "Letter")] // The letter still lies in the room, and is collected by this.
    public void A_thing_dropped_on_another_one_is_used_in_the_panel_that_the_other_opens(string dragged, string other)
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID]
                9 Seal
                  0 DragDrop 2 +CanDragDrop AnimationClip=Seal/press
            in Page
              Seal: size=2,2 Plate Animator AnimationController
                clip press 0.2
                  0 alpha=0.5 0.2
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Tap("Drawer"); // The key then lies between the two.
        game.Player.Wait(3);
        if (other != "Letter")
            game.Player.Tap("Letter");
        game.UntilFree();
        game.Player.Drag(game.Player.PointOf(dragged), game.Player.PointOf(other));
        game.Player.Wait(2);
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(9, 0)!.IsDone);
        Assert.Equal("page", game.Find<InnerPanelManager>().OpenedInnerPanel?.Name);
        Assert.Equal(["letter", "key"], game.ThingsInTray);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_thing_put_on_the_button_of_a_close_up_with_several_places_is_held_there_and_a_remark_helps_to_choose(bool isDragged)
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID Place LocalizationText]
                9 Hooks
                  0 DragDrop 1 LeftHook Study_Hooks +CanDragDrop +CanShowText AnimationClip=Hooks/hang
                  1 DragDrop 2 RightHook - +CanDragDrop AnimationClip=Hooks/hang
            in Shelf
              Hooks: at=0,-2 Animator AnimationController
                LeftHook: at=-2,0 size=2,2 Plate
                RightHook: at=2,0 size=2,2 Plate
                clip hang 0.2
            texts
              Study_Hooks = Which hook?
            """);
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Tap("Coin");
        game.UntilFree();
        PutOnShelf("coin");
        Assert.Equal("Study_Hooks", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
        game.Player.Tap("RightHook");
        game.Player.Wait(1);
        Assert.Equal(["key"], game.ThingsInTray);
        game.Player.Tap("CloseUps/Frame/Corner/Close");
        game.UntilFree();
        PutOnShelf("key");
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(9, 0)!.IsDone);

        void PutOnShelf(string thing)
        {
            if (isDragged)
            {
                game.Player.Drag(thing, "ToShelf");
            }
            else
            {
                game.Player.Tap(thing);
                game.Player.Tap("ToShelf");
            }

            game.Player.Wait(2);
        }
    }

    [Fact]
    public void A_clue_dropped_on_its_lock_opens_the_close_up_and_there_the_clue()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(more: """
            in Safe
              SolvingManager Clue=Panels/Views/Page
            """);
        game.Player.Tap("Letter");
        game.UntilFree();
        game.Player.Drag("letter", "ToSafe");
        game.Player.Wait(2);
        Assert.Equal("nook", game.Find<ZoomShotManager>().OpenedZoomShot?.Name);
        Assert.Null(game.Find<InnerPanelManager>().OpenedInnerPanel);
        game.Player.Tap("Safe/Wheel1/Up");
        Assert.Equal("Clue_Carried", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
        game.Player.Drag("letter", "Safe");
        game.Player.Wait(2);
        Assert.Equal("page", game.Find<InnerPanelManager>().OpenedInnerPanel?.Name);
        Assert.Equal(["letter"], game.ThingsInTray);
    }

    [Fact]
    public void Scrolling_the_tray_to_its_end_opens_no_panel()
    {
        using var game = new SampleLevelGame("""
            in Tray/Panel/View
              size = 3,1.5
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Tap("Letter");
        game.UntilFree();
        game.Find<InventoryManager>().ScrollRect!.HorizontalPlace = 0.05f;
        game.Player.Frame();
        game.Player.Drag(game.Player.PointOf("coin"), game.Player.PointOf("letter"));
        game.Player.Wait(1);
        Assert.Equal(0, game.Find<InventoryManager>().ScrollRect!.HorizontalPlace);
        Assert.Null(game.Find<InnerPanelManager>().OpenedInnerPanel);
    }

    [Fact]
    public void A_thing_that_scrolls_out_of_sight_can_still_be_lifted_by_the_same_drag()
    {
        using var game = new SampleLevelGame("""
            in Tray/Panel/View
              size = 3,1.5
            """);
        foreach (int thing in (int[])[1, 3, 4, 2])
            game.Find<InventoryObjectManager>().AddInventoryObjectToSlot(thing, 0);
        game.Player.Wait(1);
        Vector2 start = game.Player.PointOf("coin");
        game.Player.App.Pointer.Press(start);
        game.Player.App.Pointer.Move(start + new Vector2(2.4f, 0));
        game.Player.Frame();
        Assert.Null(game.Player.TouchPoint(game.Node("coin")));
        game.Player.App.Pointer.Move(start + new Vector2(2.4f, 2));
        game.Player.Wait(0.5f);
        Assert.True(game.Find<InventoryManager>() is { IsDragging: true, IsScrolling: false });
    }

    [Theory]
    [InlineData("key", "Chest", "Drop_Early0")] // The key fits, but the step can't be done yet.
    [InlineData("coin", "Lid", "Drop_Early0")] // The close-up in which the coin fits opens there, but its button isn't shown yet.
    [InlineData("key", "Lid", "Drop_Wrong0")]
    [InlineData("coin", "Crate", "Drop_Wrong0")]
    [InlineData("letter", "Crate", "Drop_Wrong0")] // The letter can't be dragged out of the inventory, but there is a remark all the same.
    [InlineData("coin", "Drawer", "Study_Own")]
    [InlineData("coin", "Hole", "Study_Refusal")]
    [InlineData("coin", "LeftHook", "Drop_Elsewhere")]
    public void A_thing_dropped_where_it_does_not_fit_brings_a_remark(string thing, string place, string answer)
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID]
                9 Crate
                  0 DragDrop 4 +CanDragDrop AnimationClip=Chest/open
                10 Hole
                  0 DragDrop 4 +CanDragDrop AnimationClip=Chest/open
                    OnDroppedWrong = AlphaTextManager.ShowAlphaText("Study_Refusal")
                11 Hooks
                  0 DragDrop 2 +CanDragDrop AnimationClip=Chest/open Place=RightHook
                12 Slot
                  0 DragDrop 2 +CanDragDrop AnimationClip=Chest/open
            in InventoryObjectManager
              DropLines [Thing Place LocalizationText]
                coin Drawer Study_Own
            in Rooms/Study
              Lid: at=7,1 size=1.6,1.6 Plate Button
              Crate: at=-7,-2.5 size=1.6,1.6 Plate AnimationController
              Hole: at=-7,1 size=1.6,1.6 Plate AnimationController
              Hooks: at=7,-2.5 AnimationController
                LeftHook: at=-0.8,0 size=1.6,1.6 Plate
                RightHook: at=0.8,0 size=1.6,1.6 Plate
            in InStudy
              ToSlot: at=7,1 size=1.6,1.6 +hidden Button
            in CloseUps/Views
              SlotView: +hidden size=12.5,7.8 Plate
                Slot: size=2,2 Plate AnimationController
            in CloseUps
              ZoomShots [UniqueID Name TriggerButton ZoomShotObject]
                9 slot ToSlot SlotView +CanClick
            texts
              Study_Own = Not in there.
              Study_Refusal = It's a hole.
            """);
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        game.UntilFree();
        game.Find<AnimationManager>().SetCanDragDrop(2, 0, false);
        game.Player.Drag(thing, place);
        Assert.Equal(answer, game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false, true)] // By then, a close-up lies over the crate.
    public void A_thing_put_somewhere_during_a_step_waits_there_for_its_end(bool isDragged, bool isUsed, bool isCovered = false)
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip InventoryUniqueID LocalizationText]
                9 Crate
                  0 DragDrop Crate/lift coin Study_Coin +CanDragDrop +CanShowText
            in Rooms/Study
              Crate: at=-7,-2.5 size=1.6,1.6 Plate Animator AnimationController
                clip lift 0.2
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        if (!isDragged)
            game.Player.Tap("coin");
        if (isCovered)
            game.Find<AnimationManager>().FindAnimationTypes(1, 0)!.OnCompleted.Add(() => game.Find<ZoomShotManager>().OpenNewZoomShot(1));
        game.Player.Tap("Drawer"); // Takes a second to open.
        if (isDragged)
            game.Player.Drag("coin", "Crate");
        else
            game.Player.Tap(game.Player.PointOf("Crate"));
        Assert.Equal(("", true), (Refusal(), game.Level.AnimationCanvas!.IsOn));
        game.Player.Wait(1);
        Assert.Equal("", Refusal());
        game.Player.Wait(3);
        Assert.Equal(isUsed ? ["key"] : ["key", "coin"], game.ThingsInTray);
        Assert.False(game.Find<InventoryManager>().IsDragging);

        string Refusal() => game.Find<AlphaTextManager>().AlphaText!.LocalizationKey is var key && key.StartsWith("Drop", StringComparison.Ordinal) ? key : "";
    }

    [Fact]
    public void A_thing_dropped_during_a_step_where_nothing_needs_it_goes_back_at_once()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Tap("Drawer"); // Takes a second to open.
        game.Player.Drag("coin", "Chest");
        Assert.Equal("Drop_Nowhere0", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);
        game.Player.Wait(0.55f);
        Assert.Equal((false, true), (game.Find<InventoryManager>().IsDragging, game.Level.AnimationCanvas!.IsOn));
    }

    [Theory]
    [InlineData("+AutoPlace", "Hooks", true)]
    [InlineData("+AutoPlace", "RightHook", false)] // Something else belongs there.
    [InlineData("", "Hooks", false)]
    public void A_thing_dropped_beside_the_places_of_an_object_finds_its_own_if_they_are_no_riddle(string option, string place, bool isUsed)
    {
        using var game = new SampleLevelGame($$"""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID Place]
                11 Hooks {{option}}
                  0 DragDrop 2 LeftHook +CanDragDrop AnimationClip=Hooks/hang
                  1 DragDrop 1 RightHook +CanDragDrop AnimationClip=Hooks/hang
            in Rooms/Study
              Hooks: at=7,-2.5 size=3,3 Plate Animator AnimationController
                LeftHook: at=-1,0 size=0.8,1.6 Plate
                RightHook: at=1,0 size=0.8,1.6 Plate
                clip hang 0.2
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Drag("coin", place);
        Assert.Equal(isUsed, game.Find<AnimationManager>().FindAnimationTypes(11, 0)!.IsDone);
    }

    [Fact]
    public void The_places_of_an_object_can_be_filled_in_any_order_and_a_hidden_one_as_soon_as_it_is_shown()
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID Place LocalizationText]
                11 Hooks
                  0 DragDrop 4 LeftHook Study_NoHook +CanDragDrop +CanShowText AnimationClip=Hooks/hang
                  1 DragDrop 2 RightHook Study_OneHook +CanDragDrop +CanShowText AnimationClip=Hooks/hang
                    InteractionState.objectsToShow = Shelf
                  2 DragDrop 1 Shelf - +CanDragDrop AnimationClip=Hooks/hang
            in Rooms/Study
              Hooks: at=7,-2.5 Animator AnimationController
                LeftHook: at=-0.8,0 size=1.6,1.6 Plate
                RightHook: at=0.8,0 size=1.6,1.6 Plate
                Shelf: size=3.2,1.6 +hidden Plate
                clip hang 0.2
            texts
              Study_NoHook = Two empty hooks.
              Study_OneHook = One empty hook.
            """);
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Tap("Coin");
        game.UntilFree();
        Drop("key", "LeftHook");
        Assert.Equal(["coin", "key"], game.ThingsInTray);
        Assert.Equal("Study_NoHook", Remark());
        Drop("coin", "RightHook");
        Assert.Equal(["key"], game.ThingsInTray);
        Assert.Equal("Study_OneHook", Remark()); // The left hook is still empty.
        Drop("key", "Shelf");
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(11, 2)!.IsDone);

        void Drop(string thing, string place)
        {
            game.Player.Drag(thing, place);
            game.Player.Wait(3);
            game.UntilFree();
        }

        string Remark()
        {
            game.Player.Tap("Hooks");
            return game.Find<AlphaTextManager>().AlphaText!.LocalizationKey;
        }
    }

    /// <summary>Takes the lens from the shelf's close-up, and closes that.</summary>
    private static void TakeLens(SampleLevelGame game)
    {
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap("Lens");
        game.UntilFree();
        game.Player.Tap("CloseUps/Frame/Corner/Close");
        game.UntilFree();
    }
}
