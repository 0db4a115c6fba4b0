using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.Pier;

/// <summary>A small game that is open on the menu.</summary>
public sealed class StallGame : TestGame
{
    private int _number;

    public StallGame(int number) : base(saves => StartBuilt(saves))
    {
        _number = number;
        Arrive();
    }

    public EarnedCoinsPuzzleManager Host => Player.App.Scenes.Find<EarnedCoinsPuzzleManager>()!;
    public EarnCoinManager Manager => Player.App.Scenes.Find<EarnCoinManager>()!;
    public ISolvableGame Stall => Player.App.Scenes.Find<ISolvableGame>()!;

    public static string SceneOf(int number) => SmallGame.Of(number).SceneName;

    public void Open(int number)
    {
        Player.Frame(); // One that was left is gone by then.
        UtilityData.dailyPuzzleState = _number = number;
        if (SmallGame.IsBarrow(number))
            SmallGame.Of(number).Open(Find<LoadingPage>());
        else
            Find<LoadingPage>().showLoadingPage(UtilityData.LOADPUZZLEID);
        Player.Until(() => Player.App.Scenes.IsOpen(SceneOf(_number)) && Host.EarnCoinManager != null, "the overlay");
    }

    protected override void Arrive()
    {
        Hub.gameData.WasBrightnessShown = Hub.gameData.IsDifficultSelected = true; // Their questions would lie over the menu.
        Player.App.Scenes.Load(UtilityData.newMainMenu);
        Player.Until(() => Scene == UtilityData.newMainMenu);
        Hub.gameData.WasBrightnessShown = true; // Nothing comes in between on the way back.
        Player.Wait(2); // It has arrived by then.
        Open(_number);
    }
}
