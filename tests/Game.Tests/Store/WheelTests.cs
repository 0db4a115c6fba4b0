using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Store;

/// <summary>Stint's wheel pays what everybody can see, once for each turn.</summary>
public sealed class WheelTests : IDisposable
{
    private readonly StoreGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    private FreeSpinWheel Wheel => Player.Find("FreeWheelPage")!.Get<FreeSpinWheel>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_field_under_the_marker_is_paid()
    {
        Open();
        Data.FreeSpinCount = 20;
        Data.FreeSpinIndex = 1; // Twice as much.
        Wheel.rareProbability = 0;
        foreach (int angle in (ReadOnlySpan<int>)[45, 90, 135, 180, 225, 270, 315, 360, 360])
        {
            Wheel.SectorsAngles = [angle];
            int before = _game.Gold;
            Wheel.RotateWheel();
            Player.Wait(3.8f);
            Assert.Equal(before, _game.Gold); // The same field again takes its time, too.
            Player.Wait(0.3f);
            Label top = Wheel.FreeSpintexts.MaxBy(number => number.Node.WorldPosition.Y)!;
            Assert.Equal(top.Text, $"{_game.Gold - before}");
        }

        Assert.Equal((11, true, false), (Data.FreeSpinCount, Player.Find("Rims/Copper")!.IsShown, Player.Find("Rims/Silver")!.IsShown));
    }

    [Fact]
    public void It_can_be_turned_within_a_level()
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
    public void A_turn_pays_once_and_a_day_brings_new_ones()
    {
        Open();
        Data.FreeSpinCount = 1;
        Wheel.SectorsAngles = [90];
        Wheel.rareProbability = 0;
        Vector2 button = Player.TouchPoint(Player.UntilTouchable("FreeWheelPage/Turn"))!.Value;
        Player.Tap(button);
        Player.Press(Key.Escape);
        Assert.True(Wheel.Node.IsShown);
        _game.Restart();
        Assert.Equal((1, 0), (Data.FreeSpinCount, _game.Gold)); // Left in the middle: the turn is still there.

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

    /// <summary>Hints, skips, films.</summary>
    [Theory]
    [InlineData(45, 5, 0, 0)]
    [InlineData(180, 0, 0, 0)]
    [InlineData(270, 0, 0, 2)]
    [InlineData(360, 0, 2, 1)]
    public void The_second_wheel_pays_for_its_turns_alone(int angle, int hints, int skips, int films)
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

    private void Open()
    {
        Player.Tap("Shop");
        Player.Tap("ToWheel");
        Player.Wait(1);
    }
}
