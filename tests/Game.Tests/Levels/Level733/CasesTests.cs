using System.Numerics;
using Quor_Common;
using Tarnholt.level18;

namespace Game.Tests.Levels.Level733;

/// <summary>The puzzle of the scenery cases, which have slid over a deck: a swipe pushes a case, until each stands in its outline.</summary>
public sealed class CasesTests : IDisposable
{
    private readonly BuiltLevel _game = new(733);
    private readonly WyxLevel18Manager _deck;

    public CasesTests()
    {
        while (_game.ReadNextLine())
            _game.Player.Wait(0.5f);
        _game.Player.Wait(8); // By then, the phone has shown the task.
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Wait(1);
        _deck = _game.Find<WyxLevel18Manager>();
    }

    private string Places => string.Join(' ', _deck.tiles.Select(static tile => tile.holdingPoints[0].Name));

    public void Dispose() => _game.Dispose();

    /// <summary>In the beginning, the case Moon stands below the mast, Palace to the right of both, and Wave above the mast.</summary>
    [Theory]
    [InlineData("Moon", -1, 0, "R2C1")]
    [InlineData("Moon", -0.45f, 0, "R2C2")] // The swipe is too short.
    [InlineData("Moon", -0.48f, 0, "R2C1")]
    [InlineData("Moon", -1, 1, "R1C1")]
    [InlineData("Moon", -1, 0.5f, "R2C1")] // The swipe goes more to the side than up.
    [InlineData("Moon", 0, 1, "R2C2")] // The mast is in the way.
    [InlineData("Moon", 1, 0, "R2C2")] // Another case is in the way.
    [InlineData("Moon", 0, -1, "R2C2")] // The deck ends there.
    [InlineData("Wave", 1, 0, "R0C2")]
    [InlineData("Wave", -1, 0, "R0C1")]
    [InlineData("Moon", -1.9f, 0, "R2C1")] // Not quite as far as the next place but one.
    [InlineData("Moon", -2.6f, 0, "R2C0")]
    [InlineData("Wave", -6, 0, "R0C0")] // The deck ends there.
    public void A_swipe_pushes_a_case_by_one_place_or_as_far_as_the_finger_goes_if_nothing_is_in_the_way(string name, float x, float y, string place)
    {
        Push(name, new Vector2(x, y));
        _game.Player.Wait(0.8f);
        Assert.Equal(place, Find(name).holdingPoints[0].Name);
    }

    [Theory]
    [InlineData("R2C2 R2C1 R3C1", "R2C1")] // The case can't go down there, because the deck ends.
    [InlineData("R2C2 R2C1 R1C1", "R1C1")]
    [InlineData("R2C2 R2C1 R1C1 R1C0", "R1C0")]
    [InlineData("R2C2 R2C1 R1C1 R2C1 R2C2", "R2C2")]
    public void A_case_follows_the_finger_round_corners(string way, string place)
    {
        Vector2[] points = [.. way.Split(' ').Select(name => _game.Player.PointOf($"Spots/{name}"))];
        _game.Player.Drag(points[0], points.AsSpan(1));
        _game.Player.Wait(1.5f);
        Assert.Equal(place, Find("Moon").holdingPoints[0].Name);
    }

    [Fact]
    public void A_swipe_that_comes_while_a_case_is_moving_follows_afterwards()
    {
        Push("Moon", new Vector2(-1, 0));
        Push("Moon", new Vector2(-1, 0));
        _game.Player.Wait(0.6f);
        Assert.Equal("R2C0", Find("Moon").holdingPoints[0].Name);
    }

    [Fact]
    public void A_touch_that_ends_because_the_window_loses_the_focus_pushes_nothing()
    {
        _game.Player.App.Pointer.Press(_game.Player.PointOf("Moon/Arrows/Left"));
        _game.Player.Frame();
        _game.Player.App.Pointer.Cancel();
        _game.Player.Wait(1);
        Assert.Equal("R2C2", Find("Moon").holdingPoints[0].Name);
    }

    [Theory]
    [InlineData("Moon/Arrows/Left", "R2C1")]
    [InlineData("Moon/Arrows/UpLeft", "R1C1")]
    public void A_tap_on_an_arrow_pushes_its_case_that_way(string arrow, string place)
    {
        _game.Player.Tap(arrow);
        _game.Player.Wait(1);
        Assert.Equal(place, Find("Moon").holdingPoints[0].Name);
    }

    [Fact]
    public void A_reset_or_skip_during_a_push_puts_all_cases_at_a_place()
    {
        string places = Places;
        Vector2 start = Find("Moon").Node.Position;
        Push("Moon", new Vector2(-1, 0));
        _game.Player.Wait(0.1f);
        Assert.NotEqual(places, Places);
        _game.Player.Tap("CasesWindow/PuzzleCanvas/ResetPuzzleButton");
        _game.Player.Wait(2);
        Assert.Equal((places, start), (Places, Find("Moon").Node.Position));

        Push("Moon", new Vector2(-1, 0));
        _game.Player.Wait(0.1f);
        _deck.Skip();
        _game.Player.Wait(0.6f);
        Assert.All(_deck.tiles, static tile => Assert.Equal(tile.skipPoint.WorldPosition, tile.Node.WorldPosition));
        Assert.All(_deck.tiles, static tile => Assert.True(tile.Glow?.IsOn)); // A case in its outline glows.
        Assert.True(_deck.IsSolved);
    }

    private Tile Find(string name) => Array.Find(_deck.tiles, tile => tile.Node.Name == name)!;

    private void Push(string name, Vector2 way)
    {
        Vector2 from = Find(name).Node.WorldPosition;
        _game.Player.Drag(from, from + way);
    }
}
