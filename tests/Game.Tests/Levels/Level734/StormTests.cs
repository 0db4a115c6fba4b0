using Quor_Common;

namespace Game.Tests.Levels.Level734;

public sealed class StormTests
{
    /// <summary>The thunder sheets make no sound before their order can be known, so each touch brings the remark.</summary>
    [Fact]
    public void Each_thunder_sheet_that_is_touched_too_early_brings_the_remark_about_their_order()
    {
        using var game = new StageGame();
        game.OpenCloseUp(11);
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        foreach (string sheet in (string[])["SheetWind", "SheetCloud"])
        {
            game.Player.Tap(sheet);
            Assert.True(remarks.IsShowingText);
            game.Player.Until(() => !remarks.IsShowingText);
        }
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.9f)]
    public void After_a_mistake_the_right_order_can_be_touched_at_once(float pause)
    {
        using var game = new StageGame();
        game.OpenCloseUp(11);
        game.Find<OrderSolving>().solvingManager.Unlock();
        game.Player.Tap("SheetWind");
        game.Player.Tap("SheetRain");
        game.Player.Wait(pause);
        foreach (string sheet in (string[])["Wind", "Cloud", "Rain", "Lightning", "Rainbow"])
        {
            game.Player.Tap($"Sheet{sheet}");
            game.Player.Wait(0.2f);
        }

        game.Player.Wait(1);
        Assert.True(StageGame.HasFlag("orderSolvingCompleted"));
    }
}
