namespace Game.Tests.Levels.Level733;

public sealed class SupperTests
{
    [Fact]
    public void Bisk_stays_while_the_captain_answers_her()
    {
        using var game = new BuiltLevel(733);
        game.Player.Tap("Speech/Close");
        game.Player.Wait(1);
        Assert.Equal((true, true), (game.Player.Find("People/Bisk")!.IsShown, game.Player.Find("People/Stint")!.IsShown));
    }
}
