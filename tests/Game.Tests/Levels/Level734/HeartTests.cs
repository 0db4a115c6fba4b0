using Quor_Common.Quor_Level_734;

namespace Game.Tests.Levels.Level734;

public sealed class HeartTests
{
    private const int Heart = 7, LastCrystal = 6;

    /// <summary>What the last light opens is two rooms away, and nothing else tells the player of it.</summary>
    [Fact]
    public void After_the_last_crystal_the_toy_theatre_calls_from_the_next_room()
    {
        using var game = new Stage();
        game.Find<LevelManager_734>().CollectCrystalToInventory(LastCrystal);
        game.LookAt(Heart);
        game.Player.Drag("crystal-ash", "Socket4");
        game.WaitFor(() => game.Level.ZoomShotManager!.OpenedZoomShot == null);
        game.WaitFor(() => game.Node("ToyGlow").Alpha > 0.9f);
    }
}
