using Quor_Common;
using Quor_Common.Quor_Level_726;

namespace Game.Tests.Levels.Level726;

/// <summary>The drill on the parade ground.</summary>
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

    private static bool IsSolved => SaveManager.LevelData.customSave.Contains("Bg3PuzzleCompleted");

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.02f)] // A stone in every frame.
    public void One_way_leads_to_the_drum_also_for_a_quick_finger(float secondsToNext)
    {
        _game.Player.DragSeconds = secondsToNext;
        Drag(Way);
        Assert.True(IsSolved);
    }

    [Theory]
    [InlineData("S31 S32")] // Not from its start.
    [InlineData("S41 S31 S21")] // Out of order.
    [InlineData("S41 S31 S32 S42 S43 S33 S34 S35 S36 S26 S25 S24 S14 S15")] // Let go before the last.
    public void Everybody_falls_out_after_a_mistake(string way)
    {
        Drag(way);
        Assert.Empty(_drill.dragPieces);
        Assert.All(_drill.pieces, stone => Assert.Equal(stone._1, stone.sr.Art));
        Assert.False(IsSolved);
        Drag(Way);
        Assert.True(IsSolved);
    }

    [Fact]
    public void Going_back_over_a_stone_changes_nothing()
    {
        Drag("S41 S31 S41 S31 S32 S42 S43 S33 S34 S35 S36 S26 S25 S24 S14 S15 S16");
        Assert.True(IsSolved);
    }

    private void Drag(string way)
    {
        string[] stones = way.Split(' ');
        _game.Player.Drag(_game.Player.PointOf(stones[0]), [.. stones[1..].Select(_game.Player.PointOf)]);
        _game.Player.Frame();
    }
}
