using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Who knows that it is solved needn't watch the last piece on its way.</summary>
public sealed class LeftPuzzleTests
{
    [Theory]
    [InlineData(717, "tap Heads/Seventh", "Captains")]
    [InlineData(717, "tap Cleat1", "Flags")]
    [InlineData(724, "tap Go", "Returns")]
    public void A_puzzle_that_is_left_after_its_last_touch_is_solved(int level, string lastTouch, string puzzle)
    {
        using var game = new BuiltLevel(level);
        PlayTo(lastTouch, game, level);
        LevelPuzzle left = game.Player.Find(puzzle)!.Get<LevelPuzzle>()!;
        Assert.False(left.IsSolved);
        BackKey.Press();
        game.Player.Wait(1);
        Assert.True(left.IsSolved);
    }

    /// <summary>Not only after the applause, when the player may be somewhere else.</summary>
    [Theory]
    [InlineData(716, "tap Green1", "Loaf1")]
    [InlineData(720, "tap UpperRight", "Mirror")]
    public void Who_leaves_a_solved_puzzle_sees_at_once_what_it_leads_to(int level, string lastTouch, string thing)
    {
        using var game = new BuiltLevel(level);
        PlayTo(lastTouch, game, level);
        game.Player.Wait(1.2f);
        BackKey.Press();
        game.Player.Wait(2);
        Assert.NotNull(game.Player.FindTouchable(thing));
    }

    private static void PlayTo(string lastTouch, BuiltLevel game, int level)
    {
        IReadOnlyList<WalkthroughLine> lines = Walkthrough.Of(level).Lines;
        int last = lines.Last(line => line.Text == lastTouch).Index;
        foreach (WalkthroughLine line in lines.TakeWhile(line => line.Index <= last))
            line.Play(game.Player);
    }
}
