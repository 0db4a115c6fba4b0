using System.Numerics;
using Quor_Common;
using Quor_Common.Quor_Level_725;

namespace Game.Tests.Levels.Level725;

/// <summary>The story of the tenth level when the player skips its opening or leaves.</summary>
public sealed class StoryTests
{
    [Fact]
    public void Skipping_the_opening_does_not_skip_the_dialogue_that_tells_the_task()
    {
        using var game = new BuiltLevel(725);
        game.Player.Tap("SkipBTN");
        game.Player.Wait(0.5f);
        Assert.Null(game.Player.FindTouchable("SkipBTN")); // At this point, the same button would end the level.
        AssertWelcome(game);
        game.Restart(true);
        game.Player.Wait(0.5f);
        AssertWelcome(game);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_weight_can_be_used_a_second_time_although_the_player_left_during_its_first_use(bool isKilled)
    {
        using var game = new GuidedLevel(725);
        game.Player.Tap("SkipBTN");
        game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(2);
        game.Level.ChangeToBG(1);
        game.Do("tap BG2/Cord");
        game.Player.Wait(3);
        game.Do("drag weight Dish");
        game.Player.Wait(0.3f);
        game.Restart(isKilled);
        game.Level.ChangeToBG(2);
        game.Do("tap Veil");
        game.Do("drag weight Counterweight");
        game.Player.UntilTouchable("Pulleys/Sea");
    }

    [Fact]
    public void A_tap_on_the_way_to_the_loft_counts_while_the_dust_of_the_temple_settles()
    {
        using var game = new MarketGame();
        game.Level.ChangeToBG(1);
        game.Player.Tap("BG2/Cord");
        game.Player.Wait(3);
        game.Find<LevelManager_725>().BG2_DoorOpenAnim();
        game.Player.Until(() => game.Player.Find("BG2/Flat") is { IsShown: true });
        game.Player.Wait(0.2f);
        game.Player.Tap(new Vector2(0, 0.8f));
        game.Player.UntilTouchable("Veil");
    }

    /// <summary>Checks that the first dialogue is shown, from its beginning.</summary>
    private static void AssertWelcome(BuiltLevel game)
    {
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Assert.True(talk.DialoguePanel!.IsShown);
        Assert.Equal(1, talk.UpdatedCurrentValue);
    }
}
