using Quor_Common;

namespace Game.Tests.Levels.Level717;

public sealed class HintTests
{
    private const int CabinLock = 36;

    /// <summary>The wheels of the cabin's lock can't be turned until the player has seen the footsteps in the mud.</summary>
    /// <param name="areSeen">Whether the player has seen them.</param>
    [Theory]
    [InlineData(0, false, "steps")]
    [InlineData(0, true, "cabin")]
    [InlineData(2, false, "steps")]
    public void The_hint_for_the_steps_comes_before_that_for_the_cabins_lock(int room, bool areSeen, string expected)
    {
        const string Done = "boat-hook pull-plate plate hatch upright deckchair seat-ninepence tarpaulin crates look-across";
        using var game = new BuiltLevel(717);
        BaseHintManager hints = game.Find<BaseHintManager>();
        foreach (HintClueObjects hint in hints.HintClueObjects.Where(hint => Done.Split(' ').Contains(hint.Name)))
            hints.CompleteGivenHints(hint.UniqueID);
        if (areSeen)
            hints.GetHintClueObject(CabinLock)!.Lock!.Unlock();
        game.Level.ChangeToBG(room);
        hints.ShowBGHint();
        Assert.Equal(expected, hints.GetHintClueObject(hints.HintIndex)?.Name);
    }
}
