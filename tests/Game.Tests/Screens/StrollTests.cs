namespace Game.Tests.Screens;

/// <summary>What holds for all pages around the levels, whoever touches them in whatever order.</summary>
public sealed class StrollTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_touched_anything_finds_back_to_the_menu_and_into_a_level(bool hasHarbour)
    {
        using var game = new NewPlayerGame(hasHarbour: hasHarbour);
        var stroller = new RandomMenuPlayer(game, 1);
        stroller.Play(150);
        stroller.GoHome();
        PurseLog.Check(game);
        stroller.EnterLevel();
    }
}
