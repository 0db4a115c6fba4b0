using Quor_Common;

namespace Game.Tests.Levels.Level725;

public sealed class StoryTests
{
    [Fact]
    public void Whoever_skips_the_opening_still_hears_what_there_is_to_do()
    {
        using var game = new BuiltLevel(725);
        game.Player.Tap("SkipBTN");
        game.Player.Wait(0.5f);
        Assert.Null(game.Player.FindTouchable("SkipBTN")); // It would end the level now.
        AssertWelcome(game);
        game.Restart(true);
        game.Player.Wait(0.5f);
        AssertWelcome(game);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_weight_comes_back_from_its_first_use_also_to_who_leaves_before_the_stone_has_rolled(bool isKilled)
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

    private static void AssertWelcome(BuiltLevel game)
    {
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Assert.True(talk.DialoguePanel!.IsShown);
        Assert.Equal(1, talk.UpdatedCurrentValue);
    }
}
