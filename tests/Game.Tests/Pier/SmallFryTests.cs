using System.Numerics;
using Korb_Mirel;
using Quor_Common.ExtraHex;

namespace Game.Tests.Pier;

/// <summary>
/// The small game Small Fry: the player puts sea creatures into pools, and three of a kind in neighbouring pools become one of the next larger kind.
/// </summary>
public sealed class SmallFryTests : IDisposable
{
    private const int Whale = 7;

    private readonly StallGame _game = new(9);

    private Manager Fry => _game.Player.App.Scenes.Find<Manager>()!;

    private int Stars => _game.Hub.gameData.TotalStarCount;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Neighbours_of_a_kind_become_a_larger_creature_which_can_join_others_at_once()
    {
        Put(1, 7); // The pools 7 to 11 are the middle row.
        Put(1, 8);
        Put(1, 10);
        Put(1, 11);
        Assert.Equal(4, Fry.presentCards.Count);
        Put(1, 9);
        Assert.Equal([(2, 9)], Creatures);
        Assert.Equal(1, Stars);

        Put(2, 4);
        Put(1, 10);
        Put(1, 14);
        Put(1, 13); // Three small ones become one of kind 2, which joins the other two of that kind.
        Assert.Equal([(3, 13)], Creatures);
        Assert.Equal(3, Stars);
    }

    [Fact]
    public void Three_of_the_largest_kind_disappear_and_the_game_goes_on()
    {
        for (int pool = 0; pool < 3; pool++)
            Put(Whale, pool);
        Assert.Empty(Creatures);
        Put(1, 0);
        Assert.Equal([(1, 0)], Creatures);
    }

    [Fact]
    public void A_creature_dropped_elsewhere_goes_back_and_when_all_pools_are_full_the_game_can_be_restarted()
    {
        Put(1, 0);
        Put(2, 0);
        Drag(new Vector2(-5, 4));
        Assert.Equal([(1, 0)], Creatures);
        Assert.Equal(Fry.spwanPoint!.WorldPosition, Fry.SpwanedObject!.Node.WorldPosition);

        Engine.Pointer pointer = _game.Player.App.Pointer;
        pointer.Press(Fry.spwanPoint.WorldPosition);
        _game.Player.Frame();
        pointer.Move(Fry.allPoints[5].Node.WorldPosition);
        _game.Player.Frame();
        pointer.Cancel(); // As when another window comes to the front.
        _game.Player.Wait(0.5f);
        Assert.Equal([(1, 0)], Creatures);

        for (int pool = 1; pool < Fry.allPoints.Count; pool++)
            Put(Enumerable.Range(1, 3).MinBy(kind => Fry.allPoints[pool].Cluster(kind).Count), pool);
        Assert.False(Fry.canPlay);
        _game.Player.Tap("RestartBtn");
        _game.Player.Wait(0.5f);
        Assert.Empty(Creatures);
        _game.Player.Tap(Fry.allPoints[5].Node.WorldPosition); // Touching a pool puts the next creature there, without a drag.
        _game.Player.Wait(0.5f);
        Assert.Equal(5, Assert.Single(Creatures).Pool);
    }

    [Fact]
    public void A_game_that_was_left_goes_on_and_only_begins_again_after_a_question()
    {
        Put(1, 0);
        Put(5, 7);
        int next = Fry.SpwanedObject!.value;
        _game.Restart();
        Assert.Equal([(1, 0), (5, 7)], Creatures);
        Assert.Equal(next, Fry.SpwanedObject!.value);

        _game.Player.Tap("Replay");
        _game.Player.Tap("ResetQuestion/Panel/No");
        Assert.Equal(2, Creatures.Count);
        _game.Player.Tap("Replay");
        _game.Player.Tap("ResetQuestion/Panel/Yes");
        Assert.Empty(Creatures);
        _game.Restart();
        Assert.Empty(Creatures);
    }

    [Fact]
    public void A_player_who_leaves_between_two_merges_gets_one_star_for_each()
    {
        PrepareTwoMerges();
        BeginMerges();
        _game.Restart();
        _game.Player.Wait(1);
        Assert.Equal((3, 2), (Assert.Single(Creatures).Kind, Stars));
    }

    [Fact]
    public void Merges_for_whose_stars_the_disk_had_no_room_can_be_made_again()
    {
        PrepareTwoMerges();
        var disk = new FullDisk(_game, DataManager.saveFileName);
        BeginMerges();
        _game.Player.App.Ended += disk.Dispose;
        _game.Restart();
        Assert.Equal([(1, 8), (1, 14), (2, 4), (2, 10)], Creatures.Order());
        Assert.Equal(0, Stars);
    }

    [Fact]
    public void The_games_own_solution_places_more_than_forty_creatures()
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

    /// <summary>All creatures in the pools.</summary>
    private List<(int Kind, int Pool)> Creatures => [.. Fry.presentCards.Select(card => (card.value, Fry.allPoints.IndexOf(card.CurrentPoint!)))];

    /// <summary>Puts creatures into the pools round the middle one.</summary>
    private void PrepareTwoMerges()
    {
        Put(2, 4);
        Put(2, 10);
        Put(1, 8);
        Put(1, 14);
    }

    /// <summary>Puts a creature into the middle pool, so that all merge. Returns when the first merge has paid its star.</summary>
    private void BeginMerges()
    {
        Fry.SpwanedObject!.value = 1;
        _game.Player.Drag(Fry.SpwanedObject.Node.WorldPosition, Fry.allPoints[9].Node.WorldPosition);
        _game.Player.Until(() => Stars == 1);
    }

    /// <summary>Puts a creature of this kind into a pool.</summary>
    private void Put(int kind, int pool)
    {
        Fry.SpwanedObject!.value = kind;
        Drag(Fry.allPoints[pool].Node.WorldPosition);
    }

    private void Drag(Vector2 to)
    {
        _game.Player.Drag(Fry.SpwanedObject!.Node.WorldPosition, to);
        _game.Player.Wait(1.5f); // Time enough for two changes, one after the other.
    }
}
