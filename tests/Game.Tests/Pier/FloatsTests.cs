using Quor_Common.Earn_Coins_P1;

namespace Game.Tests.Pier;

/// <summary>The games of pairs Patience's Floats and Her Sister's Floats.</summary>
public sealed class FloatsTests
{
    /// <param name="stillOpen">How many floats are open after the mistake.</param>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(5, 0)]
    public void A_mistake_turns_back_two_floats_in_one_game_and_all_in_the_other(int number, int stillOpen)
    {
        using var game = new StallGame(number);
        game.Stall.OpenLevel(4);
        var floats = (Manager)game.Stall;
        Point[] points = floats.ChangeObjs[floats.stage].Points;
        foreach (int i in new[] { 0, 1, 2, 4 })
        {
            game.Player.Tap(points[i].Node.ToScreen(points[i].Node.WorldPosition));
            game.Player.Wait(0.2f); // The float is still turning. The next tap counts nevertheless.
        }

        game.Player.Until(() => floats.IsReady);
        game.Player.Wait(1);
        Assert.Equal(stillOpen, points.Count(point => point.isOpened));
        Assert.False(game.Manager.HasWon);
    }
}
