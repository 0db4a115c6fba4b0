using Quor_Common;
using Quor_Common.Quor_Level_726;

namespace Game.Tests.Levels.Level726;

/// <summary>The puzzle of the drill: the player draws a path over painted stones in one go, in the order that the boots on them give.</summary>
public sealed class DrillTests : IDisposable
{
    private const string Way = "S41 S31 S32 S42 S43 S33 S34 S35 S36 S26 S25 S24 S14 S15 S16";

    private readonly BuiltLevel _game = new(726);
    private readonly Manager _drill;

    public DrillTests()
    {
        _game.Level.AddCustomStringToSaveData("FirstDialougeSaved");
        _game.Restart();
        _game.Find<PuzzleManager>().PuzzleOpen();
        _drill = _game.Find<Manager>();
        _game.Player.Frame();
    }

    private static bool IsSolved => TestGame.HasFlag("Bg3PuzzleCompleted");

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.02f)] // The finger passes a stone in every frame.
    public void The_right_path_solves_the_puzzle_however_fast_it_is_drawn(float secondsToNext)
    {
        _game.Player.DragSeconds = secondsToNext;
        Drag(Way);
        Assert.True(IsSolved);
    }

    [Theory]
    [InlineData("S31 S32")] // The path doesn't begin at the first stone.
    [InlineData("S41 S31 S21")] // The last stone has the wrong boot.
    [InlineData("S41 S31 S32 S42 S43 S33 S34 S35 S36 S26 S25 S24 S14 S15")] // The finger is lifted before the last stone.
    public void A_mistake_resets_the_path_which_can_then_be_drawn_again(string way)
    {
        Drag(way);
        Assert.Empty(_drill.dragPieces);
        Assert.All(_drill.pieces, stone => Assert.Equal(stone._1, stone.sr.Art));
        Assert.False(IsSolved);
        Drag(Way);
        Assert.True(IsSolved);
    }

    [Fact]
    public void Going_back_by_a_stone_is_no_mistake()
    {
        Drag("S41 S31 S41 S31 S32 S42 S43 S33 S34 S35 S36 S26 S25 S24 S14 S15 S16");
        Assert.True(IsSolved);
    }

    [Fact]
    public void The_tin_men_land_where_they_stood_however_fast_the_first_stone_is_tapped()
    {
        float floor = _drill.watchers[0].Position.Y;
        for (int i = 0; i < 10; i++)
            _game.Player.Tap("S41");
        _game.Player.Wait(1);
        Assert.Equal(floor, _drill.watchers[0].Position.Y);
    }

    private void Drag(string way)
    {
        string[] stones = way.Split(' ');
        _game.Player.Drag(_game.Player.PointOf(stones[0]), [.. stones[1..].Select(_game.Player.PointOf)]);
        _game.Player.Frame();
    }
}
