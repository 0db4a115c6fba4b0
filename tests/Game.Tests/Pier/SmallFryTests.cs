using System.Numerics;
using Korb_Mirel;
using Quor_Common.ExtraHex;

namespace Game.Tests.Pier;

public sealed class SmallFryTests : IDisposable
{
    private const int Whale = 7;

    private readonly StallGame _game = new(9);

    private Manager Fry => _game.Player.App.Scenes.Find<Manager>()!;

    private int Stars => _game.Hub.gameData.TotalStarCount;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Whatever_of_a_kind_touches_grows_into_one_and_may_go_on_growing()
    {
        Put(1, 7); // The middle row is 7 to 11.
        Put(1, 8);
        Put(1, 10);
        Put(1, 11);
        Assert.Equal(4, Fry.presentCards.Count);
        Put(1, 9);
        Assert.Equal([(2, 9)], Lying);
        Assert.Equal(1, Stars);

        Put(2, 4);
        Put(1, 10);
        Put(1, 14);
        Put(1, 13); // Makes a sprat, which finds the other two.
        Assert.Equal([(3, 13)], Lying);
        Assert.Equal(3, Stars);
    }

    [Fact]
    public void Three_whales_leave_the_pools_empty_and_the_game_goes_on()
    {
        for (int pool = 0; pool < 3; pool++)
            Put(Whale, pool);
        Assert.Empty(Lying);
        Put(1, 0);
        Assert.Equal([(1, 0)], Lying);
    }

    [Fact]
    public void What_is_let_go_elsewhere_comes_back_and_full_pools_begin_anew()
    {
        Put(1, 0);
        Put(2, 0);
        Drag(new Vector2(-5, 4));
        Assert.Equal([(1, 0)], Lying);
        Assert.Equal(Fry.spwanPoint!.WorldPosition, Fry.SpwanedObject!.Node.WorldPosition);

        Engine.Pointer pointer = _game.Player.App.Pointer;
        pointer.Press(Fry.spwanPoint.WorldPosition);
        _game.Player.Frame();
        pointer.Move(Fry.allPoints[5].Node.WorldPosition);
        _game.Player.Frame();
        pointer.Cancel(); // Another window comes to the front.
        _game.Player.Wait(0.5f);
        Assert.Equal([(1, 0)], Lying);

        for (int pool = 1; pool < Fry.allPoints.Count; pool++)
            Put(Enumerable.Range(1, 3).MinBy(kind => Fry.allPoints[pool].Cluster(kind).Count), pool);
        Assert.False(Fry.canPlay);
        _game.Player.Tap("RestartBtn");
        _game.Player.Wait(0.5f);
        Assert.Empty(Lying);
        _game.Player.Tap(Fry.allPoints[5].Node.WorldPosition); // The next one swims there by itself.
        _game.Player.Wait(0.5f);
        Assert.Equal(5, Assert.Single(Lying).Pool);
    }

    [Fact]
    public void A_careful_player_can_go_on_for_long()
    {
        int placed = 0;
        foreach (SolutionTouch touch in Fry.Solve())
        {
            _game.Player.Drag(touch.Way[0], touch.Way.AsSpan(1));
            placed++;
            _game.Player.Until(() => Fry.IsReady || !Fry.checkEmptyPoints());
            Assert.All(Fry.allPoints, point => Assert.True(point.card == null || point.card.CurrentPoint == point));
        }

        Assert.True(placed > 40 && Stars > 10, $"{placed} placed, {Stars} stars");
    }

    private List<(int Kind, int Pool)> Lying => [.. Fry.presentCards.Select(card => (card.value, Fry.allPoints.IndexOf(card.CurrentPoint!)))];

    private void Put(int kind, int pool)
    {
        Fry.SpwanedObject!.value = kind;
        Drag(Fry.allPoints[pool].Node.WorldPosition);
    }

    private void Drag(Vector2 to)
    {
        _game.Player.Drag(Fry.SpwanedObject!.Node.WorldPosition, to);
        _game.Player.Wait(1.5f); // A chain of two has ended.
    }
}
