namespace Game.Tests.Levels.Level735;

public sealed class ElephantTests
{
    private const int Banana = 4, Stage = 1, InFrontOfStage = 2;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_elephant_takes_her_banana_also_from_the_stage(bool isDragged)
    {
        using var game = new BargeGame();
        game.Player.Find("OnSet")!.Show();
        game.Player.Find("AskSupper2")!.Hide();
        game.AddToTray(Banana);
        game.Level.ChangeToBG(Stage);
        game.Player.Wait(1);
        if (isDragged)
        {
            game.Player.Drag("banana", "Duchess2");
        }
        else
        {
            game.Player.Tap("banana");
            game.Player.Tap("Duchess2");
        }

        game.Player.Wait(1);
        Assert.Equal(InFrontOfStage, game.Level.CurrentBGIndex);
        Assert.True(BargeGame.HasFlag("PLayPalaceAnim"));
    }
}
