using Quor_Common;

namespace Game.Tests.Levels.Level718;

public sealed class HintTests
{
    private const int Paddle = 2;

    /// <summary>The pot wants a paddle, which lies at the steps; the press can wait.</summary>
    [Theory]
    [InlineData("coat lid", "paddle")]
    [InlineData("coat lid paddle", "pot")]
    public void Before_the_vats_the_paddle_comes_first(string done, string expected)
    {
        using var game = new Dyehouse();
        BaseHintManager hints = game.Find<BaseHintManager>();
        foreach (HintClueObjects hint in hints.HintClueObjects.Where(hint => done.Split(' ').Contains(hint.Name)))
            hints.CompleteGivenHints(hint.UniqueID);
        if (done.Contains("paddle"))
            game.Level.InventoryObjectManager!.MoveInventoryObjectToSlot(Paddle);
        hints.ShowBGHint();
        Assert.Equal(expected, hints.GetHintClueObject(hints.HintIndex)?.Name);
    }
}
