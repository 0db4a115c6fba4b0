using Korb_Mirel;

namespace Game.Tests.Levels.Level728;

public sealed class PaneHintTests
{
    [Fact]
    public void Hints_lead_back_to_the_broken_pane_if_the_player_has_left_it()
    {
        using var game = new BuiltLevel(728);
        foreach (WalkthroughLine line in Walkthrough.Of(728).Lines.TakeWhile(static line => !line.Text.StartsWith("drag Shard", StringComparison.Ordinal)))
            line.Play(game.Player);
        BackKey.Press();
        game.Player.Wait(1);
        new HintFollower(game).PlayToEnd();
    }
}
