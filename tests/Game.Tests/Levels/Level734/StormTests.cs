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
}
