using Engine;
using Korb_Mirel;
using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

/// <summary>The duck puzzle: a touch opens or closes all gates of a colour, then each duck walks through an open gate. All three have to get home.</summary>
public sealed class DuckTests : IDisposable
{
    private readonly PuzzleGame _game = new();
    private readonly Manager _yard;
    private readonly PuzzleManager _window;

    public DuckTests()
    {
        _yard = _game.Find<Manager>();
        _window = _game.Find<PuzzleManager>();
        _window.PuzzleOpen();
        _game.Player.Frame();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_ducks_can_get_home_from_every_position_that_can_arise()
    {
        var ways = new Dictionary<string, List<string>>();
        var open = new Queue<string>([Position()]);
        while (open.TryDequeue(out string? position))
        {
            if (ways.ContainsKey(position))
                continue;
            ways[position] = [];
            foreach (Gate gate in Set(position) ? [] : _yard.gates)
            {
                Set(position);
                Step(gate);
                ways[position].Add(Position());
                open.Enqueue(Position());
            }
        }

        HashSet<string> good = [.. ways.Keys.Where(Set)];
        Assert.NotEmpty(good);
        for (int before = 0; before < good.Count;)
        {
            before = good.Count;
            good.UnionWith(ways.Where(way => way.Value.Exists(good.Contains)).Select(way => way.Key));
        }

        Assert.Equal(ways.Count, good.Count);
    }

    /// <param name="isCovered">Whether a page covers the puzzle for a moment before the reset.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ducks_can_get_home_after_a_reset_in_the_middle_of_a_step(bool isCovered)
    {
        _game.Player.Tap("Yellow1");
        _game.Player.Wait(0.2f); // A duck is walking between two places.
        _game.Player.Tap("Red1");
        Assert.False(_yard.Node.Child("Gates/Red1")!.Get<Gate>()!.isOpen);
        if (isCovered)
            CoverForAMoment();
        _window.PuzzleReset();
        _game.Player.Until(() => !_game.IsBlocked);

        foreach (string gate in (string[])["Red1", "Yellow2", "Blue1", "Green1", "Green2"])
        {
            Assert.False(_yard.IsSolved);
            _game.Player.Tap(gate);
            _game.Player.Wait(0.9f);
        }

        Assert.True(_yard.IsSolved && PuzzleGame.HasFlag("BG2PuzzleHasCompleted"));
        _game.Player.Until(() => !_yard.Node.IsShown, "the window to close");
        Assert.All(_yard.moveObjects, duck => Assert.True(duck.IsHome));
    }

    [Fact]
    public void The_ducks_and_gates_stay_as_they_are_while_the_window_is_closed()
    {
        _game.Player.Tap("Red1");
        _game.Player.Wait(0.2f); // Two ducks are walking.
        string position = Position();
        _window.PuzzleClose(false);
        _game.Player.Wait(1);
        _window.PuzzleOpen();
        _game.Player.Wait(1);
        Assert.Equal(position, Position());
        Assert.All(_yard.moveObjects, duck => Assert.Equal(duck.currentPoint.Node.WorldPosition, duck.Node.WorldPosition));

        foreach (string gate in (string[])["Yellow1", "Blue1", "Green1", "Green1"])
        {
            _game.Player.Tap(gate);
            _game.Player.Wait(0.9f);
        }

        Assert.True(_yard.IsSolved);
    }

    [Fact]
    public void The_ducks_steps_arent_heard_while_a_page_covers_them()
    {
        Speaker steps = _yard.audioManager!.audioSource!;
        _yard.audioManager.AudioClips = [new SoundClip("steps", 1000, new float[1000])];
        _game.Player.Tap("Red1");
        var menu = new PopUpPage();
        _window.Node.Add(menu);
        _game.Player.Wait(0.1f);
        Assert.False(steps.IsPlaying);
        menu.IsOn = false;
        _game.Player.Wait(0.1f);
        Assert.True(steps.IsPlaying);
    }

    [Fact]
    public void A_skip_brings_the_ducks_home_even_in_the_middle_of_a_step()
    {
        _game.Player.Tap("Red1");
        _game.Player.Wait(0.2f);
        _window.PuzzleSkip();
        _game.Player.Wait(0.6f);
        Assert.All(_yard.moveObjects, duck => Assert.Equal(_yard.Node.Child($"Places/{duck.Node.Name}")!.WorldPosition, duck.Node.WorldPosition));
        _game.Player.Until(() => !_yard.Node.IsShown, "the window to close");
        Assert.True(PuzzleGame.HasFlag("BG2PuzzleHasCompleted") && !_game.IsBlocked);
    }

    private void CoverForAMoment()
    {
        _window.PuzzleStop();
        _game.Player.Wait(1);
        _game.Player.Tap("Red1");
        Assert.False(_yard.Node.Child("Gates/Red1")!.Get<Gate>()!.isOpen);
        _window.PuzzleContinue();
        _game.Player.Frame();
        Assert.True(_yard.Node.Child("Gates/Red1")!.Get<Gate>()!.isOpen); // By the tap that came while a duck was walking, before the page opened.
    }

    /// <summary>Does at once what a touch of the gate does, without the animations.</summary>
    private void Step(Gate gate)
    {
        Points?[] steps = _yard.PredictSteps(gate);
        gate.Toggle();
        for (int i = 0; i < steps.Length; i++)
        {
            if (steps[i] is { } next)
                _yard.moveObjects[i].Claim(next);
        }
    }

    /// <summary>Where the ducks are and which gates are open: a digit for each duck, then a letter for each gate.</summary>
    private string Position() =>
        string.Concat(_yard.moveObjects.Select(duck => Array.IndexOf(_yard.points, duck.currentPoint))) + string.Concat(_yard.gates.Select(gate => gate.isOpen ? 'o' : '-'));

    /// <summary>Puts ducks and gates as such a text says.</summary>
    /// <returns>Whether all ducks are home.</returns>
    private bool Set(string position)
    {
        Array.ForEach(_yard.points, point => point.isFull = false);
        for (int i = 0; i < _yard.moveObjects.Length; i++)
        {
            _yard.moveObjects[i].currentPoint = _yard.points[position[i] - '0'];
            _yard.moveObjects[i].currentPoint.isFull = true;
        }

        for (int i = 0; i < _yard.gates.Length; i++)
            _yard.gates[i].isOpen = position[_yard.moveObjects.Length + i] == 'o';
        return _yard.moveObjects.All(duck => duck.IsHome);
    }
}
