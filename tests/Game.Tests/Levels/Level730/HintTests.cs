namespace Game.Tests.Levels.Level730;

/// <summary>Hints for players who have opened a close-up earlier than the order of the hints expects.</summary>
public sealed class HintTests
{
    /// <param name="before">The walkthrough is played up to the line that touches this.</param>
    /// <param name="view">The button of the close-up that is then opened.</param>
    [Theory]
    [InlineData("BG1/Wheel", "ToRed")] // The player hasn't seen the plate.
    [InlineData("Folded", "ToFuses")] // The player has looked at the plan, but not unfolded it.
    [InlineData("BG2/Glass", "ToSocket")]
    [InlineData("BG2/Glass", "ToGauge")] // There is no light yet.
    [InlineData("Good1", "ToBlue")]
    [InlineData("ToMain", "ToFlap")] // The player has the lever, but its slot is shut.
    public void The_level_can_be_finished_by_hints_after_a_close_up_was_opened_too_early(string before, string view)
    {
        LevelTour tour = LevelTour.Of(730);
        using var game = new GuidedLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != before).Where(line => !game.IsNotNeeded(line)))
            game.Do(line);
        if (view is "ToGauge" or "ToBlue")
            game.Do("tap ToGallery");
        game.Do($"tap {view}");
        game.Player.Wait(1);
        new HintFollower(game).PlayToEnd();
    }
}
