namespace Game.Tests.Levels.Level719;

/// <summary>The robe leaves the tray when its map is out and the eels are gone, but not the story.</summary>
public sealed class RobeTests
{
    [Theory]
    [InlineData("Thread Strip Eels")]
    [InlineData("Eels Thread Strip")]
    public void Out_of_the_tray_the_robe_goes_to_Ninepence(string touches)
    {
        using var game = new KnownLevel(719);
        foreach (string touch in touches.Split(' '))
        {
            Assert.False(IsWrapped());
            game.Do($"tap {touch}");
            game.Player.Wait(2);
        }

        game.Player.Wait(5); // First the eels leave.
        Assert.True(IsWrapped());
        game.Restart(false);
        Assert.True(IsWrapped(), "also for who comes back");

        bool IsWrapped() => game.Player.Find("Wrapped")!.IsOn;
    }
}
