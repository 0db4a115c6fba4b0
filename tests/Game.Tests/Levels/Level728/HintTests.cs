using Korb_Mirel;

namespace Game.Tests.Levels.Level728;

public sealed class HintTests
{
    [Fact]
    public void Hints_lead_back_to_the_broken_pane_if_the_player_has_left_it()
    {
        using BuiltLevel game = PlayUntil("drag Shard");
        new HintFollower(game).PlayToEnd();
    }

    [Fact]
    public void Hints_no_longer_lead_to_the_chimes_if_the_player_has_taken_the_plugs_at_the_door_in_the_room()
    {
        using BuiltLevel game = PlayUntil("tap RedPlug");
        game.Player.Tap("TakeRed");
        game.Player.Tap("TakeWhite");
        new HintFollower(game).PlayToEnd();
    }

    /// <summary>Plays the walkthrough up to a line, and leaves the close-up there.</summary>
    private static BuiltLevel PlayUntil(string next)
    {
        var game = new BuiltLevel(728);
        foreach (WalkthroughLine line in Walkthrough.Of(728).Lines.TakeWhile(line => !line.Text.StartsWith(next, StringComparison.Ordinal)))
            line.Play(game.Player);
        BackKey.Press();
        game.Player.Wait(1);
        return game;
    }
}
