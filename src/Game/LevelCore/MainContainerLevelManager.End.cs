using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

// How a level ends or is left, and what happens when its menu, the store or the page that shows its solution opens.
public sealed partial class MainContainerLevelManager
{
    private string? _openedLink; // Link of the walkthrough that was opened last.

    private bool IsLevelDone => BaseLevelManager.ProgressManager is { IsDone: true };
    private string Folder => BaseLevelManager.GetFolderName();
    private string Level => BaseLevelManager.CurrentLevelName;

    public void OnLevelCompleted() => EndLevel(LevelEnd.Completed, () => SaveManager.ResetLevelSilverManagerData(Folder, Level));

    /// <summary>Ends the level as skipped; as completed if only its ending was left.</summary>
    public void OnLevelSkip()
    {
        if (IsLevelDone)
            OnLevelCompleted();
        else
            EndLevel(LevelEnd.Skipped, null);
    }

    /// <summary>Deletes the level's progress, and blocks touches. The caller then has to load the scene again.</summary>
    public void OnLevelReset() => EndVisit(null);

    /// <summary>Saves the level when the player leaves it without finishing it. The caller loads the next scene.</summary>
    public void OnHome()
    {
        SaveManager.SaveLevelData(Folder, Level);
        BaseLevelManager.TimerManager?.UpdateTimerData();
    }

    public void OnSettingsPageOpened()
    {
        BaseLevelManager.SetIsInSettingsPage(true);
        OpenedSettingsPage.Raise();
        foreach (EventOnSettingsPage listener in EventOnSettingsPages.ToList())
            listener.Alive()?.SettingsPageOpened();
    }

    public void OnSettingsPageClosed()
    {
        BaseLevelManager.SetIsInSettingsPage(false);
        ClosedSettingsPage.Raise();
        foreach (EventOnSettingsPage listener in EventOnSettingsPages.ToList())
            listener.Alive()?.SettingsPageClosed();
    }

    public void OnStorePageOpened()
    {
        BaseLevelManager.SetIsInStorePage(true);
        OpenedStorePage.Raise();
        foreach (EventOnStorePage listener in EventOnStorePages.ToList())
            listener.Alive()?.StorePageOpened();
    }

    public void OnStorePageClosed()
    {
        BaseLevelManager.SetIsInStorePage(false);
        ClosedStorePage.Raise();
        foreach (EventOnStorePage listener in EventOnStorePages.ToList())
            listener.Alive()?.StorePageClosed();
    }

    /// <summary>
    /// Opens the level's walkthrough, the page that shows how the level is solved, in the browser. If there is none or it can't be opened, gives back what the
    /// player has paid for it.
    /// </summary>
    public void OnLevelWalkthrough()
    {
        _openedLink = LevelWalkthroughLink != "" ? LevelWalkthroughLink : WalkthroughOf(DataManager.Instance.gameData);
        if (_openedLink == null || !App.OpenLink(_openedLink))
            GameManager!.RefundWalkthrough();
    }

    /// <summary>Called when a link couldn't be opened after all. If it was that of the level's walkthrough, the player gets its price back.</summary>
    private void RefundWalkthrough(Uri link)
    {
        if (link.OriginalString == _openedLink)
            GameManager!.RefundWalkthrough();
    }

    private static string? WalkthroughOf(GameData data) =>
        WalkthroughLink.GetLink(UtilityClass.GetCurrentLevelNumberForWalkThrough(data.CurrentLevelCategory, data.CurrentLevel), data.CurrentLevelCategory);

    private void EndLevel(int endID, Action? resetMore)
    {
        if (SaveManager.HasEnded)
            return;
        BaseQuorCommonClass.ShowDebugText($"On Level {Level} {(endID == LevelEnd.Completed ? "Completed" : "Skipped")}", "#7CFF00", 0);
        // In one step: if the game is killed before the end is saved, the progress must still be there, so that the player can play the end again.
        BaseDataManager.Saves.SaveTogether(() =>
        {
            EndVisit(resetMore);
            GameManager!.LoadCongratulationsPage(endID, (int)(BaseLevelManager.TimerManager?.Timer ?? 0));
        });
    }

    /// <summary>
    /// Stops the clock, deletes the level's progress (a friend's challenge leaves it alone), and blocks touches and saving until the scene is gone. Does
    /// nothing if the visit had ended before.
    /// </summary>
    /// <param name="resetMore">Deletes what else is to begin anew; null for nothing.</param>
    private void EndVisit(Action? resetMore)
    {
        if (SaveManager.HasEnded)
            return;
        BaseLevelManager.TimerManager?.StopTimer(true);
        SaveManager.ResetLevelData(Folder, Level);
        resetMore?.Invoke();
        SaveManager.EndVisit();
        BaseLevelManager.SetFullScreenCanvasState(true);
    }
}
