using Quor_Common;
using Quor_Common.Quor_Level_719;

namespace Game.Tests.Levels.Level719;

/// <summary>
/// The puzzle of the brine tanks: turned valves let coloured salt flow from tank to tank. With all three colours in the basin, a medal floats up.
/// </summary>
public sealed class BrineTests : IDisposable
{
    private readonly BuiltLevel _game = new(719);
    private readonly ValveManager _brine;

    public BrineTests()
    {
        _game.Player.Tap("startingSkipBtn");
        _brine = _game.Find<ValveManager>();
        OpenCloseUp();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("plug")]
    [InlineData("reset")]
    [InlineData("close")]
    public void The_medal_can_be_floated_after_emptying_the_basin_a_reset_or_leaving(string interruption)
    {
        if (interruption != "")
        {
            Turn(1, 3, 3, 3, 3, 3, 3); // Then the second tank is full of one colour, and no other can get through any more.
            Turn(2, 3, 5);
            Assert.Single(_brine.bottomCircle.storedColors.Distinct());
            _game.Player.Tap("Valve1"); // This valve is still turning when the puzzle is interrupted.
        }

        if (interruption == "plug")
            _game.Player.Tap("Plug");
        if (interruption == "reset")
            _brine.Node.Find<SolvingManager>()!.SolvingReset();
        if (interruption == "close")
        {
            _game.Player.Tap("CloseUps/Close");
            _game.Player.Wait(1);
            OpenCloseUp();
        }

        _game.Player.Wait(2);
        Assert.Empty(_brine.bottomCircle.storedColors);
        Turn(1, 3, 5, 2, 3, 5, 4);
        Assert.False(_brine.IsSolved);
        Turn(5);
        Assert.True(_brine.IsSolved);
        _game.Player.Tap("Z12/Medal");
    }

    [Fact]
    public void A_skip_fills_the_basin_and_floats_the_medal()
    {
        _game.Player.Tap("Valve1");
        _brine.Node.Find<SolvingManager>()!.SolvingSkip();
        Assert.Equal(_brine.requiredColors, _brine.bottomCircle.storedColors);
        _game.Player.Tap("Z12/Medal");
    }

    [Fact]
    public void The_solved_puzzle_looks_the_same_after_a_return()
    {
        Turn(1, 3, 5, 2, 3, 5, 4, 5);
        string[] solved = Look();
        _game.Restart();
        OpenCloseUp();
        Assert.Equal(solved, Look());

        string[] Look()
        {
            ValveManager brine = _game.Find<ValveManager>();
            IEnumerable<string> tanks = brine.allCircles.Select(static tank => string.Join(' ', tank.storedColors));
            return [.. tanks, .. brine.Valves.Select(static valve => $"{valve.Node.Turn}")];
        }
    }

    /// <summary>During the celebration, the medal can't be pointed at yet, and a hint would cost something and lead out of the close-up.</summary>
    [Fact]
    public void A_hint_that_is_asked_for_during_the_celebration_waits_for_the_medal()
    {
        _game.Hub.AddGoldCoinCount(10, 0);
        Turn(1, 3, 5, 2, 3, 5, 4, 5);
        _game.Player.Wait(2);
        _game.Player.Tap("Level/HintButton");
        _game.Player.Tap("ConfirmationHintPanel/Yes");
        _game.Player.Wait(0.5f);
        BaseHintManager hints = _game.Level.BaseHintManager!;
        Assert.Equal("medal", hints.GetHintClueObject(hints.HintIndex)!.Name);
    }

    [Theory]
    [InlineData(6, "1 2 3 4 5 0 1")]
    [InlineData(3, "1 2 1 0 1 2")]
    public void A_valve_with_six_angles_turns_on_and_on_and_one_with_fewer_turns_back(int places, string visited)
    {
        ValveRotator valve = _brine.Valves[0];
        valve.allowedAngles = [.. Enumerable.Range(0, places).Select(place => place * 60f)];
        foreach (string place in visited.Split(' '))
        {
            Turn(1);
            Assert.Equal(place, $"{valve.currentIndex}");
        }
    }

    /// <summary>Opens the close-up of the tanks.</summary>
    private void OpenCloseUp()
    {
        _game.Level.ChangeToBG(1);
        _game.Level.ZoomShotManager!.OpenNewZoomShot(12, false);
        _game.Player.Wait(1);
    }

    private void Turn(params int[] valves)
    {
        foreach (int valve in valves)
        {
            _game.Player.Tap($"Valve{valve}");
            _game.Player.Wait(0.4f);
        }
    }
}
