using Quor_Common;

namespace Game.Tests.Levels.Level727;

/// <summary>
/// The puzzle of a form's way through the post: the player draws a path over fields with four signs, and has to cross a certain number of each.
/// </summary>
public sealed class PostTests : IDisposable
{
    private const string Flag = " BG3puzzleHasCompleted"; // The flag has this blank in players' saved games.
    private const int Post = 16, Return = 1;

    private readonly CustomsHouseGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Draws a path of fields.</summary>
    /// <param name="left">How many fish, umbrellas, moons and crowns still have to be crossed afterwards.</param>
    [Theory]
    [InlineData("C42 C32 C33", "3 6 2 1")] // The finger is lifted too early.
    [InlineData("C42 C43 C33 C32 C31", "3 6 2 1")] // The path crosses one crown too many.
    [InlineData("C42 C32 C42", "3 6 2 1")] // The path crosses a field twice.
    [InlineData("C42 C32 C33 C23 C13 C14 C24 C34 C35 C25 C26 C27 C17", "0 0 0 0")]
    [InlineData("C42 C32 C33 C23 C13 C14 C24 C34 C35 C25 C26 C27 C17", "0 0 0 0", 0.02f)] // The finger passes a field in every frame.
    public void Only_a_path_with_the_right_number_of_each_sign_solves_the_puzzle(string way, string left, float secondsToNext = 0.3f)
    {
        Level19Manager journey = Open();
        _game.Player.DragSeconds = secondsToNext;
        _game.Player.Drag(_game.Player.PointOf("Journey"), [.. way.Split(' ').Select(_game.Player.PointOf)]);
        _game.Player.Frame();
        Assert.Equal(left, $"{journey.sun} {journey.mask} {journey.moon} {journey.skul}");
        Assert.Equal(left == "0 0 0 0", journey.IsSolved);
        Assert.Equal(journey.IsSolved, CustomsHouseGame.HasFlag(Flag));
    }

    [Fact]
    public void The_form_comes_back_also_if_the_player_left_during_the_celebration()
    {
        Assert.False(_game.Level.AnimationManager!.FindAnimationTypes(Post, Return)!.CanPlay);
        _game.Level.AddCustomStringToSaveData(Flag);
        _game.Restart();
        Assert.True(_game.Level.AnimationManager!.FindAnimationTypes(Post, Return)!.CanPlay);
    }

    private Level19Manager Open()
    {
        _game.Find<PuzzleManager>().PuzzleOpen();
        _game.Player.Wait(0.3f);
        return _game.Find<Level19Manager>();
    }
}
