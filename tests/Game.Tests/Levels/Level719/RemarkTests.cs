namespace Game.Tests.Levels.Level719;

/// <summary>What things say that the player has already used.</summary>
public sealed class RemarkTests
{
    [Fact]
    public void After_a_restart_too_what_the_player_has_used_answers_a_touch_with_a_remark()
    {
        using var game = new BuiltLevel(719);
        foreach (WalkthroughLine line in Walkthrough.Of(719).Lines.TakeWhile(line => line.Place != "LargeRing"))
            line.Play(game.Player);
        game.Restart();
        game.CheckRemarks(1, (-5, -1.8f, "L719_HandOpen"));
        game.CheckRemarks(0, (-1.5f, 3.1f, "L719_EelsAtKerb"), (0, 0.5f, "L719_MapRead"), (-3.3f, -0.5f, "L719_NinepenceRobed"));
    }
}
