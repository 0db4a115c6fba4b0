using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_726;

namespace Game.Tests.Levels.Level726;

/// <summary>
/// The puzzle in the tin sentry's back: the player turns a round board and its drums, so that a falling ball takes a heart along to its place.
/// </summary>
public sealed class HeartTests : IDisposable
{
    private const string Solution = "Left Drum1 Right Drum2 Right Right Right";
    private const string Solved = "Bg2_CustomSolvingCompleted";

    private readonly BuiltLevel _game = new(726);
    private readonly RotatingManager _works;

    public HeartTests()
    {
        foreach (string flag in (string[])["FirstDialougeSaved", "SolvingPieceDrag"])
            _game.Level.AddCustomStringToSaveData(flag);
        _game.Restart();
        _works = _game.Find<RotatingManager>();
        _game.Level.ChangeToBG(1, false);
        _game.Level.ZoomShotManager!.OpenNewZoomShot(15, false);
        _game.Player.Wait(0.2f);
    }

    private static bool IsSolved => TestGame.HasFlag(Solved);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void The_seven_moves_of_the_solution_work_at_any_frame_rate(int framesInSecond)
    {
        foreach (string move in Solution.Split(' '))
        {
            Assert.False(IsSolved);
            Touch(move, framesInSecond);
        }

        Assert.True(IsSolved);
        Assert.Equal(270, _works.Node.Turn, 0.01);
    }

    [Fact]
    public void The_ball_is_heard_when_it_lands_already_after_the_first_turn()
    {
        _game.Player.Wait(1);
        Touch("Left", 60);
        AudioManager sounds = _works.audioManager!;
        Assert.Equal("726/knock", sounds.audioSource!.Clip!.Name);
    }

    [Fact]
    public void No_quick_tap_is_lost_while_the_ball_falls()
    {
        string[] moves = Solution.Split(' ');
        foreach (string move in moves[..^3])
            Touch(move, 60);
        for (int i = 0; i < 3; i++)
        {
            _game.Player.Tap("Works/Right");
            _game.Player.Wait(0.4f);
        }

        _game.Player.Until(() => IsSolved, "the solved puzzle");
    }

    [Fact]
    public void A_tap_on_the_turning_board_turns_the_drum_that_stops_there()
    {
        Node drum = _game.Node("Drum1");
        var free = new System.Numerics.Vector2(1.2f, 1.2f); // From the board's middle. No drum is at this place, but a turn to the left brings one.
        Assert.DoesNotContain(_works.allRotates, other => IsAt(other.Node));
        _game.Player.Tap("Works/Right");
        _game.Player.Tap(_works.Node.WorldPosition + free);
        _game.Player.Wait(4);
        Assert.Single(_works.allRotates, other => IsAt(other.Node) && MathF.Abs(other.Node.Turn - drum.Turn) > 1);

        bool IsAt(Node other) => System.Numerics.Vector2.Distance(other.WorldPosition, _works.Node.WorldPosition + free) < 0.1f;
    }

    [Fact]
    public void A_tap_that_closes_a_page_over_the_turning_board_turns_no_drum()
    {
        _game.Player.Tap("Works/Right");
        _game.Player.Minimise();
        _game.Player.Tap("Halted/GoOn");
        _game.Player.Wait(4);
        Assert.All(_works.allRotates, drum => Assert.Equal(180, drum.Node.Turn, 0.01));
    }

    /// <summary>Puts the ball at the heart's place without the heart.</summary>
    [Fact]
    public void A_ball_that_arrives_without_the_heart_resets_the_puzzle()
    {
        Touch("Drum2", 60);
        _works.MainObj.Node.WorldPosition = _works.manager_726.Node.WorldPosition;
        _game.Player.Wait(0.2f);
        AssertAtStart();
        Assert.False(IsSolved);
    }

    [Theory]
    [InlineData(0.2f)] // The board is still turning.
    [InlineData(0.7f)] // The ball is falling.
    public void A_reset_stops_the_board_and_the_ball_and_puts_all_back(float seconds)
    {
        _game.Player.Tap("Works/Left");
        _game.Player.Wait(seconds);
        _game.Player.Tap("ResetSolvingButton");
        _game.Player.Wait(2);
        AssertAtStart();
    }

    [Fact]
    public void A_skip_puts_the_heart_at_its_place_and_opens_its_door()
    {
        _game.Player.Tap("Works/Left");
        _game.Player.Wait(0.7f);
        _game.Find<SolvingManager>().SolvingSkip();
        _game.Player.Until(() => _game.Level.InnerPanelManager!.OpenedInnerPanel?.Name == "heart");
        Assert.True(IsSolved);
        Assert.Equal(_works.SKipPos.WorldPosition, _works.green.WorldPosition);
        Assert.Equal(0, _works.allRotates[2].Node.Turn);
    }

    [Fact]
    public void His_heart_stays_shut_until_it_opens_with_the_card_even_if_the_player_leaves_before_that()
    {
        _works.WinGame();
        _game.Player.Wait(0.5f);
        Assert.True(_game.Node("BackLid").IsShown);
        _game.Restart();
        _game.Level.ChangeToBG(1, false);
        _game.Level.ZoomShotManager!.OpenNewZoomShot(15, false);
        _game.Player.Wait(0.2f);
        Assert.True(_game.Node("BackLid").IsShown);
        _game.Player.Tap("HeartLid");
        _game.Player.Until(() => !_game.Node("BackLid").IsOn, "the opened heart");
    }

    [Fact]
    public void A_remark_covers_no_part_of_the_board()
    {
        _game.Player.Tap("LidShut");
        _game.Level.AlphaTextManager!.AlphaText!.TextUI!.Text = "Shut. Nobody's home yet.";
        _game.Player.Wait(0.5f);
        Node remark = _game.Level.AlphaTextManager.AlphaTextObject!;
        Assert.True(remark.IsShown);
        Assert.DoesNotContain(_works.Node.FindAll<Collider>(), part => remark.Covers(part.Node));
    }

    private void AssertAtStart()
    {
        Assert.Equal(180, _works.Node.Turn, 0.01);
        Assert.All(_works.allRotates, drum => Assert.Equal(180, drum.Node.Turn, 0.01));
        Assert.Equal(0, (_works.initalMain.WorldPosition - _works.MainObj.Node.WorldPosition).Length(), 0.01);
        Assert.Equal(0, (_works.initalgreen.WorldPosition - _works.green.WorldPosition).Length(), 0.01);
    }

    /// <summary>Touches a button of the puzzle, and lets two seconds pass at this frame rate.</summary>
    private void Touch(string what, int framesInSecond)
    {
        _game.Player.Tap($"Works/{what}");
        App app = _game.Player.App;
        for (int i = 0; i < framesInSecond * 2; i++)
        {
            app.BeginFrame(1f / framesInSecond);
            app.EndFrame();
        }
    }
}
