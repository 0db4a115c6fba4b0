// Pausing the game, and leaving levels. Pages that end a pause call both CloseGamePause methods, because they don't know which of the two covers is shown.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    // Cover the screen while the game is paused: the second one on the page after a level, the first one everywhere else.
    public Node? canvasObj, canvasObjCongartulation;

    /// <summary>
    /// Called when the window is minimised. Pauses the game and all sounds, closes the scene with pop-up dialogs, and covers the screen until the player
    /// continues.
    /// </summary>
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

    /// <summary>
    /// Called when the window is minimised or restored. Minimising pauses the game, unless it is paused already, a level or small game is loading, or the
    /// studio's logo is shown. Restoring the window does nothing: the player ends the pause.
    /// </summary>
    protected override void PauseChanged(bool isPaused)
    {
        if (isPaused && !IsDuplicate && Time.Scale > 0 && !IsLevelLoading && !IsSceneLoaded(UtilityData.MirelAnimationPage))
            CallIfGamePaused();
    }

    public void CloseGamePause() => EndPause(canvasObj);

    public void CloseGamePauseCongratulations() => EndPause(canvasObjCongartulation);

    public void Pausegame() => Time.Scale = 0;

    public void Resumegame() => Time.Scale = 1;

    // Pause all sounds, not only the music, and let them go on.
    public void MusicOff() => App.Mixer.Paused = true;

    public void MusicOn() => App.Mixer.Paused = false;

    public bool IsSceneLoaded(string sceneName) => Scenes.IsOpen(sceneName);

    public static void UnloadAdditiveScene(string sceneName) => App.Current.Scenes.Unload(sceneName);

    /// <summary>
    /// Leaves the level or small game and opens the menu. A friend's challenge ends then, too: if it wasn't finished, the player has given up, and the friend
    /// is told.
    /// </summary>
    public void LeaveLevel()
    {
        _ = OnChallengeLeftAsync(); // Otherwise the player's next level would count for the challenge.
        gameData.isPlayerInLevel = 0;
        SaveGameData();
        SetLandscape(); // Some small games are played upright.
        UtilityData.SetPortrait = UtilityData.InMinigame = false; // Both may be set although the small game has never opened.
        Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    /// <summary>Opens the page with the result of the level that has just ended.</summary>
    public void OpenResultPage() => Scenes.Load(UtilityData.congratulationPage);

    private void EndPause(Node? cover)
    {
        cover?.Hide();
        Resumegame();
        MusicOn();
    }
}
