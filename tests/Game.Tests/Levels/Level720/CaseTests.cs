using Quor.Common.Quor_Level_720;
using Quor_Common;

namespace Game.Tests.Levels.Level720;

/// <summary>
/// The puzzle of the pearls, which locks a jewel case: five turntables take along the pearls around them. Each pearl has to get into its own shell.
/// </summary>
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

    private bool IsSaved => TestGame.HasFlag("PuzzleCompleted");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nine_turns_solve_the_puzzle_also_after_a_reset_during_a_turn()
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
    public void Four_turns_of_one_turntable_change_nothing_also_if_every_second_touch_comes_during_a_turn()
    {
        for (int i = 0; i < 2; i++)
        {
            _game.Player.Tap("UpperRight");
            _game.Player.Wait(0.3f);
            _game.Player.Tap("UpperRight");
            _game.Player.Wait(2);
        }

        Assert.All(_pearls.balls.Zip(_pearls.startPoints), pair => Assert.Equal(0, (pair.Second.WorldPosition - pair.First.WorldPosition).Length(), 3));
    }

    [Fact]
    public void A_skip_during_a_turn_puts_all_pearls_into_their_shells()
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
