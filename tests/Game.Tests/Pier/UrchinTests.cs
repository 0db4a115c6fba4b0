using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.Earned_Coins.P11;

namespace Game.Tests.Pier;

/// <summary>The small game Urchin Home: the player slides and turns stones until their grooves form a road for a sea urchin.</summary>
public sealed class UrchinTests : IDisposable
{
    private readonly StallGame _game = new(11);

    private MainManager Urchin => _game.Player.App.Scenes.Find<MainManager>()!;

    private Preferences Preferences => _game.Player.App.Preferences;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_win_pays_its_stars_and_the_next_level_is_kept_after_a_restart()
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
        _game.Restart(isKilled: false); // The stars are still flying.
        Assert.Equal(3, Urchin.Level);

        _game.Host.SaveCurrentEarnedCoinsPuzzleState(200);
        _game.Restart();
        Assert.Equal(1, Urchin.Level);
    }

    [Fact]
    public void A_button_that_is_pressed_while_the_urchin_rolls_home_costs_no_stars()
    {
        Vector2 replay = _game.Player.TouchPoint(_game.Player.UntilTouchable("Replay"))!.Value;
        new SolutionPlayer(_game.Player).Play(Urchin.allLevels[0].Solution.Split(' ').Length);
        _game.Player.Until(() => Table.isWin);
        _game.Player.Tap(replay);
        _game.Player.Until(() => _game.Manager.HasWon);
    }

    [Theory]
    [InlineData("a1 c1", "-- -- ES@ -- / -- -- -- -- / sE -- -- gW")] // Through one gap into the next.
    [InlineData("a1 b2", "ES@ -- -- -- / -- -- -- -- / sE -- -- gW")] // Stones never slide diagonally, and a drag doesn't turn them.
    [InlineData("a1 a1", "SW@ -- -- -- / -- -- -- -- / sE -- -- gW")]
    [InlineData("a3 a2", "ES@ -- -- -- / -- -- -- -- / sE -- -- gW")]
    public void A_dragged_stone_slides_along_its_row_and_a_touched_one_turns(string way, string after)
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

    [Theory]
    [InlineData("ES!")]
    [InlineData("ES@!")]
    [InlineData("##")]
    public void A_stone_that_cannot_slide_answers_when_it_is_dragged_to_a_gap(string stone)
    {
        Open($"{stone} -- -- -- / -- -- -- -- / sE -- -- gW");
        Node body = Table.Node.FindAll<Tile>().First(tile => !tile.isStartTile && !tile.isGoalTile && tile.Node.IsShown).Node.Child("Body")!;
        _game.Player.Drag(Place(0, 0), Place(1, 1));
        Assert.Equal(Vector2.One, body.Scale);
        _game.Player.Drag(Place(0, 0), Place(1, 0));
        Assert.NotEqual(Vector2.One, body.Scale);
        Assert.StartsWith($"{stone} --", Table.Layout);
    }

    [Fact]
    public void A_touch_that_another_window_interrupts_does_not_move_the_stone()
    {
        Open("ES@ -- -- -- / -- -- -- -- / sE -- -- gW");
        _game.Player.App.Pointer.Press(Place(0, 0));
        _game.Player.Frame();
        _game.Player.App.Pointer.Cancel();
        _game.Player.Wait(0.3f);
        Assert.StartsWith("ES@ --", Table.Layout);
    }

    [Fact]
    public void A_short_drag_slides_a_stone_by_a_whole_cell()
    {
        Open("ES@ -- -- -- / -- -- -- -- / sE -- -- gW");
        _game.Player.Drag(Place(0, 0), Vector2.Lerp(Place(0, 0), Place(1, 0), 0.3f));
        _game.Player.Wait(0.3f);
        Assert.StartsWith("-- ES@", Table.Layout);
    }

    [Theory]
    [InlineData("ES", "a1 b1", "-- ES -- -- / -- -- -- --")]
    [InlineData("ES", "a1 d1", "-- -- -- ES / -- -- -- --")] // Through all gaps of the row.
    [InlineData("ES", "a1 b2 b1", "ES -- -- -- / -- -- -- --")] // Stones never slide diagonally, and the touch on a wrong gap undoes the choice.
    [InlineData("ES@", "a1 b1", "-- SW@ -- -- / -- -- -- --")]
    [InlineData("ES@", "a1 a1 a1 a1 c1 c2", "-- -- -- -- / -- -- ES@ --")] // After the first slide, the stone is still chosen for the second.
    [InlineData("ES@", "a1 c2 b1", "SW@ -- -- -- / -- -- -- --")]
    public void Touching_a_stone_and_then_a_gap_slides_the_stone_there(string stone, string taps, string after)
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
        _game.Player.Wait(0.07f); // The stone is still turning when it is touched again.
        Pointer pointer = _game.Player.App.Pointer;
        pointer.Press(Place(0, 0));
        _game.Player.Wait(0.07f);
        pointer.Release(Place(0, 0));
        _game.Player.Wait(0.3f);
        Assert.StartsWith("NW@ --", Table.Layout);
    }

    [Fact]
    public void Hint_and_film_are_paid_once_for_each_level()
    {
        _game.Player.Wait(1);
        _game.Player.Tap("Hint-Button");
        _game.Player.Tap("Replay");
        _game.Player.Tap("Hint-Button");
        _game.Restart();
        _game.Player.Tap("Hint-Button");
        Assert.Equal(1, Urchin.getHint());
        Urchin.OpenLevel(2);
        _game.Player.Frame();
        _game.Player.Tap("Hint-Button");
        Urchin.OpenLevel(3);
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
    public void The_games_own_sound_switch_is_kept_after_a_restart()
    {
        _game.Player.Tap("Sound");
        _game.Restart();
        Speaker music = _game.Player.Find("Music")!.Get<Speaker>()!;
        Assert.False(music.IsPlaying);
        _game.Player.Tap("Sound");
        Assert.Equal((true, 1), (music.IsPlaying, Preferences.Number("SoundSettings")));
    }

    [Fact]
    public void In_a_level_with_limited_moves_the_last_one_resets_the_level()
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

    /// <summary>Where a cell is on the screen. The boards of these tests have 4 columns and 3 rows.</summary>
    private Vector2 Place(int column, int row) => Urchin.Node.ToScreen(Urchin.Node.ToWorld(new Vector2(column - 1.5f, 1 - row) * 2.1f));
}
