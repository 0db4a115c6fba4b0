using Quor_Common.Quor_Level_734;

namespace Game.Tests.Levels.Level734;

public sealed class HeartTests
{
    private const int Heart = 7, LastCrystal = 6;

    /// <summary>The last crystal lights up a toy theatre that is two rooms away. Nothing else tells the player of it.</summary>
    [Fact]
    public void After_the_last_crystal_the_close_up_closes_and_a_glow_shows_the_way_to_the_toy_theatre()
    {
        using var game = new StageGame();
        game.Find<LevelManager_734>().CollectCrystalToInventory(LastCrystal);
        game.OpenCloseUp(Heart);
        game.Player.Drag("crystal-ash", "Socket4");
        game.WaitFor(() => game.Level.ZoomShotManager!.OpenedZoomShot == null);
        game.WaitFor(() => game.Node("ToyGlow").Alpha > 0.9f);
    }

    [Fact]
    public void A_crystal_on_the_wrong_socket_brings_the_remark_that_only_the_place_is_wrong()
    {
        using var game = new StageGame();
        game.Find<LevelManager_734>().CollectCrystalToInventory(LastCrystal);
        game.OpenCloseUp(Heart);
        game.Player.Drag("crystal-ash", "Socket1");
        game.Player.Wait(0.5f);
        Assert.Equal("Drop_Elsewhere", game.Level.AlphaTextManager!.AlphaText!.LocalizationKey);
    }
}
