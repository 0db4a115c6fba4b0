using System.Numerics;
using Engine;
using Korb_Mirel;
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

    [Fact]
    public void Escape_takes_a_remark_away_before_it_asks_whether_to_leave_unless_a_talk_covers_the_remark()
    {
        using var game = new BuiltLevel(716);
        game.Level.ShowAlphaText("L716_Winch"); // The opening talk lies over it.
        game.Player.Press(Key.Escape);
        game.Player.Until(() => PopUpPage.isPopuP, "the question");
        game.Player.Press(Key.Escape);
        game.Player.Wait(0.5f);
        game.ReadAllLines();
        game.Player.Wait(8); // By then, the phone has shown the task.

        game.Level.ShowAlphaText("L716_Winch");
        game.Player.Press(Key.Escape);
        game.Player.Wait(0.5f);
        Assert.Equal((false, false), (PopUpPage.isPopuP, game.Level.AlphaTextManager!.IsShowingText));
        game.Player.Press(Key.Escape);
        game.Player.Until(() => PopUpPage.isPopuP, "the question");
    }
}
