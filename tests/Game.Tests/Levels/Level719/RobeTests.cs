namespace Game.Tests.Levels.Level719;

/// <summary>
/// The player has a robe with a map in its hem. When the map is out and the eels are gone, the robe isn't needed any more and leaves the inventory.
/// </summary>
public sealed class RobeTests
{
    [Theory]
    [InlineData("Thread Strip Eels")]
    [InlineData("Eels Thread Strip")]
    public void When_the_robe_has_left_the_tray_Ninepence_wears_it(string touches)
    {
        using var game = new GuidedLevel(719);
        foreach (string touch in touches.Split(' '))
        {
            Assert.False(IsWrapped());
            game.Do($"tap {touch}");
            game.Player.Wait(2);
        }

        game.Player.Wait(5); // The eels have to be gone first.
        Assert.True(IsWrapped());
        game.Restart(false);
        Assert.True(IsWrapped(), "also after a restart");

        bool IsWrapped() => game.Player.Find("Wrapped")!.IsOn;
    }
}
