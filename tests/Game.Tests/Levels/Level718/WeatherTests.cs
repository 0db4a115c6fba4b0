namespace Game.Tests.Levels.Level718;

public sealed class WeatherTests
{
    /// <summary>
    /// The player dyes the cloud in vats. It has to get the colours that the Moon's coats have in the story, in their order; after a mistake, it begins again.
    /// </summary>
    [Theory]
    [InlineData("GreenVat RedNext BlueNext", true)]
    [InlineData("RedVat GreenVat RedNext RedVat BlueVat", false)]
    [InlineData("GreenVat BlueVat RedVat BlueVat", false)]
    [InlineData("GreenVat RedNext GreenVat RedNext BlueNext", true)]
    public void The_silver_key_falls_when_the_cloud_was_dyed_in_the_right_order(string vats, bool rains)
    {
        using var game = new VatRoomGame();
        foreach (string vat in vats.Split(' '))
            game.Player.Tap(vat);
        Assert.Equal(rains, game.Player.Find("MoonKey")!.IsOn);
    }
}
