namespace Game.Tests.Levels;

/// <summary>The skip buttons of the cut-scenes that end levels.</summary>
public sealed class SkippedCutsceneTests
{
    /// <summary>The line itself ignores touches for up to two seconds, so that nobody ends it unread.</summary>
    [Theory]
    [InlineData(720, "DialougeEndedFist FinalCutSceneStarted", "SkipEnding")]
    [InlineData(721, "Game0 LevelEndInvoke", "SkipBTNA")]
    public void A_cutscene_can_be_skipped_as_soon_as_its_first_line_appears(int level, string flags, string skip)
    {
        using var game = new BuiltLevel(level);
        foreach (string flag in flags.Split(' '))
            game.Level.AddCustomStringToSaveData(flag);
        game.Restart();
        game.Player.Until(() => game.Player.FindAll("Panel/Shield").Any(static shield => shield.IsShown), "the first line");
        Assert.NotNull(game.Player.FindTouchable(skip));
    }
}
