using Quor_Common.Earn_Coins_P1;

namespace Game.Tests.Pier;

public sealed class FloatsTests
{
    [Theory]
    [InlineData(1, 2)]
    [InlineData(5, 0)]
    public void A_mistake_turns_back_two_floats_or_all_of_them(int number, int stillOpen)
    {
        using var game = new StallGame(number);
        game.Stall.OpenLevel(4);
        var floats = (Manager)game.Stall;
        Point[] points = floats.ChangeObjs[floats.stage].Points;
        foreach (int i in new[] { 0, 1, 2, 4 })
        {
            game.Player.Until(() => floats.IsReady);
            Tap(points[i]);
            Tap(points[^1]); // Too soon.
        }

        game.Player.Until(() => floats.IsReady);
        game.Player.Wait(1);
        Assert.Equal(stillOpen, points.Count(point => point.isOpened));
        Assert.False(game.Manager.HasWon);

        void Tap(Point point) => game.Player.Tap(point.Node.ToScreen(point.Node.WorldPosition));
    }
}
