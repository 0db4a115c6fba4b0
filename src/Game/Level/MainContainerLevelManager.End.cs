using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>The ways out of a level, and the pages over it.</summary>
public sealed partial class MainContainerLevelManager
{
    private const int Completed = 0, Skipped = 1;

    private string? _film; // That was opened last.

    private string Folder => BaseLevelManager!.GetFolderName();
    private string Level => BaseLevelManager!.CurrentLevelName;

    public void OnLevelCompleted() => End(Completed, () => SaveManager.ResetLevelSilverManagerData(Folder, Level));

    public void OnLevelSkip() => End(Skipped, null);

    /// <summary>From the beginning again.</summary>
    public void OnLevelReset() => Close(null);

    /// <summary>The player comes back later.</summary>
    public void OnHome()
    {
        SaveManager.SaveLevelData(Folder, Level);
        BaseLevelManager!.TimerManager?.UpdateTimerData();
    }

    public void OnSettingsPageOpened()
    {
        BaseLevelManager!.SetIsInSettingsPage(true);
        OpenedSettingsPage.Raise();
        foreach (EventOnSettingsPage listener in EventOnSettingsPages.ToList())
            listener.Alive()?.SettingsPageOpened();
    }

    public void OnSettingsPageClosed()
    {
        BaseLevelManager!.SetIsInSettingsPage(false);
        ClosedSettingsPage.Raise();
        foreach (EventOnSettingsPage listener in EventOnSettingsPages.ToList())
            listener.Alive()?.SettingsPageClosed();
    }

    public void OnStorePageOpened()
    {
        BaseLevelManager!.SetIsInStorePage(true);
        OpenedStorePage.Raise();
        foreach (EventOnStorePage listener in EventOnStorePages.ToList())
            listener.Alive()?.StorePageOpened();
    }

    public void OnStorePageClosed()
    {
        BaseLevelManager!.SetIsInStorePage(false);
        ClosedStorePage.Raise();
        foreach (EventOnStorePage listener in EventOnStorePages.ToList())
            listener.Alive()?.StorePageClosed();
    }

    public void OnLevelWalkthrough()
    {
        _film = LevelWalkthroughLink != "" ? LevelWalkthroughLink : WalkthroughOf(DataManager.Instance.gameData);
        if (_film == null || !App.OpenLink(_film))
            GameManager!.TakeFilmBack();
    }

    private void TakeFilmBack(Uri link)
    {
        if (link.OriginalString == _film)
            GameManager!.TakeFilmBack();
    }

    private static string? WalkthroughOf(GameData data) =>
        WalkthroughLink.GetLink(UtilityClass.GetCurrentLevelNumberForWalkThrough(data.CurrentLevelCategory, data.CurrentLevel), data.CurrentLevelCategory);

    private void End(int how, Action? alsoForget)
    {
        if (SaveManager.HasEnded)
            return;
        BaseQuorCommonClass.ShowDebugText($"On Level {Level} {(how == Completed ? "Completed" : "Skipped")}", "#7CFF00", 0);
        GameManager!.LoadCongratulationsPage(how, (int)(BaseLevelManager!.TimerManager?.Timer ?? 0));
        Close(alsoForget); // Only now that the level is known to be done: the game may be killed at any time.
    }

    /// <summary>Whatever ends a level first counts. Then nothing can be touched, and nothing is remembered, until its scene is gone.</summary>
    private bool Close(Action? alsoForget)
    {
        if (SaveManager.HasEnded)
            return false;
        BaseLevelManager!.TimerManager?.StopTimer(true);
        SaveManager.ResetLevelData(Folder, Level);
        alsoForget?.Invoke();
        SaveManager.EndVisit();
        BaseLevelManager.SetFullScreenCanvasState(true);
        return true;
    }
}
