using Quor_Common;

namespace Game.Tests.Levels.Level730;

/// <summary>The fuse board can be opened only by players who have looked at its plan.</summary>
public sealed class PlanTests
{
    private const int Fuses = 12;

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // In older versions, the board could always be opened, so saves say nothing about it.
    public void After_a_restart_the_fuse_board_can_be_opened_if_the_plan_was_read_before(bool isOldSave)
    {
        using var game = new GuidedLevel(730);
        foreach (WalkthroughLine line in LevelTour.Of(730).Walkthrough.Lines.TakeWhile(line => line.Place != "ToFuses").Where(line => !game.IsNotNeeded(line)))
            game.Do(line);
        if (isOldSave)
            SaveManager.LevelData.JSONInnerClickEnable.Clear();
        SaveManager.SaveLevelData(game.Level.GetFolderName(), game.Level.CurrentLevelName);
        game.Restart();
        game.Do("tap ToFuses");
        game.Player.Wait(1);
        Assert.Equal(Fuses, game.Level.ZoomShotManager!.OpenedZoomShot?.UniqueID);
    }
}
