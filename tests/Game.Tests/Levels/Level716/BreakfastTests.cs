using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

public sealed class BreakfastTests : IDisposable
{
    private readonly Boards _boards = new();
    private readonly Wyx_01_Mini_Manager _game;
    private readonly Wyx_01_Mini_Charcter _guests;
    private readonly MiniGameManager _window;
    private readonly Node _lost;

    public BreakfastTests()
    {
        _game = _boards.Find<Wyx_01_Mini_Manager>();
        _guests = _game.charcter;
        _window = _boards.Find<MiniGameManager>();
        _lost = _boards.Node("Lost");
        _window.MiniGameOpen();
        AwaitGuest(1);
    }

    public void Dispose() => _boards.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_guests_are_served_in_turn(bool isTapped)
    {
        ServeAll(isTapped);
        _boards.Player.Until(() => !_game.Node.IsShown, "the window to close");
        Assert.True(_game.IsSolved && Boards.Remembers("MiniGameHasCompleted"));
        Assert.True(_guests.coinTimer.Scale.Y > 0);
    }

    [Theory]
    [InlineData("third mistake")]
    [InlineData("time")]
    public void A_lost_game_begins_anew(string reason)
    {
        if (reason == "time")
        {
            _boards.Player.Wait(38);
            Assert.False(_lost.IsOn);
            _boards.Player.Wait(5);
        }
        else
        {
            Serve("tea");
            Serve("bread");
            Serve("soup");
            Assert.False(_lost.IsOn);
            Serve("jam");
            AwaitGuest(2); // Mistakes aren't forgotten between guests.
            Serve("jam");
        }

        Assert.True(_lost.IsOn && !_game.ALplay);
        _window.MiniGameContinue(); // A page over the lost game doesn't bring it back.
        Assert.False(_game.ALplay);

        _window.MiniGameReset();
        _boards.Player.Until(() => !_boards.IsBlocked);
        AwaitGuest(1);
        ServeAll();
        Assert.True(_game.IsSolved);
    }

    [Fact]
    public void New_candles_let_a_lost_game_go_on_with_the_same_guest()
    {
        Serve("bread");
        Serve("jam");
        AwaitGuest(2);
        for (int i = 0; i < 3; i++)
            Serve("jam");
        Assert.True(_lost.IsOn);
        _window.MiniGameOutOfMovesUseHint();
        Assert.Equal((false, 2), (_lost.IsOn, _guests.characterIndex));
        Assert.Equal(_guests.startTimeBar, _guests.totaltimeBar[1].Scale.Y);
        Serve("jam");
        Serve("jam");
        Assert.False(_lost.IsOn);
        ServeAll(from: 2);
        Assert.True(_game.IsSolved);
    }

    [Fact]
    public void A_page_holds_the_time_and_what_is_in_the_hand()
    {
        Node soup = _game.Node.Child("Food/soup")!;
        var mat = soup.Position;
        _boards.Player.App.Pointer.Press(soup.WorldPosition);
        _boards.Player.Frame();
        _boards.Player.App.Pointer.Move(soup.WorldPosition + new System.Numerics.Vector2(1, 0.5f));
        _boards.Player.Wait(0.1f);
        Assert.NotEqual(mat, soup.Position);

        _window.MiniGameStop();
        float candle = _guests.totaltimeBar[0].Scale.Y;
        _boards.Player.Wait(5);
        Assert.Equal(candle, _guests.totaltimeBar[0].Scale.Y, 0.06f);
        _boards.Player.App.Pointer.Release(soup.WorldPosition);
        _boards.Player.Wait(0.5f);
        Assert.Equal(mat, soup.Position);

        _window.MiniGameContinue();
        ServeAll();
        Assert.True(_game.IsSolved);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Leaving_or_skipping_works_while_guests_change(bool isSkip)
    {
        Serve("bread");
        Serve("jam");
        _boards.Player.Wait(0.3f);
        if (isSkip)
        {
            _window.MiniGameSkip();
        }
        else
        {
            _window.MiniGameClose(false);
            _boards.Player.Wait(1);
            _window.MiniGameOpen();
            AwaitGuest(1);
            ServeAll();
        }

        _boards.Player.Until(() => !_game.Node.IsShown, "the window to close");
        Assert.True(_game.IsSolved && !_boards.IsBlocked && Boards.Remembers("MiniGameHasCompleted"));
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

    private void AwaitGuest(int number) => _boards.Player.Until(() => _guests.characterIndex == number, $"guest {number}");

    private void Serve(string food, bool isTapped = false)
    {
        if (isTapped)
            _boards.Player.Tap($"Food/{food}");
        else
            _boards.Player.Drag($"Food/{food}", $"character{_guests.characterIndex}");
        _boards.Player.Wait(0.4f);
    }
}
