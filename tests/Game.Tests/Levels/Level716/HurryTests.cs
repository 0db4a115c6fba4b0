using System.Numerics;
using Zeph;

namespace Game.Tests.Levels.Level716;

public sealed class HurryTests
{
    /// <summary>The button of the store appears at the place where the player has just skipped the story.</summary>
    [Fact]
    public void Quick_touches_that_skip_the_beginning_do_not_open_the_store()
    {
        var skip = new Vector2(9.14f, 4.84f);
        using var game = new BuiltLevel(716);
        for (int i = 0; i < 20; i++)
        {
            game.Player.Tap(skip);
            game.Player.Wait(0.25f);
        }

        Assert.False(UtilityData.storePageOpen);
        while (game.ReadNextLine())
            game.Player.Wait(0.5f);
        game.Player.Wait(1.5f);
        game.Player.Tap(skip);
        Assert.True(UtilityData.storePageOpen);
    }
}
