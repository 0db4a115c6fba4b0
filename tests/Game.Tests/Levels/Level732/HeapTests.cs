using Quor_Common;

namespace Game.Tests.Levels.Level732;

public sealed class HeapTests
{
    [Fact]
    public void What_was_found_lets_touches_through_on_its_way()
    {
        using var game = new Barge();
        game.Find<HiddenGameManager>().HiddenGameOpen();
        game.Player.Wait(1);
        game.Player.Tap("FindBowl");
        game.Player.Tap("FindBook");
        game.Player.Tap("FindShield");
        game.Player.Wait(1);
        Assert.Equal(3, game.Find<HiddenGameManager>().CurrentCount);
    }
}
