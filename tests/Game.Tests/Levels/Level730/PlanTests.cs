using Quor_Common;

namespace Game.Tests.Levels.Level730;

/// <summary>The fuse board opens for who has looked at its plan.</summary>
public sealed class PlanTests
{
    private const int Fuses = 12;

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // When the board could be opened from the start, nothing was written about it.
    public void Who_has_read_the_plan_can_open_the_fuse_board_at_every_visit(bool isOldSave)
    {
        using var game = new GuidedLevel(730);
        foreach (WalkthroughLine line in LevelTour.Of(730).Walkthrough.Lines.TakeWhile(line => line.Place != "ToFuses").Where(line => !game.IsNeedless(line)))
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
