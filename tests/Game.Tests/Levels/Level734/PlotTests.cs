using Quor_Common;

namespace Game.Tests.Levels.Level734;

public sealed class PlotTests
{
    /// <summary>Left over are suns, moons, masks and skulls.</summary>
    [Theory]
    [InlineData("C31 C32 C21 C11 C12 C13 C14 C24 LastBell", "0 0 0 0")]
    [InlineData("C32 C31 C21 C11 C12 C13 C14 C24 LastBell", "0 0 0 0")] // The first two suns may change places.
    [InlineData("C31 C32 C33 C34 C24 LastBell", "4 1 2 1")] // At the bell too soon.
    [InlineData("C42 C43 C33 C34", "4 1 2 1")] // A second moon.
    [InlineData("C31 Gap2Left C21", "4 1 2 1")] // Round the edge of the backdrop.
    public void The_play_comes_to_its_bell_in_one_way(string way, string left)
    {
        using var game = new Stage();
        game.Player.Wait(5);
        game.Find<PuzzleManager>().PuzzleOpen();
        game.Player.Wait(0.3f);
        game.Player.Drag(game.Player.PointOf("Scales/Curtain"), [.. way.Split(' ').Select(game.Player.PointOf)]);
        game.Player.Frame();

        Level19Manager plot = game.Find<Level19Manager>();
        Assert.Equal(left, $"{plot.sun} {plot.moon} {plot.mask} {plot.skul}");
        Assert.Equal(left == "0 0 0 0", Stage.Remembers("PuzzleCompled"));

        // What came to nothing leaves a trace, also when the finger lets go after that; the right way leaves none.
        Assert.Equal(left != "0 0 0 0", plot.FailedPath!.Points.Count > 2);
        Assert.Equal(left == "0 0 0 0" ? way.Split(' ').Length + 1 : 0, plot.PathLines[0].Points.Count);
    }
}
