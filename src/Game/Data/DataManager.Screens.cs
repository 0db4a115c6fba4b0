using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The back key, the pop-up scene on top of others, and how the picture is turned.</summary>
public sealed partial class DataManager
{
    private const int QuitGame = 0, QuitLevel = 1, RateUs = 2;

    /// <summary>Covers the screen while a small game and the menu change places.</summary>
    public Node? MiniGameLoading;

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
        if (Scenes.Active.Name != UtilityData.MirelAnimationPage)
            Ask(gameData.isPlayerInLevel == 1 && !IsLevelLoading ? QuitLevel : QuitGame);
    }

    /// <summary>Asks whether to leave the game, wherever the player is.</summary>
    public void AskToQuit() => Ask(QuitGame);

    public bool IsSceneLoadedAdditively(string sceneName) => Scenes.IsOpen(sceneName);

    /// <param name="id">What the pop-up page shows when it is there: 0 asks about leaving the game, 1 about leaving the level, 2 for a rating.</param>
    public void LoadSceneAsync(string sceneName, int id)
    {
        _isPopUpComing = true;
        Scenes.LoadOnTop(sceneName).Done += load =>
        {
            _isPopUpComing = false;
            if (!load.HasFailed)
                OnLoadComplete(sceneName, id);
        };
    }

    /// <summary>Some downloaded mini-games stand upright.</summary>
    public void SetPortrait() => App.Screen.IsPortrait = true;

    public void EnableMiniGameLoading() => MiniGameLoading?.Show();

    public void DisbleMiniGameLoading() => MiniGameLoading?.Hide();

    private void Ask(int question)
    {
        if (!_isPopUpComing && !IsSceneLoadedAdditively(UtilityData.popSceneName))
            LoadSceneAsync(UtilityData.popSceneName, question);
    }

    private void OnLoadComplete(string sceneName, int id)
    {
        Action? page = id switch
        {
            QuitGame => popUpAddtiveGameQuit,
            QuitLevel => popUpAddtiveLevelQuit,
            RateUs => popUpAdditiveRateUs,
            _ => null,
        };
        if (page != null)
            page();
        else if (sceneName == UtilityData.popSceneName)
            UnloadAdditiveScene(sceneName); // Its dark sheet would cover the game for good.
    }

    public void SetLandscape() => App.Screen.IsPortrait = false;
}
