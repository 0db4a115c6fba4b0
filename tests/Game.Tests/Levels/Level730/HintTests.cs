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
        using GuidedLevel game = PlayedUpTo(before);
        if (view is "ToGauge" or "ToBlue")
            game.Do("tap ToGallery");
        game.Do($"tap {view}");
        game.Player.Wait(1);
        new HintFollower(game).PlayToEnd();
    }

    /// <summary>In the pump room, the light from the flasks is needed. A player who hasn't seen the flasks yet doesn't want to be told their solution.</summary>
    [Fact]
    public void A_hint_in_another_room_shows_the_way_to_a_puzzle_for_nothing_and_not_its_solution()
    {
        using GuidedLevel game = PlayedUpTo("ToFlasks");
        Korb_Mirel.DataManager.Instance.AddGoldCoinCount(100, 0);
        int gold = Korb_Mirel.DataManager.Instance.gameData.GoldCoinCount;
        game.Do("tap ToGallery");
        for (int i = 0; i < 2; i++) // The second time, the player is in the room with the flasks.
        {
            game.Player.Wait(3);
            game.Player.Tap("HintButton");
            game.Player.Wait(1);
            Assert.Equal(game.Player.Find("ToFlasks")!.WorldPosition, game.Level.BaseHintManager!.HintGameObject!.WorldPosition);
            Assert.Equal((true, 1), (game.Level.BaseHintManager.HintGameObject.IsShown, game.Level.CurrentBGIndex));
        }

        Assert.Equal(gold, Korb_Mirel.DataManager.Instance.gameData.GoldCoinCount);
        game.Do("tap ToFlasks");
        game.Player.Wait(1);
        game.Player.Tap("HintButton");
        game.Player.Tap("ConfirmationHintPanel/Yes"); // Says that the whole solution will be shown.
        game.Player.Wait(1);
        Assert.True(game.Level.SolvingHintPanelManager!.SolvingHintCanvas!.IsOn);
    }

    /// <param name="place">The walkthrough is played up to the line that touches this.</param>
    private static GuidedLevel PlayedUpTo(string place)
    {
        LevelTour tour = LevelTour.Of(730);
        var game = new GuidedLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.TakeWhile(line => line.Place != place).Where(line => !game.IsNotNeeded(line)))
            game.Do(line);
        return game;
    }
}
