// The Escape key, the scene with pop-up dialogs, and the orientation of the screen.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int QuitGame = 0, QuitLevel = 1, RateUs = 2;

    /// <summary>Covers the screen while a small game opens or closes.</summary>
    public Node? MiniGameLoading;

    private bool _isPopUpLoading;

    /// <summary>Set by the loading page while it loads a level. Until then the player isn't in the level: Escape asks whether to leave the game.</summary>
    public static bool IsLevelLoading;

    protected override void EachFrame()
    {
        if (App.Keyboard.WasBackPressed && !BackKey.Press() && !App.Screen.IsPortrait)
            EscapeGame();
    }

    /// <summary>Asks whether to leave the level; outside of a level, whether to leave the game. Does nothing during the intro.</summary>
    public void EscapeGame()
    {
        if (Scenes.Active.Name != UtilityData.MirelAnimationPage)
            Ask(gameData.isPlayerInLevel == 1 && !IsLevelLoading ? QuitLevel : QuitGame);
    }

    /// <summary>Asks whether to leave the game, even in a level.</summary>
    public void AskToQuit() => Ask(QuitGame);

    public bool IsSceneLoadedAdditively(string sceneName) => Scenes.IsOpen(sceneName);

    /// <summary>Opens a scene on top of the present one.</summary>
    /// <param name="id">The dialog that the pop-up scene shows. 0: leave the game?; 1: leave the level?; 2: rate the game.</param>
    public void LoadSceneAsync(string sceneName, int id)
    {
        _isPopUpLoading = true;
        Scenes.LoadOnTop(sceneName).Done += load =>
        {
            _isPopUpLoading = false;
            if (!load.HasFailed)
                OnLoadComplete(sceneName, id);
        };
    }

    /// <summary>Turns the screen upright, for small games that are played so.</summary>
    public void SetPortrait() => App.Screen.IsPortrait = true;

    public void EnableMiniGameLoading() => MiniGameLoading?.Show();

    public void DisbleMiniGameLoading() => MiniGameLoading?.Hide();

    private void Ask(int question)
    {
        if (!_isPopUpLoading && !IsSceneLoadedAdditively(UtilityData.popSceneName))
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
            UnloadAdditiveScene(sceneName); // Otherwise its dark background would cover the game for good.
    }

    public void SetLandscape() => App.Screen.IsPortrait = false;
}
