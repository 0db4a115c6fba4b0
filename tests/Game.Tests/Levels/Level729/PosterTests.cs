using Korb_Mirel;
using Quor_Common.Quor_Level_729;

namespace Game.Tests.Levels.Level729;

/// <summary>
/// The puzzle of the torn poster: two squares that are touched one after the other, or one that is dragged onto another, change places, until the picture is
/// right.
/// </summary>
public sealed class PosterTests : IDisposable
{
    private const int Corner = 3, View = 10;

    private readonly FortGame _game = new();
    private readonly SmoothButtonSwapper _poster;

    public PosterTests()
    {
        _game.AddToTray(Corner);
        _game.OpenCloseUp(View);
        _game.Player.Drag("corner", "Torn");
        _game.Player.Wait(1.5f);
        _poster = _game.Find<SmoothButtonSwapper>();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("S7 S1 S5 S2 S6 S3 S8 S4 S6 S5")]
    [InlineData("S7 S2 S5 S1 S6 S3 S8 S4 S5 S6 S7 S8 S8 S6")] // Another order of swaps.
    [InlineData("S7 S7 S7 S1 S5 S2 S6 S3 S8 S4 S6 S5")] // A second touch undoes the choice.
    [InlineData("S7-S1 S5-S2 S6 S3-S6 S8-S4 S6-S5")] // Drags. Before the third one, a square is chosen by a tap.
    public void The_puzzle_is_solved_exactly_when_the_picture_is_right(string touches)
    {
        foreach (string square in touches.Split(' '))
        {
            Assert.False(_poster.IsSolved);
            if (square.Split('-') is [var dragged, var other])
                _game.Player.Drag($"Poster/{dragged}", $"Poster/{other}");
            else
                _game.Player.Tap($"Poster/{square}");
            _game.Player.Wait(0.7f);
        }

        Assert.True(_poster.IsSolved);
    }

    [Fact]
    public void A_skip_during_a_swap_puts_every_square_at_its_place()
    {
        _game.Player.Tap("Poster/S7");
        _game.Player.Tap("Poster/S1");
        _game.Player.Wait(0.2f);
        // The two moving squares are drawn in front of the others.
        Assert.Equal(["S7", "S1"], _poster.buttons.Select(static square => square.Node).OrderBy(static node => node.Index).TakeLast(2).Select(static node => node.Name));
        _poster.Skip();
        _game.Player.Wait(0.2f);
        Assert.DoesNotContain(_poster.WinPos[0].Position, _poster.buttons.Select(static square => square.Node.Position)); // The squares move there gradually.
        _game.Player.Wait(0.5f);
        Assert.Equal(_poster.WinPos.Select(static place => place.Position), _poster.buttons.Select(static square => square.Node.Position));
    }

    [Fact]
    public void Closing_the_poster_during_a_swap_keeps_all_swaps()
    {
        foreach (string square in (string[])["S7", "S1", "S5", "S2"])
        {
            _game.Player.Tap($"Poster/{square}");
            _game.Player.Wait(square == "S2" ? 0.02f : 0.7f);
        }

        BackKey.Press();
        _game.Player.Wait(1);
        Assert.False(_poster.Node.IsShown);
        _game.OpenCloseUp(View);
        _game.Player.Wait(1);
        Assert.Equal("0 1 4 6 5 2 7 3 8", string.Join(' ', _poster.buttons.Select(square => Array.FindIndex(_poster.WinPos, place => place.Position == square.Node.Position))));
    }
}
