namespace Game.Tests.Levels.Level730;

/// <summary>Hints also help somebody who has looked at things in another order than they expect.</summary>
public sealed class HintTests
{
    [Theory]
    [InlineData("BG1/Wheel", "ToRed")] // The plate wasn't seen.
    [InlineData("Folded", "ToFuses")] // The plan was looked at, and not unfolded.
    [InlineData("BG2/Glass", "ToSocket")]
    [InlineData("BG2/Glass", "ToGauge")] // No light yet.
    [InlineData("Good1", "ToBlue")]
    [InlineData("ToMain", "ToFlap")] // The lever is there, and its slot is shut.
    public void They_lead_to_the_end_from_a_view_that_was_opened_too_early(string before, string view)
    {
        LevelTour tour = LevelTour.Of(730);
        using var game = new GuidedLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != before).Where(line => !game.IsNeedless(line)))
            game.Do(line);
        if (view is "ToGauge" or "ToBlue")
            game.Do("tap ToGallery");
        game.Do($"tap {view}");
        game.Player.Wait(1);
        new HintFollower(game).PlayToEnd();
    }
}
