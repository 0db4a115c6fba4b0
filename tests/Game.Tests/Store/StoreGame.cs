using Zeph;

namespace Game.Tests.Store;

/// <summary>The real game in its menu, with the store. The player has no gold.</summary>
public sealed class StoreGame : TestGame
{
    public StoreGame()
        : base(saves => StartBuilt(saves))
    {
        Hub.gameData.StartingWelcomeBonusClaimed = true; // So that the player gets no coins in the beginning.
        Arrive();
    }

    public int Gold => Hub.gameData.GoldCoinCount;

    protected override void Arrive()
    {
        Player.Frame();
        Hub.gameData.WasBrightnessShown = Hub.gameData.IsDifficultSelected = true; // Otherwise these questions would lie over the menu.
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.Until(() => Scene == UtilityData.newMainMenuSceneName);
        Player.Wait(2);
    }
}
