using Quor.Common.Quor_Level_720;
using Quor_Common;

namespace Game.Tests.Levels.Level720;

/// <summary>The pearls in the lid of the jewel case.</summary>
public sealed class CaseTests : IDisposable
{
    private const string Solution = "LowerRight LowerMiddle LowerMiddle LowerLeft UpperLeft UpperLeft UpperLeft UpperRight UpperRight";

    private readonly BuiltLevel _game = new(720);
    private readonly Manager _pearls;

    public CaseTests()
    {
        _game.Level.AddCustomStringToSaveData("DialougeEndedFist");
        _game.Restart();
        _game.Find<PuzzleManager>().PuzzleOpen();
        _pearls = _game.Find<Manager>();
        _game.Player.Frame();
    }

    private bool IsSaved => SaveManager.LevelData.customSave.Contains("PuzzleCompleted");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nine_turns_bring_every_pearl_home_also_after_a_reset_in_mid_turn()
    {
        _game.Player.Tap("LowerLeft");
        Turn("UpperRight");
        _game.Player.Tap("UpperLeft");
        _game.Player.Wait(0.5f);
        _game.Player.Tap("ResetPuzzleButton");
        _game.Player.Wait(2);
        Assert.All(_pearls.balls.Zip(_pearls.startPoints), pair => Assert.Equal(pair.Second.WorldPosition, pair.First.WorldPosition));

        string[] turns = Solution.Split(' ');
        foreach (string table in turns[..^1])
            Turn(table);
        Assert.False(IsSaved);
        Turn(turns[^1]);
        Assert.True(IsSaved);
        Assert.All(_pearls.balls, ball => Assert.True(ball.Children[0].IsOn));
    }

    [Fact]
    public void A_table_that_turns_four_times_changes_nothing_and_taps_meanwhile_are_ignored()
    {
        for (int i = 0; i < 4; i++)
        {
            _game.Player.Tap("UpperRight");
            _game.Player.Wait(0.3f);
            _game.Player.Tap("LowerRight"); // While the other turns.
            _game.Player.Wait(1);
        }

        Assert.All(_pearls.balls.Zip(_pearls.startPoints), pair => Assert.Equal(0, (pair.Second.WorldPosition - pair.First.WorldPosition).Length(), 3));
    }

    [Fact]
    public void A_skip_in_mid_turn_puts_all_pearls_home()
    {
        _game.Player.Tap("UpperRight");
        _game.Find<PuzzleManager>().PuzzleSkip();
        _game.Player.Wait(0.55f);
        Assert.True(IsSaved);
        Assert.All(_pearls.balls.Zip(_pearls.endPoints), pair => Assert.Equal(pair.Second.WorldPosition, pair.First.WorldPosition));
        _game.Player.Until(() => _game.Level.InnerPanelManager!.OpenedInnerPanel?.Name == "case");
    }

    private void Turn(string table)
    {
        _game.Player.Tap(table);
        _game.Player.Wait(1.1f);
    }
}
