using Engine;
using Korb_Mirel;
using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

/// <summary>The breakfast game: the player serves five guests what they order, before their candles have burnt down. Three mistakes lose it.</summary>
public sealed class BreakfastTests : IDisposable
{
    private readonly PuzzleGame _game = new();
    private readonly Wyx_01_Mini_Manager _breakfast;
    private readonly Wyx_01_Mini_Charcter _guests;
    private readonly MiniGameManager _window;
    private readonly Node _lost;
    private readonly float _startPennies;

    public BreakfastTests()
    {
        _breakfast = _game.Find<Wyx_01_Mini_Manager>();
        _guests = _breakfast.charcter;
        _window = _game.Find<MiniGameManager>();
        _lost = _game.Node("Lost");
        _startPennies = _guests.till!.Scale.Y;
        _window.MiniGameOpen();
        AwaitGuest(1);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Serving_all_guests_by_drags_or_touches_wins_the_game(bool isTapped)
    {
        ServeAll(isTapped);
        AssertWon();
        Assert.True(_guests.coinTimer.Scale.Y > 0);
    }

    /// <summary>A family wants three teapots. The fourth tap comes too late for them, and is no mistake.</summary>
    [Theory]
    [InlineData(0.08f)]
    [InlineData(0.17f)]
    [InlineData(0.3f)]
    public void Quick_taps_on_one_dish_serve_one_each_but_a_double_click_serves_no_more_than_is_ordered(float seconds)
    {
        TapQuickly("jam", 2);
        Serve("bread");
        AwaitGuest(2);
        Serve("soup");
        Serve("tea");
        AwaitGuest(3);
        Assert.Equal(4, _guests.till!.Scale.Y - _startPennies);
        TapQuickly("tea", 4);
        AwaitGuest(4);
        Assert.Equal(7, _guests.till!.Scale.Y - _startPennies);

        void TapQuickly(string food, int times)
        {
            System.Numerics.Vector2 place = _breakfast.Node.Child($"Food/{food}")!.WorldPosition;
            for (int i = 0; i < times; i++)
            {
                _game.Player.App.Pointer.Press(place);
                _game.Player.Frame();
                _game.Player.App.Pointer.Release(place);
                _game.Player.Wait(seconds);
            }

            _game.Player.Wait(0.5f);
        }
    }

    [Fact]
    public void A_dish_that_the_player_holds_when_the_window_loses_the_focus_is_not_served()
    {
        float pennies = _guests.till!.Scale.Y;
        _game.Player.App.Pointer.Press(_breakfast.Node.Child("Food/soup")!.WorldPosition);
        _game.Player.Frame();
        _game.Player.App.Pointer.Cancel();
        _game.Player.Wait(1);
        Assert.Equal(pennies, _guests.till.Scale.Y); // The first guest hasn't ordered soup, so it would be a mistake.
    }

    [Theory]
    [InlineData("third mistake")]
    [InlineData("time")]
    public void After_three_mistakes_or_too_much_time_the_game_is_lost_and_can_be_started_again(string reason)
    {
        if (reason == "time")
        {
            _game.Player.Wait(38);
            Assert.False(_lost.IsOn);
            _game.Player.Wait(5);
        }
        else
        {
            Serve("tea");
            Serve("bread");
            Serve("soup");
            Assert.False(_lost.IsOn);
            Serve("jam");
            AwaitGuest(2); // Mistakes count on when the next guest comes.
            Serve("jam");
        }

        Assert.True(_lost.IsOn && !_breakfast.ALplay);
        Assert.Equal(reason == "time" ? "Time_Up" : "L716_ThreeMistakes", _breakfast.LossReason!.Key);
        _window.MiniGameContinue(); // Closing a page that lay over the lost game doesn't continue the game.
        Assert.False(_breakfast.ALplay);

        _window.MiniGameReset();
        _game.Player.Until(() => !_game.IsBlocked);
        AwaitGuest(1);
        ServeAll();
        Assert.True(_breakfast.IsSolved);
    }

    [Fact]
    public void After_buying_new_candles_a_lost_game_goes_on_with_the_same_guest()
    {
        Serve("bread");
        Serve("jam");
        AwaitGuest(2);
        for (int i = 0; i < 3; i++)
            Serve("jam");
        Assert.True(_lost.IsOn);
        _window.MiniGameOutOfMovesUseHint();
        Assert.Equal((false, 2), (_lost.IsOn, _guests.characterIndex));
        Assert.Equal(0, _guests.till!.Scale.Y); // There were two pennies, the guest has paid two, and each mistake and the loss have cost one.
        Assert.Equal(_guests.startTimeBar, _guests.totaltimeBar[1].Scale.Y);
        Serve("jam");
        Serve("jam");
        Assert.False(_lost.IsOn);
        ServeAll(from: 2);
        Assert.True(_breakfast.IsSolved);
    }

    [Fact]
    public void While_a_page_lies_over_the_game_the_time_stands_still_and_a_dragged_food_goes_back()
    {
        Node soup = _breakfast.Node.Child("Food/soup")!;
        var mat = soup.Position;
        _game.Player.App.Pointer.Press(soup.WorldPosition);
        _game.Player.Frame();
        _game.Player.App.Pointer.Move(soup.WorldPosition + new System.Numerics.Vector2(1, 0.5f));
        _game.Player.Wait(0.1f);
        Assert.NotEqual(mat, soup.Position);

        Speaker clock = _guests.audioManager!.audioSource!;
        clock.Clip = new SoundClip("clock", 1000, new float[1000]);
        clock.Play();
        _window.MiniGameStop();
        float candle = _guests.totaltimeBar[0].Scale.Y;
        _game.Player.Wait(5);
        Assert.Equal(candle, _guests.totaltimeBar[0].Scale.Y, 0.06f);
        Assert.False(clock.IsPlaying);
        _game.Player.App.Pointer.Release(soup.WorldPosition);
        _game.Player.Wait(0.5f);
        Assert.Equal(mat, soup.Position);

        _window.MiniGameContinue();
        var question = new PopUpPage(); // The one whether to give up a challenge doesn't stop the game itself.
        _window.Node.Add(question);
        _game.Player.Wait(5);
        Assert.Equal(candle, _guests.totaltimeBar[0].Scale.Y, 0.06f);
        question.IsOn = false;
        _game.Player.Wait(0.2f);
        Assert.True(clock.IsPlaying);
        ServeAll();
        Assert.True(_breakfast.IsSolved);
    }

    [Fact]
    public void A_player_who_closes_the_window_while_guests_change_or_wait_goes_on_with_the_same_guest()
    {
        BeginChangeOfGuests();
        Reopen();
        AwaitGuest(2);
        Serve("soup");
        float candle = _guests.totaltimeBar[1].Scale.Y;
        Reopen();
        Assert.False(_breakfast.canPlay || _guests.orderProduct2.IsOn); // The guest is still coming in.
        _game.Player.Until(() => _breakfast.canPlay);
        Assert.Equal(["tea"], _guests.products2.Select(static wish => wish.Name));
        Assert.Equal(candle, _guests.totaltimeBar[1].Scale.Y, 0.1f);
        ServeAll(from: 2);
        AssertWon();
    }

    [Fact]
    public void A_skip_while_guests_change_wins_the_game()
    {
        BeginChangeOfGuests();
        _window.MiniGameSkip();
        AssertWon();
    }

    private void BeginChangeOfGuests()
    {
        Serve("bread");
        Serve("jam");
        _game.Player.Wait(0.3f);
    }

    private void AssertWon()
    {
        _game.Player.Until(() => !_breakfast.Node.IsShown, "the window to close");
        Assert.True(_breakfast.IsSolved && !_game.IsBlocked && PuzzleGame.HasFlag("MiniGameHasCompleted"));
    }

    private void Reopen()
    {
        _window.MiniGameClose(false);
        _game.Player.Wait(1);
        _window.MiniGameOpen();
        _game.Player.Wait(0.1f);
    }

    private void ServeAll(bool isTapped = false, int from = 1)
    {
        List<Node>[] orders = [_guests.products1, _guests.products2, _guests.products3, _guests.products4, _guests.products5];
        for (int guest = from; guest <= orders.Length; guest++)
        {
            AwaitGuest(guest);
            foreach (string food in orders[guest - 1].Select(wish => wish.Name).ToList())
                Serve(food, isTapped);
        }
    }

    private void AwaitGuest(int number) => _game.Player.Until(() => _guests.characterIndex == number, $"guest {number}");

    private void Serve(string food, bool isTapped = false)
    {
        if (isTapped)
            _game.Player.Tap($"Food/{food}");
        else
            _game.Player.Drag($"Food/{food}", $"character{_guests.characterIndex}");
        _game.Player.Wait(0.4f);
    }
}
