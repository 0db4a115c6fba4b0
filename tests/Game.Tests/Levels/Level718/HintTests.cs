using Quor_Common;

namespace Game.Tests.Levels.Level718;

public sealed class HintTests
{
    private const int Paddle = 2;

    /// <summary>The pot has to be stirred with a paddle, which lies at the steps, so the hint for the paddle comes first.</summary>
    [Theory]
    [InlineData("coat lid", "paddle")]
    [InlineData("coat lid paddle", "pot")]
    public void The_hint_for_the_pot_comes_after_that_for_the_paddle(string done, string expected)
    {
        using var game = new VatRoomGame();
        BaseHintManager hints = game.Find<BaseHintManager>();
        foreach (HintClueObjects hint in hints.HintClueObjects.Where(hint => done.Split(' ').Contains(hint.Name)))
            hints.CompleteGivenHints(hint.UniqueID);
        if (done.Contains("paddle"))
            game.Level.InventoryObjectManager!.MoveInventoryObjectToSlot(Paddle);
        hints.ShowBGHint();
        Assert.Equal(expected, hints.GetHintClueObject(hints.HintIndex)?.Name);
    }
}
