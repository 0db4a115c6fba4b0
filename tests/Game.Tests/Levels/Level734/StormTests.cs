using Quor_Common;

namespace Game.Tests.Levels.Level734;

public sealed class StormTests
{
    /// <summary>They are silent themselves, unlike the chimes of 728.</summary>
    [Fact]
    public void Each_sheet_that_is_touched_too_early_says_who_knows_the_order()
    {
        using var game = new Stage();
        game.LookAt(11);
        AlphaTextManager remarks = game.Find<AlphaTextManager>();
        foreach (string sheet in (string[])["SheetWind", "SheetCloud"])
        {
            game.Player.Tap(sheet);
            Assert.True(remarks.IsShowingText);
            game.Player.Until(() => !remarks.IsShowingText);
        }
    }
}
