using Quor_Common;

namespace Game.Tests.Levels.Level732;

public sealed class HeapTests
{
    [Fact]
    public void Objects_that_were_found_do_not_block_touches_while_they_fly_away()
    {
        using var game = new BargeGame();
        game.Find<HiddenGameManager>().HiddenGameOpen();
        game.Player.Wait(1);
        game.Player.Tap("FindBowl");
        game.Player.Tap("FindBook");
        game.Player.Tap("FindShield");
        game.Player.Wait(1);
        Assert.Equal(3, game.Find<HiddenGameManager>().CurrentCount);
    }
}
