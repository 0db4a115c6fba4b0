using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_726;

namespace Game.Tests.Levels.Level726;

/// <summary>The works in the sentry's back.</summary>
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

    private static bool IsSolved => SaveManager.LevelData.customSave.Contains(Solved);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void Seven_moves_bring_the_heart_home_however_fast_frames_come(int framesInSecond)
    {
        foreach (string move in Solution.Split(' '))
        {
            Assert.False(IsSolved);
            Touch(move, framesInSecond);
        }

        Assert.True(IsSolved);
        Assert.Equal(270, _works.Node.Turn, 0.01);
    }

    /// <summary>The ball gets there alone; then it has to begin again, and so has the board.</summary>
    [Fact]
    public void A_ball_without_the_heart_begins_again()
    {
        Touch("Drum2", 60);
        _works.MainObj.Node.WorldPosition = _works.manager_726.Node.WorldPosition;
        _game.Player.Wait(0.2f);
        AssertAtStart();
        Assert.False(IsSolved);
    }

    [Theory]
    [InlineData(0.2f)] // The board still turns.
    [InlineData(0.7f)] // The ball falls.
    public void A_reset_also_stops_what_moves(float seconds)
    {
        _game.Player.Tap("Works/Left");
        _game.Player.Wait(seconds);
        _game.Player.Tap("ResetSolvingButton");
        _game.Player.Wait(2);
        AssertAtStart();
    }

    [Fact]
    public void A_skip_puts_the_heart_home_and_opens_its_door()
    {
        _game.Player.Tap("Works/Left");
        _game.Player.Wait(0.7f);
        _game.Find<SolvingManager>().SolvingSkip();
        _game.Player.Until(() => _game.Level.InnerPanelManager!.OpenedInnerPanel?.Name == "heart");
        Assert.True(IsSolved);
        Assert.Equal(_works.SKipPos.WorldPosition, _works.green.WorldPosition);
        Assert.Equal(0, _works.allRotates[2].Node.Turn);
    }

    private void AssertAtStart()
    {
        Assert.Equal(180, _works.Node.Turn, 0.01);
        Assert.All(_works.allRotates, drum => Assert.Equal(180, drum.Node.Turn, 0.01));
        Assert.Equal(0, (_works.initalMain.WorldPosition - _works.MainObj.Node.WorldPosition).Length(), 0.01);
        Assert.Equal(0, (_works.initalgreen.WorldPosition - _works.green.WorldPosition).Length(), 0.01);
    }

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
