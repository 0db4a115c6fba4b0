using System.Numerics;
using Zeph;

namespace Game.Tests.Levels.Level716;

public sealed class HurryTests
{
    /// <param name="pause">Seconds between the touches.</param>
    [Theory]
    [InlineData(0.25f)]
    [InlineData(3)]
    public void Touches_where_the_skip_button_of_the_beginning_was_do_not_open_the_store(float pause)
    {
        using var game = new BuiltLevel(716);
        Vector2 skip = game.Player.PointOf("SkipBTNA");
        for (int i = 0; i < 20; i++)
        {
            game.Player.Tap(skip);
            game.Player.Wait(pause);
        }

        Assert.False(UtilityData.storePageOpen);
        game.Player.Tap("GoldCoinButton");
        Assert.True(UtilityData.storePageOpen);
    }
}
