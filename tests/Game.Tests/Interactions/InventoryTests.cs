using System.Numerics;
using Engine;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>How things get into the inventory, keep their slots there, and leave it again.</summary>
public sealed class InventoryTests
{
    /// <summary>An object that needs the coin.</summary>
    private const string Crate = """
        in AnimationManager
          Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType AnimationClip InventoryUniqueID]
            9 Crate
              0 DragDrop Crate/lift 2 +CanDragDrop
        in Rooms/Study
          Crate: at=-7,-2.5 size=1.6,1.6 Plate Animator AnimationController
            clip lift 0.5
        """;

    [Fact]
    public void Two_quick_pick_ups_arrive_one_after_the_other()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        Assert.Equal(["coin"], game.ThingsInTray);
        game.UntilFree();
        Assert.Equal(["letter", "coin"], game.ThingsInTray);
        Assert.All(game.Find<InventoryObjectManager>().InventoryObject.Take(3).Skip(1),
            kind => Assert.Equal((1, true), (kind.CurrentCount, kind.IsAllCollected)));
    }

    [Fact]
    public void A_thing_is_picked_up_for_good_by_the_first_touch()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        game.Find<InventoryObjectManager>().CollectInventoryObject(3); // The story picks the letter up as well, which must not count twice.
        game.Restart();
        Assert.Equal(["letter", "coin"], game.ThingsInTray);
        Assert.False(game.Node("Coin").IsOn);
        Assert.Equal(1, game.Find<InventoryObjectManager>().FindInventoryObject(3)!.CurrentCount);
    }

    [Theory]
    [InlineData(0.2f, true)] // The thing is still flying to the middle of the screen.
    [InlineData(0.8f, false)] // The thing is shown large, with its name.
    [InlineData(1.6f, true)] // The thing flies into its slot.
    public void A_new_thing_can_be_used_before_it_has_arrived_in_the_tray(float seconds, bool isDragged)
    {
        using var game = new SampleLevelGame(Crate);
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
        Assert.Empty(game.ThingsInTray);
    }

    /// <param name="way">How far the finger drags the coin, towards the crate that needs it.</param>
    [Theory]
    [InlineData(0.2f, false)] // A click by an unsteady hand.
    [InlineData(0.5f, false)]
    [InlineData(1, true)]
    public void A_thing_is_collected_by_a_drag_which_can_end_where_the_thing_belongs(float way, bool isUsed)
    {
        using var game = new SampleLevelGame(Crate);
        Vector2 coin = game.Player.PointOf("Coin"), crate = game.Node("Crate").WorldPosition;
        game.Player.Tap("Letter"); // The letter still flies into the inventory when the drag begins.
        game.Player.Drag(coin, Vector2.Lerp(coin, crate, way));
        game.UntilFree();
        game.Player.Wait(0.5f);
        Assert.Equal(isUsed ? ["letter"] : ["coin", "letter"], game.ThingsInTray);
        Assert.False(game.Find<InventoryManager>().IsDragging);
        Assert.DoesNotContain("Drop_", game.Level.AlphaTextManager!.AlphaText!.LocalizationKey); // No remark says that the coin is of no use there.
    }

    [Fact]
    public void A_thing_that_is_dragged_out_of_a_close_up_to_an_object_behind_it_is_collected_without_a_remark()
    {
        using var game = new SampleLevelGame(Crate.Replace("lift 2", "lift lens", StringComparison.Ordinal));
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Drag(game.Player.PointOf("Lens"), game.Node("Crate").WorldPosition - new Vector2(0.5f, 0));
        game.UntilFree();
        game.Player.Wait(0.5f);
        Assert.Equal(["lens"], game.ThingsInTray);
        Assert.DoesNotContain("Drop_", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey); // Texts with this prefix say that nothing there needs the lens.
    }

    [Fact]
    public void A_thing_that_is_collected_by_a_drag_while_one_of_its_kind_is_held_takes_its_place()
    {
        using var game = new SampleLevelGame("""
            in Rooms/Study
              Candle1: at=-7,-2.5 size=0.8,0.8 Plate Button
              Candle2: at=-5,-2.5 size=0.8,0.8 Plate Button
            in InventoryObjectManager
              InventoryObject [UniqueID Name Sprite LocalizationText TotalCount=2] Collectables [UniqueID TriggerButton ObjectLifeTime=1]
                9 candle items/compass Study_Coin
                  0 Candle1 +CanClick
                  1 Candle2 +CanClick
            """);
        game.Player.Tap("Candle1");
        game.UntilFree();
        game.Player.Tap("candle");
        game.Player.Drag(game.Player.PointOf("Candle2"), new Vector2(0, 1));
        game.UntilFree();
        game.Player.Wait(1);
        Assert.Equal(2, game.Find<InventoryManager>().InventorySlots.Sum(static slot => slot.CurrentCount));
        Assert.DoesNotContain(game.Find<InventoryManager>().InventoryItems, static item => item.Node.IsShown); // No picture is left in the room.
    }

    [Theory]
    [InlineData("coin", "Drop_Elsewhere")]
    [InlineData("lens", "Drop_Wrong0")]
    public void A_thing_that_is_dragged_onto_another_one_gets_an_answer_that_tells_whether_they_belong_together(string inVat, string answer)
    {
        using var game = new SampleLevelGame($"""
            in AnimationManager
              Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType InventoryUniqueID AnimationClip=Chest/open]
                9 Vat
                  0 DragDrop key
                  1 DragDrop {inVat}
            in Rooms/Study
              Vat: at=-7,-2.5 size=1.6,1.6 Plate AnimationController
            """);
        game.Player.Tap("Coin");
        game.UntilFree();
        game.Player.Tap("Drawer");
        game.Player.Until(() => game.ThingsInTray.Count() == 2, "the key");
        game.UntilFree();
        game.Player.Drag(Slot("coin"), Slot("key"));
        Assert.Equal(answer, game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);

        Vector2 Slot(string thing) => game.Find<InventoryManager>().InventorySlots.First(slot => slot.Node.Name == thing).Node.WorldPosition;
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
        Assert.Equal(["candle"], game.ThingsInTray);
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
        Assert.Empty(game.ThingsInTray);
    }

    [Fact]
    public void A_thing_that_the_story_removes_before_it_flies_to_the_tray_is_gone()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Coin");
        game.Player.Tap("Letter");
        game.Find<InventoryObjectManager>().RemoveInventoryObject(3);
        game.Player.Wait(5);
        Assert.Equal(["coin"], game.ThingsInTray);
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
        Assert.Empty(game.ThingsInTray);
        Assert.False(game.Find<InventoryManager>().IsDragging);
        game.Player.Tap("Letter"); // Nothing can be picked up as long as something is dragged.
        game.UntilFree();
        Assert.Equal(["letter"], game.ThingsInTray);
    }

    [Fact]
    public void The_tray_can_be_scrolled_by_the_wheel_after_the_story_has_removed_the_thing_by_which_the_finger_scrolls()
    {
        using var game = new SampleLevelGame("""
            in Tray/Panel/View
              size = 3,1.5
            """);
        foreach (int thing in (int[])[2, 1, 3, 4])
            game.Find<InventoryObjectManager>().AddInventoryObjectToSlot(thing, 0);
        ScrollView view = game.Find<InventoryManager>().ScrollRect!;
        view.HorizontalPlace = 0;
        game.Player.Frame();
        Vector2 slot = game.Player.PointOf("coin");
        game.Player.App.Pointer.Press(slot);
        game.Player.App.Pointer.Move(slot - new Vector2(0.5f, 0));
        game.Player.Frame();
        game.Find<InventoryObjectManager>().RemoveInventoryObject(2);
        game.Player.App.Pointer.Release(slot);
        game.Player.Wait(1);
        float place = view.HorizontalPlace;
        game.Player.Wheel(view.Node.WorldPosition, -1);
        game.Player.Wait(1);
        Assert.NotEqual(place, view.HorizontalPlace);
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
        Assert.Equal(["candle"], game.ThingsInTray);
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
