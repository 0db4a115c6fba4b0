using Quor.Common.Quor_Level_730;
using Quor_Common;

namespace Game.Tests.Levels.Level730;

/// <summary>The puzzle of the main pipe: an arrow moves everything on its track by one place, until three pieces of pipe are at their own places.</summary>
public sealed class MainPipeTests : IDisposable
{
    private const string Start = "- - Boot - - - Two - Three - One";

    private readonly PumpHouseGame _game = new();
    private readonly Manager _main;

    public MainPipeTests()
    {
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Wait(1);
        _main = _game.Find<Manager>();
    }

    /// <summary>
    /// What lies at each place, or - where nothing does: the vertical track from above, then the left ends of the others, then their right ends.
    /// </summary>
    private string Pieces => string.Join(' ', _main.points.Select(static point => point.currentObject?.Name ?? "-"));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("ToRight1", Start)] // The place beside the arrow is taken.
    [InlineData("ToRight2", "- - Two - - - - - Three Boot One")] // All pieces on the track move together.
    [InlineData("Up Up", "Boot - - - - - Two - Three - One")]
    [InlineData("Up Up Up", "Boot - - - - - Two - Three - One")]
    public void An_arrow_moves_its_track_by_one_place(string arrows, string pieces)
    {
        foreach (string arrow in arrows.Split(' '))
        {
            _game.Player.Tap($"Presses/{arrow}");
            _game.Player.Wait(1);
        }

        Assert.Equal(pieces, Pieces);
    }

    [Fact]
    public void A_reset_or_skip_during_a_move_puts_all_pieces_at_a_place()
    {
        _game.Player.Tap("Presses/ToRight2");
        _game.Player.Wait(0.2f);
        _main.RestartGame();
        _game.Player.Wait(1);
        Assert.Equal(Start, Pieces);

        _game.Player.Tap("Presses/ToRight2");
        _game.Player.Wait(0.2f);
        _main.SkipGame();
        _game.Player.Wait(0.5f);
        Assert.All(_main.checkPoints, static point => Assert.Equal(point.Node.Name, point.currentObject?.Name));
    }
}
