using System.Numerics;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>The bag of a search: the player takes things out of it and drops them where they fit.</summary>
public sealed class BagTests
{
    [Fact]
    public void A_thing_from_the_bag_stays_only_where_it_fits()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        HiddenObjectBagManager bag = game.Find<HiddenObjectBagManager>();
        game.Player.Tap("Bag/BagButton"); // The bag can't be opened before its search has begun.
        game.Player.Wait(0.6f);
        Assert.False(bag.IsOpen);
        Assert.Equal("Quor_Common_Bag", game.Find<AlphaTextManager>().AlphaText!.LocalizationKey);

        bag.OnHiddenPageProcessStarted();
        game.Player.Wait(0.6f);
        game.Player.Drag("fork", "Pot");
        game.Player.Wait(0.5f);
        Assert.Equal("Slot1", game.Node("fork")!.Parent!.Name);
        Vector2? size = game.Node("spoon").Size;
        game.Player.Drag("fork", "Bag/BagButton");
        game.Player.Drag("spoon", "Bag/BagButton"); // Ignored, because the fork is still on its way back.
        game.Player.Wait(0.5f);
        Assert.Equal(size, game.Node("spoon").Size);
        game.Player.Drag("spoon", "Pot");
        game.Player.Wait(1);
        Assert.False(game.Node("spoon")!.IsOn);
        Assert.True(game.Node("Pot").Get<HiddenObjectItemPlayAnimation>()!.Animations.IsDone);
        Assert.True(game.IsFree);

        game.Player.Drag("fork", "Pot"); // Other things can still be taken out of the bag.
        game.Player.Wait(0.5f);
        Assert.False(game.Find<BaseHiddenObjectManager>().IsDragging);
    }

    [Fact]
    public void A_thing_of_the_room_stays_only_where_it_fits()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        Vector2 home = game.Node("Hat").WorldPosition;
        game.Player.Drag("Hat", "Pot");
        game.Player.Wait(0.5f);
        Assert.Equal(home, game.Node("Hat").WorldPosition);
        game.Player.Drag("Hat", "Peg");
        game.Player.Wait(1);
        Assert.False(game.Node("Hat").IsOn);
        Assert.True(game.Node("Peg").Get<HiddenObjectItemDropArea>()!.Animations.IsDone);
    }

    [Fact]
    public void A_thing_that_the_story_removes_while_the_player_drags_it_is_gone()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Find<HiddenObjectBagManager>().OnHiddenPageProcessStarted();
        game.Player.Wait(0.6f);
        BaseHiddenObjectManager bag = game.Find<BaseHiddenObjectManager>();
        game.Player.Drag("fork", "Pot");
        bag.RemoveHiddenObjectFromUI(1); // It is just flying back.
        game.Player.Wait(0.5f);
        Assert.False(game.Node("fork").IsOn);

        game.Player.App.Pointer.Press(game.Player.PointOf("spoon"));
        game.Player.Frame();
        game.Player.App.Pointer.Move(Vector2.Zero);
        game.Player.Frame();
        Assert.True(bag.IsDragging);
        bag.RemoveHiddenObjectFromUI(0);
        game.Player.App.Pointer.Release(Vector2.Zero);
        game.Player.Frame();
        Assert.False(bag.IsDragging);
    }
}
