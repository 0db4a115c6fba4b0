using Korb_Mirel;

namespace Quor_Common;

// Pages and dialogs over the level. Its puzzles are paused while one is open.
public sealed partial class QuorGameManager
{
    public event Action? OnUIUpdate;
    public event Action? OnSettingsPageOpened;
    public event Action? OnSettingsPageClosed;
    public event Action? OnStorePageOpened;
    public event Action? OnStorePageClosed;

    public event Action? OnPuzzleStop;
    public event Action? OnPuzzleContinue;
    public event Action? OnSolvingStop;
    public event Action? OnSolvingContinue;
    public event Action? OnMiniGameStop;
    public event Action? OnMiniGameContinue;

    // Raised with the same numbers as the events of QuorDataManager.
    public event Action<int, int>? OnHintCountUsed;
    public event Action<int, int>? OnVideoCountUsed;
    public event Action<int, int>? OnSkipCountUsed;

    /// <summary>Whether the level's menu is open. Puzzles that open meanwhile are paused at once.</summary>
    internal bool IsMenuOpen { get; private set; }

    public void ShowPopUp(PopUpPageID id)
    {
        if (BaseGameManager != null)
            BaseGameManager.ShowPopUpPage(id);
        else
            PopUpPage?.ShowPopUpPage(id);
        PauseAll();
    }

    public void ShowPopUp(PopPageID id)
    {
        if (BaseGameManager != null)
            BaseGameManager.ShowPopUpPage(id);
        else
            PopUpPage?.ShowPopUpPage(id);
        PauseAll();
    }

    public void ClosePopUpPage() => ContinueAll();

    public void OpenSettingsPage()
    {
        if (BaseGameManager != null)
            BaseGameManager.OpenSettingsPage();
        else
            QuorSettingsPage?.OpenSettingsPage();
        IsMenuOpen = true;
        OnSettingsPageOpened?.Invoke();
        PauseAll();
    }

    public void CloseSettingsPage()
    {
        IsMenuOpen = false;
        OnSettingsPageClosed?.Invoke();
        ContinueAll();
    }

    public void OpenStorePage()
    {
        if (BaseGameManager != null)
            BaseGameManager.OpenStorePage();
        else
            QuorStorePage?.OpenStorePage();
        OnStorePageOpened?.Invoke();
        PauseAll();
    }

    public void CloseStorePage()
    {
        OnStorePageClosed?.Invoke();
        ContinueAll();
    }

    /// <summary>Sets which of its pages the store shows when it is opened next. Doesn't open it.</summary>
    public void RedirectStore(StorePageID page) => BaseGameManager?.SetStorePageID(page);

    public void UpdateUI()
    {
        OnUIUpdate?.Invoke();
        RequestAgainInFreeHour();
    }

    public void SetNeedHintConfirmation(bool value) => QuorDataManager.SetNeedHintConfirmation(value);

    public void UsedHintCount(int amount, int kind) => OnHintCountUsed?.Invoke(amount, kind);

    public void UsedVideoCount(int amount, int kind) => OnVideoCountUsed?.Invoke(amount, kind);

    public void UsedSkipCount(int amount, int kind) => OnSkipCountUsed?.Invoke(amount, kind);

    private void PauseAll()
    {
        OnPuzzleStop?.Invoke();
        OnSolvingStop?.Invoke();
        OnMiniGameStop?.Invoke();
    }

    private void ContinueAll()
    {
        OnPuzzleContinue?.Invoke();
        OnSolvingContinue?.Invoke();
        OnMiniGameContinue?.Invoke();
    }

    /// <summary>
    /// Subscribes to the events of <see cref="BaseDataManager"/>, or unsubscribes. The game's dialogs pass on the player's answers through them.
    /// </summary>
    /// <param name="isSubscribed">True: subscribes; false: unsubscribes.</param>
    private void Subscribe(BaseDataManager hub, bool isSubscribed)
    {
        Set(ref hub.OpenStorePage, OpenStorePage);
        Set(ref hub.OnSettingsPageClosed, CloseSettingsPage);
        Set(ref hub.OnStorePageClosed, CloseStorePage);
        Set(ref hub.OnPopUpPageClosed, ClosePopUpPage);
        Set(ref hub.OnHint, OnHint);
        Set(ref hub.ShowLevelWalkthrough, ShowLevelWalkthrough);
        Set(ref hub.OnWalkthrough, OnWalkthrough);
        Set(ref hub.ShowLevelSkip, ShowLevelSkip);
        Set(ref hub.OnPuzzleSkipYes, OnPuzzleSkipYes);
        Set(ref hub.OnPuzzlePaidHintYes, OnPuzzlePaidHintYes);
        Set(ref hub.ShowPuzzleVideo, ShowPuzzleVideo);
        Set(ref hub.OnPuzzleVideoPayYes, OnPuzzleVideoPayYes);
        Set(ref hub.OnPuzzleEasyYes, OnPuzzleEasyYes);
        Set(ref hub.OnPuzzleMediumYes, OnPuzzleMediumYes);
        Set(ref hub.OnSolvingSkipYes, OnSolvingSkipYes);
        Set(ref hub.OnMiniGamePaidHintYes, OnMiniGamePaidHintYes);
        Set(ref hub.OnMiniGameSkipYes, OnMiniGameSkipYes);
        Set(ref hub.OnMiniGameBuyYes, OnMiniGameBuyYes);
        Set(ref hub.OnHiddenGameSkipYes, OnHiddenGameSkipYes);
        Set(ref hub.OnHiddenGameHintYes, OnHiddenGameHintYes);
        Set(ref hub.OnToggleNeedHint, SetNeedHintConfirmation);
        Set(ref hub.OnPuzzleOutOfMovesWatchAds, ShowPuzzleOutOfMovesWatchAds);
        Set(ref hub.OnMiniGameOutOfMovesWatchAds, ShowMiniGameOutOfMovesWatchAds);
        Set(ref hub.OnNeedSkipAdWatched, OnNeedSkipAdWatched);

        void Set<T>(ref T? hubEvent, T handler) where T : Delegate =>
            hubEvent = (T?)(isSubscribed ? Delegate.Combine(hubEvent, handler) : Delegate.Remove(hubEvent, handler));
    }
}
