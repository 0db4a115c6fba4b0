using Korb_Mirel;

namespace Game.Tests.Levels.Level728;

public sealed class PaneHintTests
{
    [Fact]
    public void Who_leaves_the_pane_in_pieces_is_led_back_to_it()
    {
        using var game = new BuiltLevel(728);
        foreach (WalkthroughLine line in Walkthrough.Of(728).Lines.TakeWhile(static line => !line.Text.StartsWith("drag Shard", StringComparison.Ordinal)))
            line.Play(game.Player);
        BackKey.Press();
        game.Player.Wait(1);
        new HintFollower(game).PlayToEnd();
    }
}
