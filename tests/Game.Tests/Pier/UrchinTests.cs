using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.Earned_Coins.P11;

namespace Game.Tests.Pier;

public sealed class UrchinTests : IDisposable
{
    private readonly StallGame _game = new(11);

    private MainManager Urchin => _game.Player.App.Scenes.Find<MainManager>()!;

    private Preferences Kept => _game.Player.App.Preferences;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Starfish_are_paid_and_the_next_level_is_kept()
    {
        new SolutionPlayer(_game.Player).Play();
        Assert.True(_game.Manager.HasWon);
        _game.Player.Tap("collect");
        _game.Player.Wait(6);
        Assert.Equal((2, 3), (Urchin.Level, _game.Hub.gameData.TotalStarCount));
        _game.Restart();
        Assert.Equal(2, Urchin.Level);

        new SolutionPlayer(_game.Player).Play();
        _game.Player.Tap("collect");
        _game.Restart(isKilled: false); // While the stars still fly.
        Assert.Equal(3, Urchin.Level);

        Kept.Set("P11_Level", 200);
        _game.Restart();
        Assert.Equal(1, Urchin.Level);
    }

    [Theory]
    [InlineData("a1 c1", "-- -- ES@ -- / -- -- -- -- / sE -- -- gW")] // On through one gap into the next.
    [InlineData("a1 b2", "ES@ -- -- -- / -- -- -- -- / sE -- -- gW")] // Never slantwise, and a drag doesn't turn.
    [InlineData("a1 a1", "SW@ -- -- -- / -- -- -- -- / sE -- -- gW")]
    [InlineData("a3 a2", "ES@ -- -- -- / -- -- -- -- / sE -- -- gW")]
    public void Stones_follow_the_finger(string way, string after)
    {
        Open("ES@ -- -- -- / -- -- -- -- / sE -- -- gW");
        Vector2[] places = [.. way.Split(' ').Select(cell => Place(cell[0] - 'a', cell[1] - '1'))];
        if (places[0] == places[1])
            _game.Player.Tap(places[0]);
        else
            _game.Player.Drag(places[0], places[1]);
        _game.Player.Wait(0.3f);
        Assert.Equal(after, Table.Layout);
    }

    [Fact]
    public void A_short_push_is_enough()
    {
        Open("ES@ -- -- -- / -- -- -- -- / sE -- -- gW");
        _game.Player.Drag(Place(0, 0), Vector2.Lerp(Place(0, 0), Place(1, 0), 0.3f));
        _game.Player.Wait(0.3f);
        Assert.StartsWith("-- ES@", Table.Layout);
    }

    [Theory]
    [InlineData("ES", "a1 b1", "-- ES -- -- / -- -- -- --")]
    [InlineData("ES", "a1 d1", "-- -- -- ES / -- -- -- --")] // On through all gaps of the row.
    [InlineData("ES", "a1 b2 b1", "ES -- -- -- / -- -- -- --")] // Never slantwise, and the vain tap lets it go.
    [InlineData("ES@", "a1 b1", "-- SW@ -- -- / -- -- -- --")]
    [InlineData("ES@", "a1 a1 a1 a1 c1 c2", "-- -- -- -- / -- -- ES@ --")] // Each tap turns it, so it needn't be chosen anew for the second way.
    [InlineData("ES@", "a1 c2 b1", "SW@ -- -- -- / -- -- -- --")]
    public void A_tap_on_a_stone_and_one_on_a_gap_slide_it(string stone, string taps, string after)
    {
        Open($"{stone} -- -- -- / -- -- -- -- / sE -- -- gW");
        foreach (string cell in taps.Split(' '))
        {
            _game.Player.Tap(Place(cell[0] - 'a', cell[1] - '1'));
            _game.Player.Wait(0.8f);
        }

        Assert.StartsWith(after, Table.Layout);
    }

    [Fact]
    public void Two_quick_taps_turn_a_stone_twice()
    {
        Open("ES@ -- -- -- / -- -- -- -- / sE -- -- gW");
        _game.Player.Tap(Place(0, 0));
        _game.Player.Wait(0.07f); // It still turns when it is touched again.
        Pointer pointer = _game.Player.App.Pointer;
        pointer.Press(Place(0, 0));
        _game.Player.Wait(0.07f);
        pointer.Release(Place(0, 0));
        _game.Player.Wait(0.3f);
        Assert.StartsWith("NW@ --", Table.Layout);
    }

    [Fact]
    public void A_hint_costs_one_for_each_level_and_a_film_is_paid_once()
    {
        _game.Player.Wait(1);
        _game.Player.Tap("Hint-Button");
        _game.Player.Tap("Hint-Button");
        Assert.Equal(1, Urchin.getHint());
        Urchin.resetLevel();
        _game.Player.Frame();
        _game.Player.Tap("Hint-Button");
        Urchin.resetLevel();
        _game.Player.Frame();
        _game.Player.Tap("Hint-Button");
        Assert.Equal(0, Urchin.getHint());
        Assert.True(_game.Manager.EarnedCoins10Objs!.IsOn);
        _game.Player.Press(Key.Escape);

        _game.Hub.gameData.GoldCoinCount = Urchin.coinPerWalk - 1;
        Urchin.checkWalk();
        Assert.True(_game.Player.Find("NotEnoughGold")!.IsShown);
        _game.Hub.gameData.GoldCoinCount = 30;
        Urchin.checkWalk();
        Urchin.checkWalk();
        Assert.Equal(30 - Urchin.coinPerWalk, _game.Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void His_own_switch_silences_him_until_it_is_touched_again()
    {
        _game.Player.Tap("Sound");
        _game.Restart();
        Speaker music = _game.Player.Find("Music")!.Get<Speaker>()!;
        Assert.False(music.IsPlaying);
        _game.Player.Tap("Sound");
        Assert.Equal((true, 1), (music.IsPlaying, Kept.Number("SoundSettings")));
    }

    [Fact]
    public void Where_moves_are_counted_the_last_one_ends_the_level()
    {
        Urchin.moveCountsByLevel = [2];
        Open("ES -- -- -- / -- -- -- -- / sE -- -- gW");
        _game.Player.Drag(Place(0, 0), Place(1, 0));
        Urchin.decreaseMove();
        _game.Player.Wait(1);
        Assert.StartsWith("-- ES", Table.Layout);
        Urchin.decreaseMove();
        _game.Player.Wait(1);
        Assert.StartsWith("ES --", Table.Layout);
        Assert.Equal(2, Urchin.moveCount);
    }

    private Quor_Common.Earned_Coins.P11.GameManager Table => Urchin.Node.FindAll<Quor_Common.Earned_Coins.P11.GameManager>().Last();

    private void Open(string board)
    {
        Urchin.allLevels[0].Board = board;
        Urchin.OpenLevel(1);
        _game.Player.Wait(1);
    }

    /// <summary>Of a cell, on the screen. These boards have 4 columns and 3 rows.</summary>
    private Vector2 Place(int column, int row) => Urchin.Node.ToScreen(Urchin.Node.ToWorld(new Vector2(column - 1.5f, 1 - row) * 2.1f));
}
