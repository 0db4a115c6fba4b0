using Zeph;

namespace Game.Tests.Store;

/// <summary>The real game with its shop, from the menu on.</summary>
public sealed class StoreGame : TestGame
{
    public StoreGame()
        : base(saves => StartBuilt(saves))
    {
        Hub.gameData.StartingWelcomeBonusClaimed = true; // Coins are easier to count from nothing.
        Arrive();
    }

    public int Gold => Hub.gameData.GoldCoinCount;

    protected override void Arrive()
    {
        Player.Frame();
        Hub.gameData.WasBrightnessShown = Hub.gameData.IsDifficultSelected = true; // Their questions would lie over the menu.
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.Until(() => Scene == UtilityData.newMainMenuSceneName);
        Player.Wait(2);
    }
}
