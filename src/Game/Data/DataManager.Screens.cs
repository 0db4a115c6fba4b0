// The Escape key, the scene with pop-up dialogs, and the orientation of the screen.
using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int QuitGame = 0, QuitLevel = 1, RateUs = 2;

    /// <summary>
    /// The object that covers the screen while a downloaded small game opens or closes, as the screen is turned meanwhile. Shown by
    /// <see cref="EnableMiniGameLoading"/>.
    /// </summary>
    public Node? MiniGameLoading;

    private bool _isPopUpLoading;

    /// <summary>
    /// Whether <see cref="LoadingPage"/> is shown, because a level or small game is loading. Meanwhile, Escape asks whether to leave the game, not the level.
    /// </summary>
    public static bool IsLevelLoading;

    protected override void EachFrame()
    {
        BackKey.PressByTapBeside();
        if (!App.Keyboard.WasBackPressed || BackKey.Press() || App.Screen.IsPortrait)
            return;
        if (Scenes.Find<AlphaTextManager>() is { IsShowingText: true } remark && Scenes.Find<NarrationTracker>() is not { IsNarratingNow: true })
            remark.HideNow(); // Players press Escape to be rid of a remark that they see, or of a close-up that has just closed. They don't want to leave.
        else
            EscapeGame();
    }

    /// <summary>
    /// Asks whether to leave the level or, outside of a level and while one is loading, the game. Does nothing while the studio's logo is shown, or if the
    /// scene with pop-up dialogs is open.
    /// </summary>
    public void EscapeGame()
    {
        if (Scenes.Active.Name != UtilityData.MirelAnimationPage)
            Ask(gameData.isPlayerInLevel == 1 && !IsLevelLoading ? QuitLevel : QuitGame);
    }

    /// <summary>Asks whether to leave the game, even while the player is in a level.</summary>
    public void AskToQuit() => Ask(QuitGame);

    public bool IsSceneLoadedAdditively(string sceneName) => Scenes.IsOpen(sceneName);

    /// <summary>Opens a scene on top of the present one, such as the scene with pop-up dialogs.</summary>
    /// <param name="id">Which dialog the pop-up scene then shows. 0: leave the game; 1: leave the level; 2: rate the game. For any other scene, -1.</param>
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

    /// <summary>Turns the screen upright, for small games that are played in portrait format. <see cref="SetLandscape"/> turns it back.</summary>
    public void SetPortrait() => App.Screen.IsPortrait = true;

    public void EnableMiniGameLoading() => MiniGameLoading?.Show();

    public void DisbleMiniGameLoading() => MiniGameLoading?.Hide();

    private void Ask(int question)
    {
        if (_isPopUpLoading || IsSceneLoadedAdditively(UtilityData.popSceneName))
            return;
        App.Pointer.Cancel(); // The question appears some frames later. What the finger holds mustn't react behind it.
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
