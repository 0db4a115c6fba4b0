using System.Numerics;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class BagTests
{
    [Fact]
    public void Only_the_right_thing_stays_where_it_is_dropped()
    {
        using StudyGame game = StudyGame.Gallery();
        HiddenObjectBagManager bag = game.Find<HiddenObjectBagManager>();
        game.Player.Tap("Bag/BagButton"); // Too early in the story.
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
        game.Player.Drag("spoon", "Bag/BagButton"); // Too soon: the other one is on its way back.
        game.Player.Wait(0.5f);
        Assert.Equal(size, game.Node("spoon").Size);
        game.Player.Drag("spoon", "Pot");
        game.Player.Wait(1);
        Assert.False(game.Node("spoon")!.IsOn);
        Assert.True(game.Node("Pot").Get<HiddenObjectItemPlayAnimation>()!.Animations.IsDone);
        Assert.True(game.IsFree);

        game.Player.Drag("fork", "Pot"); // The bag still gives.
        game.Player.Wait(0.5f);
        Assert.False(game.Find<BaseHiddenObjectManager>().IsDragging);
    }

    [Fact]
    public void A_thing_of_the_scene_stays_only_in_its_own_place()
    {
        using StudyGame game = StudyGame.Gallery();
        Vector2 home = game.Node("Hat").WorldPosition;
        game.Player.Drag("Hat", "Pot");
        game.Player.Wait(0.5f);
        Assert.Equal(home, game.Node("Hat").WorldPosition);
        game.Player.Drag("Hat", "Peg");
        game.Player.Wait(1);
        Assert.False(game.Node("Hat").IsOn);
        Assert.True(game.Node("Peg").Get<HiddenObjectItemDropArea>()!.Animations.IsDone);
    }
}
