using System.Numerics;
using Quor_Common;
using Tarnholt.level18;

namespace Game.Tests.Levels.Level733;

public sealed class CasesTests : IDisposable
{
    private readonly BuiltLevel _game = new(733);
    private readonly WyxLevel18Manager _deck;

    public CasesTests()
    {
        while (_game.ReadNextLine())
            _game.Player.Wait(0.5f);
        _game.Player.Wait(8); // The phone shows the task.
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Wait(1);
        _deck = _game.Find<WyxLevel18Manager>();
    }

    private string Places => string.Join(' ', _deck.tiles.Select(static tile => tile.holdingPoints[0].Name));

    public void Dispose() => _game.Dispose();

    /// <summary>In the beginning, Moon stands below the mast, Palace beside both, and Wave above it.</summary>
    [Theory]
    [InlineData("Moon", -1, 0, "R2C1")]
    [InlineData("Moon", -0.45f, 0, "R2C2")] // Too short to be meant.
    [InlineData("Moon", -0.48f, 0, "R2C1")]
    [InlineData("Moon", -1, 1, "R1C1")]
    [InlineData("Moon", -1, 0.5f, "R2C1")] // Rather sideways than up.
    [InlineData("Moon", 0, 1, "R2C2")] // The mast.
    [InlineData("Moon", 1, 0, "R2C2")] // Another case.
    [InlineData("Moon", 0, -1, "R2C2")] // The deck ends.
    [InlineData("Wave", 1, 0, "R0C2")]
    [InlineData("Wave", -1, 0, "R0C1")]
    public void A_case_goes_one_place_on_if_nothing_is_in_its_way(string name, float x, float y, string place)
    {
        Push(name, new Vector2(x, y));
        _game.Player.Wait(0.6f);
        Assert.Equal(place, Find(name).holdingPoints[0].Name);
    }

    [Fact]
    public void A_case_on_its_way_is_stopped_by_a_reset_and_by_a_skip()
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
        Assert.All(_deck.tiles, static tile => Assert.True(tile.Glow?.IsOn)); // Shines round each that is in its outline.
        Assert.True(_deck.IsSolved);
    }

    private Tile Find(string name) => Array.Find(_deck.tiles, tile => tile.Node.Name == name)!;

    private void Push(string name, Vector2 way)
    {
        Vector2 from = Find(name).Node.WorldPosition;
        _game.Player.Drag(from, from + way);
    }
}
