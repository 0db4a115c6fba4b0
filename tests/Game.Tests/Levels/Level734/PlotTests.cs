using Quor_Common;

namespace Game.Tests.Levels.Level734;

/// <summary>
/// The puzzle of the play's plot: the player draws a path over fields with four signs, and has to cross a certain number of each before the bell.
/// </summary>
public sealed class PlotTests
{
    /// <summary>Draws a path of fields.</summary>
    /// <param name="left">How many suns, moons, masks and skulls still have to be crossed afterwards.</param>
    [Theory]
    [InlineData("C31 C32 C21 C11 C12 C13 C14 C24 LastBell", "0 0 0 0")]
    [InlineData("C32 C31 C21 C11 C12 C13 C14 C24 LastBell", "0 0 0 0")] // The first two fields can be crossed in either order.
    [InlineData("C31 C32 C33 C34 C24 LastBell", "4 1 2 1")] // The path gets to the bell too early.
    [InlineData("C42 C43 C33 C34", "4 1 2 1")] // The path crosses one moon too many.
    [InlineData("C31 Gap2Left C21", "4 1 2 1")] // The path goes outside the board.
    public void Only_a_path_with_the_right_number_of_each_sign_solves_the_puzzle(string way, string left)
    {
        using var game = new StageGame();
        game.Player.Wait(5);
        game.Find<PuzzleManager>().PuzzleOpen();
        game.Player.Wait(0.3f);
        game.Player.Drag(game.Player.PointOf("Scales/Curtain"), [.. way.Split(' ').Select(game.Player.PointOf)]);
        game.Player.Frame();

        Level19Manager plot = game.Find<Level19Manager>();
        Assert.Equal(left, $"{plot.sun} {plot.moon} {plot.mask} {plot.skul}");
        Assert.Equal(left == "0 0 0 0", StageGame.HasFlag("PuzzleCompled"));

        // A wrong path stays visible, also after the finger was lifted.
        Assert.Equal(left != "0 0 0 0", plot.FailedPath!.Points.Count > 2);
        Assert.Equal(left == "0 0 0 0" ? way.Split(' ').Length + 1 : 0, plot.PathLines[0].Points.Count);
    }
}
