using Quor_Common;

namespace Game.Tests.Levels.Level727;

public sealed class PostTests : IDisposable
{
    private const string Flag = " BG3puzzleHasCompleted"; // The blank belongs to it.
    private const int Post = 16, Return = 1;

    private readonly CustomsHouse _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Left over are fish, umbrellas, moons and crowns.</summary>
    [Theory]
    [InlineData("C42 C32 C33", "3 6 2 1")] // Let go too early.
    [InlineData("C42 C43 C33 C32 C31", "3 6 2 1")] // A second crown.
    [InlineData("C42 C32 C42", "3 6 2 1")] // Back over an office that has stamped.
    [InlineData("C42 C32 C33 C23 C13 C14 C24 C34 C35 C25 C26 C27 C17", "0 0 0 0")]
    [InlineData("C42 C32 C33 C23 C13 C14 C24 C34 C35 C25 C26 C27 C17", "0 0 0 0", 0.02f)] // An office in every frame.
    public void Every_office_stamps_once_and_none_too_many(string way, string left, float secondsToNext = 0.3f)
    {
        Level19Manager journey = Open();
        _game.Player.DragSeconds = secondsToNext;
        _game.Player.Drag(_game.Player.PointOf("Journey"), [.. way.Split(' ').Select(_game.Player.PointOf)]);
        _game.Player.Frame();
        Assert.Equal(left, $"{journey.sun} {journey.mask} {journey.moon} {journey.skul}");
        Assert.Equal(left == "0 0 0 0", journey.IsSolved);
        Assert.Equal(journey.IsSolved, CustomsHouse.Remembers(Flag));
    }

    [Fact]
    public void Who_leaves_during_the_applause_still_gets_the_form_back()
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
