using System.Numerics;
using Zeph;

namespace Game.Tests.Levels.Level716;

public sealed class HurryTests
{
    /// <summary>The purse comes where the button was that skips the story.</summary>
    [Fact]
    public void Who_skips_the_beginning_with_fast_presses_does_not_end_up_in_the_shop()
    {
        var skip = new Vector2(9.14f, 4.84f);
        using var game = new BuiltLevel(716);
        for (int i = 0; i < 20; i++)
        {
            game.Player.Tap(skip);
            game.Player.Wait(0.25f);
        }

        Assert.False(UtilityData.storePageOpen);
        while (game.Listen())
            game.Player.Wait(0.5f);
        game.Player.Wait(1.5f);
        game.Player.Tap(skip);
        Assert.True(UtilityData.storePageOpen);
    }
}
