namespace Game.Tests.Levels.Level718;

public sealed class WeatherTests
{
    /// <summary>The order of the Moon's coats; whoever errs begins again.</summary>
    [Theory]
    [InlineData("GreenVat RedNext BlueNext", true)]
    [InlineData("RedVat GreenVat RedNext RedVat BlueVat", false)]
    [InlineData("GreenVat BlueVat RedVat BlueVat", false)]
    [InlineData("GreenVat RedNext GreenVat RedNext BlueNext", true)]
    public void It_rains_silver_on_whoever_coats_the_cloud_like_the_Moon(string vats, bool rains)
    {
        using var game = new Dyehouse();
        foreach (string vat in vats.Split(' '))
            game.Player.Tap(vat);
        Assert.Equal(rains, game.Player.Find("MoonKey")!.IsOn);
    }
}
