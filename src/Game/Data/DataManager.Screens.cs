using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The back key, the pop-up scene on top of others, and how the picture is turned.</summary>
public sealed partial class DataManager
{
    private const int QuitGame = 0, QuitLevel = 1;

    private bool _isPopUpComing;

    /// <summary>The loading page says so while it is at work: leaving then means leaving the game.</summary>
    public static bool IsLevelLoading;

    protected override void EachFrame()
    {
        if (App.Keyboard.WasBackPressed && !BackKey.Press() && !App.Screen.IsPortrait)
            EscapeGame();
    }

    /// <summary>Asks whether to leave: the level if one is being played, else the game.</summary>
    public void EscapeGame()
    {
        if (Scenes.Active.Name == UtilityData.MirelAnimationPage || _isPopUpComing || IsSceneLoadedAdditively(UtilityData.popSceneName))
            return;
        LoadSceneAsync(UtilityData.popSceneName, gameData.isPlayerInLevel == 1 && !IsLevelLoading ? QuitLevel : QuitGame);
    }

    public void OpenScene() => EscapeGame();

    public bool IsSceneLoadedAdditively(string sceneName) => Scenes.IsOpen(sceneName);

    /// <param name="id">What the pop-up page shows when it is there: 0 asks about leaving the game, 1 about leaving the level.</param>
    public void LoadSceneAsync(string sceneName, int id)
    {
        _isPopUpComing = true;
        Scenes.LoadOnTop(sceneName).Done += load =>
        {
            _isPopUpComing = false;
            if (!load.HasFailed)
                OnLoadComplete(id);
        };
    }

    /// <summary>Some downloaded mini-games stand upright.</summary>
    public void SetPortrait() => App.Screen.IsPortrait = true;

    public void SetLandscape() => App.Screen.IsPortrait = false;

    private void OnLoadComplete(int id)
    {
        Action? page = id == QuitLevel ? popUpAddtiveLevelQuit : popUpAddtiveGameQuit;
        page?.Invoke();
    }
}
