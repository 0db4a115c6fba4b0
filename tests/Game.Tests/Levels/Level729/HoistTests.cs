namespace Game.Tests.Levels.Level729;

/// <summary>The hoist, whose wheels and chain the player can find before the star lamps hang on it.</summary>
public sealed class HoistTests
{
    [Fact]
    public void Wheels_and_chain_can_be_fitted_before_the_target_is_open_and_hints_then_lead_on_to_the_end()
    {
        using var game = new GuidedLevel(729);
        foreach (WalkthroughLine line in Walkthrough.Of(729).Lines.TakeWhile(static line => line.Text != "tap ToTarget"))
            line.Play(game.Player);
        game.Player.Drag("wheel", "Bare"); // Opens the close-up.
        foreach (string part in (string[])["drag wheel LeftAxle", "drag wheel RightAxle", "drag chain BothWheels"])
            game.Do(part);
        game.Player.Wait(2);
        game.Player.Tap("Idle");
        game.Player.Wait(0.5f);
        Assert.Equal("L729_HoistEarly", game.Level.AlphaTextManager!.AlphaText!.LocalizationKey);
        game.Restart();
        new HintFollower(game).PlayToEnd();
    }

    [Fact]
    public void Hints_lead_straight_to_the_solved_star_lamps_if_the_player_left_before_they_hung_on_the_hoist()
    {
        using var game = new GuidedLevel(729);
        foreach (WalkthroughLine line in Walkthrough.Of(729).Lines.TakeWhile(static line => line.Text != "until Loose"))
            line.Play(game.Player);
        game.Player.Wait(2);
        game.Restart();
        foreach (string part in (string[])["drag wheel LeftAxle", "drag wheel RightAxle", "drag chain BothWheels"])
            game.Do(part);
        game.Player.Wait(2);
        game.Player.Tap("CloseUps/Close");
        new HintFollower(game).PlayToEnd();
    }
}
