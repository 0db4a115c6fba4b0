namespace Game.Tests.Screens;

/// <summary>What holds for all pages around the levels, whoever touches them in whatever order.</summary>
public sealed class StrollTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_touched_anything_finds_back_to_the_menu_and_into_a_level(bool hasHarbour)
    {
        using var game = new FreshGame(hasHarbour: hasHarbour);
        var stroller = new Stroller(game, 1);
        stroller.Play(150);
        stroller.GoHome();
        Purse.Check(game);
        stroller.EnterLevel();
    }
}
