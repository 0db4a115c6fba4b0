using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Store;

/// <summary>The two wheels of fortune in the store: one has free turns each day, the other has turns that were bought.</summary>
public sealed class WheelTests : IDisposable
{
    private readonly StoreGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    private FreeSpinWheel Wheel => Player.Find("FreeWheelPage")!.Get<FreeSpinWheel>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_wheel_pays_exactly_what_the_field_at_the_top_says()
    {
        Open();
        Data.FreeSpinCount = 20;
        Data.FreeSpinIndex = 1; // The player has the wheel that pays twice as much.
        Wheel.rareProbability = 0;
        foreach (int angle in (ReadOnlySpan<int>)[45, 90, 135, 180, 225, 270, 315, 360, 360])
        {
            Wheel.SectorsAngles = [angle];
            int before = _game.Gold;
            Wheel.RotateWheel();
            Player.Wait(3.8f);
            Assert.Equal(before, _game.Gold); // The wheel also turns for its whole time if the same field comes again.
            Player.Wait(0.3f);
            Label top = Wheel.FreeSpintexts.MaxBy(number => number.Node.WorldPosition.Y)!;
            Assert.Equal(top.Text, $"{_game.Gold - before}");
        }

        Assert.Equal((11, true, false), (Data.FreeSpinCount, Player.Find("Rims/Copper")!.IsShown, Player.Find("Rims/Silver")!.IsShown));
    }

    [Fact]
    public void The_counter_waits_for_the_coins_although_the_wheel_is_turned_again()
    {
        Open();
        Data.FreeSpinCount = 2;
        Wheel.SectorsAngles = [90];
        Wheel.rareProbability = 0;
        Player.Tap("FreeWheelPage/Turn");
        Player.Until(() => _game.Gold > 0, "the win");
        Player.Tap("FreeWheelPage/Turn");
        Assert.Equal("0", Wheel.GoldCoinCountText!.Text);
        Player.Wait(3.7f);
        Assert.Equal("6", Wheel.GoldCoinCountText.Text);
    }

    [Fact]
    public void The_wheel_can_be_turned_in_the_store_of_a_level()
    {
        Player.App.Scenes.Load("Quor_716");
        Player.Until(() => _game.Scene == "Quor_716", "the level");
        Data.FreeSpinCount = 1;
        _game.Find<StorePage>().OpenStorePage();
        Player.Tap("ToStint");
        Player.Tap("FreeWheelPage/Turn");
        Player.Wait(7);
        Player.Press(Key.Escape);
        Assert.Equal((true, false, true), (_game.Gold > 0, Wheel.Node.IsShown, _game.Find<StorePage>().Node.IsShown));
    }

    [Fact]
    public void A_turn_is_used_up_and_paid_only_when_the_wheel_has_stopped()
    {
        Open();
        (Data.FreeSpinCount, Data.SilverCoinCount) = (1, 5);
        Wheel.SectorsAngles = [90];
        Wheel.rareProbability = 0;
        Vector2 button = Player.TouchPoint(Player.UntilTouchable("FreeWheelPage/Turn"))!.Value;
        Player.Tap(button);
        Player.Tap("FreeWheelPage/Purse/Silver");
        Player.Press(Key.Escape);
        Assert.Equal((true, false), (Wheel.Node.IsShown, Player.Find("Exchange")!.IsShown)); // No page opens behind the wheel, either.
        _game.Restart();
        Assert.Equal((1, 0), (Data.FreeSpinCount, _game.Gold)); // The game was killed while the wheel was turning, so the turn isn't used up.

        Open();
        Wheel.SectorsAngles = [90];
        Wheel.rareProbability = 0;
        for (int i = 0; i < 60; i++)
        {
            Player.Tap(button);
            Player.Wait(0.1f);
        }

        Assert.Equal((0, 6, false), (Data.FreeSpinCount, _game.Gold, Player.Find("FreeWheelPage/Turn")!.IsShown));
        _game.Restart();
        Assert.Equal(6, _game.Gold);
    }

    /// <summary>Turns the wheel to an angle, and compares the hints, skips and walkthroughs that the player then has.</summary>
    [Theory]
    [InlineData(45, 5, 0, 0)]
    [InlineData(180, 0, 0, 0)]
    [InlineData(270, 0, 0, 2)]
    [InlineData(360, 0, 2, 1)]
    public void Many_quick_touches_on_the_second_wheel_pay_only_once(int angle, int hints, int skips, int films)
    {
        (Data.HintCount, Data.SkipCount, Data.VideoCount, Data.SpinCount) = (0, 0, 0, 1);
        Player.Tap("Shop");
        Player.Tap("ToSecondWheel");
        SpinWheel wheel = Player.Find("PaidWheelPage")!.Get<SpinWheel>()!;
        wheel.SectorsAngles = [angle];
        for (int i = 0; i < 45; i++)
        {
            wheel.RotateWheel();
            Player.Wait(0.1f);
        }

        Player.Wait(4);
        bool isOffer = angle == 180;
        Assert.Equal((hints, skips, films, isOffer ? 1 : 0), (Data.HintCount, Data.SkipCount, Data.VideoCount, Data.SpinCount));
        Label top = wheel.Wheel!.Node.FindAll<Label>().MaxBy(sign => sign.Node.WorldPosition.Y)!;
        Assert.Equal(isOffer ? "16" : $"{hints + skips + films}", top.Text);
    }

    /// <param name="end">How the page with the prize ends: by its button, by Escape, or because the game is killed.</param>
    [Theory]
    [InlineData("MixedPrize/CollectButton")]
    [InlineData("Escape")]
    [InlineData("kill")]
    public void The_mixed_prize_of_the_second_wheel_is_paid_once_however_its_page_ends(string end)
    {
        (Data.SkipCount, Data.VideoCount, Data.SpinCount) = (0, 0, 2);
        Player.Tap("Shop");
        Player.Tap("ToSecondWheel");
        Player.Find("PaidWheelPage")!.Get<SpinWheel>()!.SectorsAngles = [360];
        Player.Tap("PaidWheelPage/Turn");
        Player.Until(() => Player.Find("MixedPrize")!.IsShown, "the prize");
        Assert.Equal((0, 0, 2), (Data.SkipCount, Data.VideoCount, Data.SpinCount));
        if (end == "kill")
            _game.Restart();
        else if (end == "Escape")
            Player.Press(Key.Escape);
        else
            Player.Tap(end);
        Player.Wait(1);
        Assert.Equal((2, 1, 1, false), (Data.SkipCount, Data.VideoCount, Data.SpinCount, Player.Find("MixedPrize")!.IsShown));
        _game.Restart();
        Assert.Equal((2, 1, 1), (Data.SkipCount, Data.VideoCount, Data.SpinCount));
    }

    private void Open()
    {
        Player.Tap("Shop");
        Player.Tap("ToWheel");
        Player.Wait(1);
    }
}
