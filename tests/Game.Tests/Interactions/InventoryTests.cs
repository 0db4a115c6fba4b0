using System.Numerics;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class InventoryTests
{
    /// <summary>What is seen in the bar, from its beginning.</summary>
    public static IEnumerable<string> Bar(StudyGame game) => game.Find<InventoryManager>().InventorySlots
        .Where(slot => slot.CurrentSlotIndex != -1).OrderBy(slot => slot.CurrentSlotIndex).Select(slot => slot.Node.Name);

    [Fact]
    public void Two_quick_pick_ups_arrive_one_after_the_other()
    {
        using var game = new StudyGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        Assert.Equal(["coin"], Bar(game));
        game.UntilFree();
        Assert.Equal(["letter", "coin"], Bar(game));
        Assert.All(game.Find<InventoryObjectManager>().InventoryObject.Take(3).Skip(1), kind => Assert.Equal((1, true), (kind.CurrentCount, kind.IsAllCollected)));
    }

    [Fact]
    public void Things_are_picked_up_for_good_at_the_first_tap()
    {
        using var game = new StudyGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        game.Find<InventoryObjectManager>().CollectInventoryObject(3); // The story wants it too.
        game.Restart();
        Assert.Equal(["letter", "coin"], Bar(game));
        Assert.False(game.Node("Coin").IsOn);
        Assert.Equal(1, game.Find<InventoryObjectManager>().FindInventoryObject(3)!.CurrentCount);
    }

    [Fact]
    public void A_wrong_thing_comes_back_and_a_right_one_is_used()
    {
        using var game = new StudyGame("""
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

        game.Player.Drag("coin", "Chest"); // It wants a key.
        game.Player.Wait(1);
        Assert.Equal(["letter", "coin"], Bar(game));
        game.Player.Drag("letter", "Crate"); // It opens a panel and stays in the bar.
        game.Player.Wait(1);
        Assert.False(game.Node("Refusal").IsOn);

        game.Player.Drag(game.Player.PointOf("coin"), game.Node("Crate").WorldPosition + new Vector2(0.95f, 0)); // Almost missed.
        game.Player.Wait(1);
        Assert.Equal(["letter"], Bar(game));
        Assert.Equal(0, game.Find<InventoryObjectManager>().FindInventoryObjectCollectable(2, 0)!.ObjectLifeTime);
        Assert.False(game.Find<InventoryManager>().IsDragging);
    }

    [Fact]
    public void The_next_thing_is_picked_up_while_a_wrong_one_flies_home()
    {
        using var game = new StudyGame();
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Drag("coin", "Chest");
        game.Player.Tap("Letter");
        game.UntilFree();
        Assert.Equal(["letter", "coin"], Bar(game));
    }

    [Fact]
    public void A_thing_dropped_on_what_can_be_looked_at_closely_opens_it()
    {
        using var game = new StudyGame();
        game.Player.Tap("Coin");
        game.UntilFree();

        game.Player.Drag("coin", "Drawer"); // A button too, but nothing to look into.
        game.Player.Wait(1);
        Assert.False(game.Level.IsInZoomShot);

        game.Player.Drag("coin", "ToShelf");
        game.Player.Wait(1);
        Assert.Equal("shelf", game.Find<ZoomShotManager>().OpenedZoomShot?.Name);
        Assert.Equal(["coin"], Bar(game));
        Assert.True(game.IsFree);
    }

    [Fact]
    public void Things_keep_their_places_on_the_screen()
    {
        using var game = new StudyGame();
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
    public void A_tapped_thing_stays_in_hand_until_it_is_put_somewhere()
    {
        using var game = new StudyGame();
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Tap("coin");
        game.Player.Tap("Chest"); // It wants a key.
        game.Player.Wait(1);
        Assert.False(game.Find<InventoryManager>().IsDragging);
        Assert.Equal(["coin", "key"], Bar(game));

        game.Player.Tap("key");
        game.Player.Tap("Chest");
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(2, 0)!.IsDone);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_right_thing_on_what_opens_a_close_up_is_used_in_it_at_once(bool isDragged)
    {
        using var game = new StudyGame();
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
        Assert.Empty(Bar(game));
        Assert.True(game.IsFree);
    }

    [Theory]
    [InlineData("coin", "letter")]
    [InlineData("letter", "coin")]
    public void Two_things_in_the_bar_that_belong_together_find_each_other(string dragged, string other)
    {
        using var game = new StudyGame("""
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
        game.Player.Tap("Drawer"); // The key comes between them.
        game.Player.Wait(3);
        game.Player.Tap("Letter");
        game.UntilFree();
        game.Player.Drag(game.Player.PointOf(dragged), game.Player.PointOf(other));
        game.Player.Wait(2);
        Assert.True(game.Find<AnimationManager>().FindAnimationTypes(9, 0)!.IsDone);
        Assert.Equal("page", game.Find<InnerPanelManager>().OpenedInnerPanel?.Name);
        Assert.Equal(["letter", "key"], Bar(game));
    }

    [Fact]
    public void Who_scrolls_the_bar_to_its_end_opens_nothing()
    {
        using var game = new StudyGame("""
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
    [InlineData("key", "Chest", "Drop_Early0")] // Its first step waits for something else.
    [InlineData("coin", "Crate", "Drop_Wrong0")]
    [InlineData("letter", "Crate", "Drop_Wrong0")] // It opens a panel and stays in the bar.
    [InlineData("coin", "Drawer", "Study_Own")]
    [InlineData("coin", "Hole", "Study_Refusal")]
    [InlineData("coin", "LeftHook", "Drop_Elsewhere")]
    public void Every_drop_in_vain_is_answered(string thing, string place, string answer)
    {
        using var game = new StudyGame("""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID]
                9 Crate
                  0 DragDrop 4 +CanDragDrop AnimationClip=Chest/open
                10 Hole
                  0 DragDrop 4 +CanDragDrop AnimationClip=Chest/open
                    OnDroppedWrong = AlphaTextManager.ShowAlphaText("Study_Refusal")
                11 Hooks
                  0 DragDrop 2 +CanDragDrop AnimationClip=Chest/open Place=RightHook
            in InventoryObjectManager
              DropLines [Thing Place LocalizationText]
                coin Drawer Study_Own
            in Rooms/Study
              Crate: at=-7,-2.5 size=1.6,1.6 Plate AnimationController
              Hole: at=-7,1 size=1.6,1.6 Plate AnimationController
              Hooks: at=7,-2.5 AnimationController
                LeftHook: at=-0.8,0 size=1.6,1.6 Plate
                RightHook: at=0.8,0 size=1.6,1.6 Plate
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

    [Fact]
    public void Places_are_filled_in_any_order_and_a_hidden_one_waits()
    {
        using var game = new StudyGame("""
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
        Assert.Equal(["coin", "key"], Bar(game));
        Assert.Equal("Study_NoHook", Remark());
        Drop("coin", "RightHook");
        Assert.Equal(["key"], Bar(game));
        Assert.Equal("Study_OneHook", Remark()); // It is the left one.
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
    public void A_thing_that_the_story_takes_away_on_its_way_back_is_gone_too()
    {
        using var game = new StudyGame();
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Drag("key", "Chest"); // It could be used once more.
        game.Player.Until(() => game.Find<InventoryObjectManager>().IsCollecting);
        game.Find<InventoryObjectManager>().RemoveInventoryObject(1);
        game.UntilFree();
        Assert.Empty(Bar(game));
    }

    [Fact]
    public void A_thing_that_the_story_takes_away_while_it_waits_for_its_turn_is_gone_too()
    {
        using var game = new StudyGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        game.Find<InventoryObjectManager>().RemoveInventoryObject(3);
        game.Player.Wait(5);
        Assert.Equal(["coin"], Bar(game));
        Assert.True(game.IsFree);
    }

    [Fact]
    public void A_thing_that_the_story_takes_away_falls_out_of_the_players_hand()
    {
        using var game = new StudyGame();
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
        Assert.Empty(Bar(game));
        Assert.False(game.Find<InventoryManager>().IsDragging);
        game.Player.Tap("Letter"); // A bar that still thought it was dragging would refuse it.
        game.UntilFree();
        Assert.Equal(["letter"], Bar(game));
    }

    [Fact]
    public void A_thing_in_hand_stays_the_same_when_another_of_its_kind_is_picked_up()
    {
        using var game = new StudyGame("""
            in InventoryObjectManager
              InventoryObject [UniqueID Name Sprite TotalCount] Collectables [UniqueID TriggerButton ObjectLifeTime]
                9 candle items/lens 2
                  0 Candle0 1 +CanClick
                  1 Candle1 1 +CanClick
            in Rooms/Study
              Candle0: at=-7,-2.5 size=1.6,1.6 Plate Button
              Candle1: at=-7,2.5 size=1.6,1.6 Plate Button
            """);
        game.Player.Tap("Candle1");
        game.UntilFree();
        game.Player.Tap("candle");
        game.Player.Tap("Candle0");
        game.UntilFree();
        game.Player.Tap("candle"); // Puts it back.
        game.Player.Wait(1);
        Assert.All(game.Find<InventoryManager>().InventoryItems, static item => Assert.False(item.Node.IsShown));
    }
}
