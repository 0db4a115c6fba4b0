using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Holding the game, and going on. Every page that ends something that held it calls both ways of going on.</summary>
public sealed partial class DataManager
{
    // What covers a held game; the page after a level has its own.
    public Node? canvasObj, canvasObjCongartulation;

    /// <summary>Holds the game until the player says that it goes on.</summary>
    public void CallIfGamePaused()
    {
        Pausegame();
        MusicOff();
        if (IsSceneLoaded(UtilityData.popSceneName))
            UnloadAdditiveScene(UtilityData.popSceneName);
        bool isLevelOver = IsSceneLoaded(UtilityData.congratulationPage);
        canvasObjCongartulation?.IsOn = isLevelOver;
        canvasObj?.IsOn = !isLevelOver;
    }

    /// <summary>Whoever puts the window away finds the game held, so that nothing begins before they have looked. What stands still anyway, or is only just coming, is left alone.</summary>
    protected override void PauseChanged(bool isPaused)
    {
        if (isPaused && !IsSpare && Time.Scale > 0 && !IsLevelLoading && !IsSceneLoaded(UtilityData.MirelAnimationPage))
            CallIfGamePaused();
    }

    public void CloseGamePause() => GoOn(canvasObj);

    public void CloseGamePauseCongratulations() => GoOn(canvasObjCongartulation);

    public void Pausegame() => Time.Scale = 0;

    public void Resumegame() => Time.Scale = 1;

    public void MusicOff() => App.Mixer.Paused = true;

    public void MusicOn() => App.Mixer.Paused = false;

    public bool IsSceneLoaded(string sceneName) => Scenes.IsOpen(sceneName);

    public static void UnloadAdditiveScene(string sceneName) => App.Current.Scenes.Unload(sceneName);

    /// <summary>Back to the menu from wherever the player is.</summary>
    public void LeaveLevel()
    {
        _ = OnChallengeLeftAsync(); // Or the player's next level would be played for the friend.
        gameData.isPlayerInLevel = 0;
        SaveGameData();
        SetLandscape(); // Some small games stand upright.
        UtilityData.SetPortrait = UtilityData.InMinigame = false; // Also when the game never came.
        Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>Where a level ends. Should the page not come, the menu does: nobody is left in a level that is over.</summary>
    public void LoadResult() => Scenes.Load(UtilityData.congratulationPage).Done += load =>
    {
        if (load.HasFailed)
            LeaveLevel();
    };

    private void GoOn(Node? cover)
    {
        cover?.Hide();
        Resumegame();
        MusicOn();
    }
}
