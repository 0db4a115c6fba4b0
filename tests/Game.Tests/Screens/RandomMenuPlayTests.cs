namespace Game.Tests.Screens;

/// <summary>Plays all pages around the levels by random touches.</summary>
public sealed class RandomMenuPlayTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_random_touches_there_is_a_way_back_to_the_menu_and_into_a_level(bool hasServer)
    {
        using var game = new NewPlayerGame(hasServer: hasServer);
        var player = new RandomMenuPlayer(game, 1);
        player.Play(150);
        player.GoHome();
        PurseLog.Check(game);
        player.EnterLevel();
    }
}
