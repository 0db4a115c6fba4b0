using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.Pier;

/// <summary>The real game, in which one of the small games is open.</summary>
public sealed class StallGame : TestGame
{
    private int _number;

    public StallGame(int number) : base(saves => StartBuilt(saves))
    {
        _number = number;
        Arrive();
    }

    /// <summary>Connects the small game with everything round it.</summary>
    public EarnedCoinsPuzzleManager Host => Player.App.Scenes.Find<EarnedCoinsPuzzleManager>()!;
    /// <summary>The manager in the overlay with the small game's panels and rewards.</summary>
    public EarnCoinManager Manager => Player.App.Scenes.Find<EarnCoinManager>()!;
    /// <summary>The small game itself.</summary>
    public ISolvableGame Stall => Player.App.Scenes.Find<ISolvableGame>()!;

    public static string SceneOf(int number) => SmallGame.Of(number).SceneName;

    /// <summary>Opens a small game from the menu, as its card does.</summary>
    public void Open(int number)
    {
        Player.Frame(); // By then, a small game that was just left is gone.
        UtilityData.dailyPuzzleState = _number = number;
        if (SmallGame.IsBarrow(number))
            SmallGame.Of(number).Open(Find<LoadingPage>());
        else
            Find<LoadingPage>().showLoadingPage(UtilityData.LOADPUZZLEID);
        Player.Until(() => Player.App.Scenes.IsOpen(SceneOf(_number)) && Host.EarnCoinManager != null, "the overlay");
    }

    /// <summary>Kills the game, starts it again with the same files, and opens a small game.</summary>
    public void RestartIn(int number)
    {
        _number = number;
        Restart();
        Player.Wait(0.1f); // By then, a level that was paid before is over.
    }

    protected override void Arrive()
    {
        Hub.gameData.WasBrightnessShown = Hub.gameData.IsDifficultSelected = true; // Otherwise these questions would lie over the menu.
        Player.App.Scenes.Load(UtilityData.newMainMenu);
        Player.Until(() => Scene == UtilityData.newMainMenu);
        Hub.gameData.WasBrightnessShown = true; // Otherwise the question would come on the way back.
        Player.Wait(2); // By then, the menu has arrived.
        Open(_number);
    }
}
