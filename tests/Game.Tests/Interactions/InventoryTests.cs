using System.Numerics;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class InventoryTests
{
    /// <summary>Names of the things in the inventory, from its first slot on.</summary>
    public static IEnumerable<string> ThingsInTray(SampleLevelGame game) => game.Find<InventoryManager>().InventorySlots
        .Where(slot => slot.CurrentSlotIndex != -1).OrderBy(slot => slot.CurrentSlotIndex).Select(slot => slot.Node.Name);

    [Fact]
    public void Two_quick_pick_ups_arrive_one_after_the_other()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        Assert.Equal(["coin"], ThingsInTray(game));
        game.UntilFree();
        Assert.Equal(["letter", "coin"], ThingsInTray(game));
        Assert.All(game.Find<InventoryObjectManager>().InventoryObject.Take(3).Skip(1), kind => Assert.Equal((1, true), (kind.CurrentCount, kind.IsAllCollected)));
    }

    [Fact]
    public void A_thing_is_picked_up_for_good_by_the_first_touch()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        game.Find<InventoryObjectManager>().CollectInventoryObject(3); // The story picks the letter up as well, which must not count twice.
        game.Restart();
        Assert.Equal(["letter", "coin"], ThingsInTray(game));
        Assert.False(game.Node("Coin").IsOn);
        Assert.Equal(1, game.Find<InventoryObjectManager>().FindInventoryObject(3)!.CurrentCount);
    }

    [Theory]
    [InlineData(0.2f, true)] // The thing is still flying to the middle of the screen.
    [InlineData(0.8f, false)] // The thing is shown large, with its name.
    [InlineData(1.6f, true)] // The thing flies into its slot.
    public void A_new_thing_can_be_used_before_it_has_arrived_in_the_tray(float seconds, bool isDragged)
    {
        using var game = new SampleLevelGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip InventoryUniqueID]
                9 Crate
                  0 DragDrop Crate/lift 2 +CanDragDrop
            in Rooms/Study
              Crate: at=-7,-2.5 size=1.6,1.6 Plate Animator AnimationController
                clip lift 0.5
            """);
        game.Player.Tap("Coin");
        game.Player.Wait(seconds);
        Vector2 slot = game.Find<InventoryManager>().InventoryUI[0].WorldPosition, crate = game.Node("Crate").WorldPosition;
        if (isDragged)
        {
            game.Player.Drag(slot, crate);
        }
        else
        {
            game.Player.Tap(slot);
            game.Player.Tap(crate);
        }

        game.Player.Wait(0.2f);
        Assert.Equal(0, game.Find<InventoryObjectManager>().FindInventoryObjectCollectable(2, 0)!.ObjectLifeTime);
        game.UntilFree();
        Assert.Empty(ThingsInTray(game));
    }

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
        Assert.True(game.Find<InventoryManager>().Holding!.IsOn);
        game.Player.Tap("Globe");
        Assert.False(game.Find<InventoryManager>().Holding!.IsOn);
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
        Assert.Equal(["letter", "coin"], ThingsInTray(game));
        game.Player.Drag("letter", "Crate"); // Things that open a panel can't be dragged out of the inventory.
        game.Player.Wait(1);
        Assert.False(game.Node("Refusal").IsOn);

        game.Player.Drag(game.Player.PointOf("coin"), game.Node("Crate").WorldPosition + new Vector2(0.95f, 0)); // A drop at the very edge counts.
        game.Player.Wait(1);
        Assert.Equal(["letter"], ThingsInTray(game));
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
        Assert.Equal(["letter", "coin"], ThingsInTray(game));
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
        Assert.Equal(["coin"], ThingsInTray(game));
        Assert.True(game.IsFree);
    }

    [Fact]
    public void Things_keep_their_slots_when_another_arrives_and_after_a_restart()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.UntilFree();
        Vector2 place = Slot("coin");
        game.Player.Tap("Letter");
        game.UntilFree();
        game.Player.Wait(0.5f);
        Assert.Equal(place, Slot("coin"));
        Assert.True(Slot("letter").X > place.X);

        game.Restart();
        Assert.Equal(place, Slot("coin"));

        Vector2 Slot(string thing) => game.Find<InventoryManager>().InventorySlots.Find(slot => slot.Node.Name == thing)!.Node.WorldPosition;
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
        Assert.Equal(["coin", "key"], ThingsInTray(game));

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

        bool IsHeld() => game.Find<InventoryManager>().Holding!.IsOn;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_thing_put_on_the_button_of_a_close_up_is_used_inside_at_once_if_it_fits_there(bool isDragged)
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap("Lens");
        game.UntilFree();
        game.Player.Tap("CloseUps/Frame/Corner/Close");
        game.UntilFree();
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
        Assert.Empty(ThingsInTray(game));
        Assert.True(game.IsFree);
    }

    [Fact]
    public void Dragging_from_the_slot_of_a_thing_that_flies_to_its_place_does_not_block_the_tray()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap("Lens");
        game.UntilFree();
        game.Player.Tap("CloseUps/Frame/Corner/Close");
        game.UntilFree();
        game.Player.Drag("lens", "ToShelf");
        game.Player.Until(() => game.Find<InventoryManager>().IsDragging); // Now the lens flies to the lock.
        game.Player.Drag("lens", "Lock");
        game.Player.Wait(3);
        game.Player.Tap("CloseUps/Frame/Corner/Close");
        game.UntilFree();
        game.Player.Tap("Coin");
        game.UntilFree();
        Assert.Equal(["coin"], ThingsInTray(game));
    }

    [Theory]
    [InlineData("coin", "letter")]
    [InlineData("letter", "coin")]
    public void A_thing_dropped_on_another_in_the_tray_is_used_in_the_panel_that_the_other_opens(string dragged, string other)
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
        game.Player.Tap("Letter");
        game.UntilFree();
        game.Player.Drag(game.Player.PointOf(dragged), game.Player.PointOf(other));
        game.Player.Wait(2);
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(9, 0)!.IsDone);
        Assert.Equal("page", game.Find<InnerPanelManager>().OpenedInnerPanel?.Name);
        Assert.Equal(["letter", "key"], ThingsInTray(game));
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
        Assert.Equal(["letter"], ThingsInTray(game));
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
        Assert.Equal(isUsed ? ["key"] : ["key", "coin"], ThingsInTray(game));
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

    [Fact]
    public void Things_of_one_kind_can_be_used_in_quick_succession_and_come_back_if_they_have_more_uses()
    {
        using SampleLevelGame game = CreateWithCandles(usesOfFirst: 2, seconds: 1);
        InventoryObjectManager things = game.Find<InventoryObjectManager>();
        things.AddInventoryObjectToSlot(9, 0);
        things.AddInventoryObjectToSlot(9, 1);
        game.Player.Drag("candle", "Crate");
        game.Player.Drag("candle", "Crate");
        game.Player.Wait(4);
        Assert.True(game.Find<AnimationManager>().FindAnimations(9)!.IsDone);
        Assert.Equal([1, 0, 1], UsesOfCandles(things));
        Assert.Equal(["candle"], ThingsInTray(game));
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
        Assert.Equal(["coin", "key"], ThingsInTray(game));
        Assert.Equal("Study_NoHook", Remark());
        Drop("coin", "RightHook");
        Assert.Equal(["key"], ThingsInTray(game));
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

    [Fact]
    public void A_thing_that_the_story_removes_while_it_flies_back_is_gone()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Drag("key", "Chest"); // The key can be used twice, so it flies back.
        game.Player.Until(() => game.Find<InventoryObjectManager>().IsCollecting);
        game.Find<InventoryObjectManager>().RemoveInventoryObject(1);
        game.UntilFree();
        Assert.Empty(ThingsInTray(game));
    }

    [Fact]
    public void A_thing_that_the_story_removes_before_it_flies_to_the_tray_is_gone()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        game.Find<InventoryObjectManager>().RemoveInventoryObject(3);
        game.Player.Wait(5);
        Assert.Equal(["coin"], ThingsInTray(game));
        Assert.True(game.IsFree);
    }

    [Fact]
    public void A_thing_that_the_story_removes_while_the_player_drags_it_is_gone()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.UntilFree();
        Vector2 slot = game.Find<InventoryManager>().InventorySlots[1].Node.WorldPosition;
        game.Player.App.Pointer.Press(slot);
        game.Player.Frame();
        game.Player.App.Pointer.Move(Vector2.Zero);
        game.Player.Frame();
        Assert.NotNull(game.Find<InventoryManager>().CurrentInventoryItem);

        game.Find<InventoryObjectManager>().RemoveInventoryObject(2);
        game.Player.App.Pointer.Release(Vector2.Zero);
        game.Player.Frame();
        Assert.Empty(ThingsInTray(game));
        Assert.False(game.Find<InventoryManager>().IsDragging);
        game.Player.Tap("Letter"); // Nothing can be picked up as long as something is dragged.
        game.UntilFree();
        Assert.Equal(["letter"], ThingsInTray(game));
    }

    [Fact]
    public void Picking_up_another_thing_of_the_same_kind_does_not_change_the_one_in_hand()
    {
        using var game = new SampleLevelGame("""
            in InventoryObjectManager
              InventoryObject [UniqueID Name Sprite TotalCount] Collectables [UniqueID TriggerButton ObjectLifeTime]
                9 candle items/lens 2
                  0 Candle0 1 +CanClick Sprite=items/compass
                  1 Candle1 1 +CanClick
            in Rooms/Study
              Candle0: at=-7,-2.5 size=1.6,1.6 Plate Button
              Candle1: at=-7,2.5 size=1.6,1.6 Plate Button
            """, withPictures: true);
        game.Player.Tap("Candle1");
        game.UntilFree();
        game.Player.Tap("candle");
        game.Player.Tap("Candle0");
        game.UntilFree();
        InventorySlot slot = game.Find<InventoryObjectManager>().FindInventoryObject(9)!.InventorySlot!;
        Assert.False(slot.OtherImage!.Node.IsShown); // The slot shows only the candle that lies there.
        game.Player.Tap("candle"); // Puts the candle back.
        game.Player.Wait(1);
        Assert.All(game.Find<InventoryManager>().InventoryItems, static item => Assert.False(item.Node.IsShown));
    }

    [Fact]
    public void A_thing_that_arrives_while_another_of_its_kind_is_used_or_dragged_does_not_get_in_its_way()
    {
        using SampleLevelGame game = CreateWithCandles(usesOfFirst: 1, seconds: 0.2f);
        InventoryObjectManager things = game.Find<InventoryObjectManager>();
        things.AddInventoryObjectToSlot(9, 1);
        game.Player.Tap("candle");
        game.Player.Tap("Candle2");
        game.Player.Tap("Crate"); // Uses the last candle in the inventory, while the other is still on its way there.
        game.UntilFree();
        game.Player.Wait(2);
        Assert.Equal(["candle"], ThingsInTray(game));
        Assert.Equal([1, 0, 1], UsesOfCandles(things));

        Vector2 slot = game.Player.PointOf("candle"), crate = game.Node("Crate").WorldPosition;
        game.Player.App.Pointer.Press(slot);
        game.Player.Frame();
        game.Player.App.Pointer.Move(slot + new Vector2(0, 1)); // Near the inventory, where a drag scrolls it.
        game.Player.Frame();
        things.AddInventoryObjectToSlot(9, 0);
        game.Player.App.Pointer.Move(crate);
        game.Player.Frame();
        game.Player.App.Pointer.Release(crate);
        game.Player.Wait(1);
        Assert.Equal([1, 0, 0], UsesOfCandles(things));
    }

    /// <summary>A level with three candles and a crate that needs two of them.</summary>
    /// <param name="seconds">How long the crate's step takes with each.</param>
    private static SampleLevelGame CreateWithCandles(int usesOfFirst, float seconds) => new(FormattableString.Invariant($"""
        in AnimationManager
          Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip InventoryUniqueID]
            9 Crate
              0 DragDrop Crate/lift candle +CanDragDrop
              1 DragDrop Crate/lift candle +CanDragDrop
        in InventoryObjectManager
          InventoryObject [UniqueID Name Sprite TotalCount] Collectables [UniqueID TriggerButton ObjectLifeTime]
            9 candle items/lens 3
              0 -       {usesOfFirst}
              1 -       1
              2 Candle2 1 +CanClick
        in Rooms/Study
          Candle2: at=-7,2.5 size=1.6,1.6 Plate Button
          Crate: at=-7,-2.5 size=1.6,1.6 Plate Animator AnimationController
            clip lift {seconds}
        """));

    private static IEnumerable<int> UsesOfCandles(InventoryObjectManager things) =>
        things.FindInventoryObject(9)!.Collectables.Select(static candle => candle.ObjectLifeTime);
}
