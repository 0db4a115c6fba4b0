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
        IReadOnlyList<WalkthroughLine> lines = Walkthrough.Of(level).Lines;
        int last = lines.Last(line => line.Text == lastTouch).Index;
        foreach (WalkthroughLine line in lines.TakeWhile(line => line.Index <= last))
            line.Play(game.Player);
        LevelPuzzle left = game.Player.Find(puzzle)!.Get<LevelPuzzle>()!;
        Assert.False(left.IsSolved);
        BackKey.Press();
        game.Player.Wait(1);
        Assert.True(left.IsSolved);
    }
}
