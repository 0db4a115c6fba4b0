using Korb_Mirel;

namespace Quor_Common;

/// <summary>Pages over the level. What the player is solving holds still meanwhile.</summary>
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

    // How much was taken, and for what: see QuorDataManager.
    public event Action<int, int>? OnHintCountUsed;
    public event Action<int, int>? OnVideoCountUsed;
    public event Action<int, int>? OnSkipCountUsed;

    /// <summary>The level's menu is open. What opens under it waits as well.</summary>
    internal bool IsResting { get; private set; }

    public void ShowPopUp(PopUpPageID id)
    {
        if (BaseGameManager != null)
            BaseGameManager.ShowPopUpPage(id);
        else
            PopUpPage?.ShowPopUpPage(id);
        HoldAll();
    }

    public void ShowPopUp(PopPageID id)
    {
        if (BaseGameManager != null)
            BaseGameManager.ShowPopUpPage(id);
        else
            PopUpPage?.ShowPopUpPage(id);
        HoldAll();
    }

    public void ClosePopUpPage() => GoOnAll();

    public void OpenSettingsPage()
    {
        if (BaseGameManager != null)
            BaseGameManager.OpenSettingsPage();
        else
            QuorSettingsPage?.OpenSettingsPage();
        IsResting = true;
        OnSettingsPageOpened?.Invoke();
        HoldAll();
    }

    public void CloseSettingsPage()
    {
        IsResting = false;
        OnSettingsPageClosed?.Invoke();
        GoOnAll();
    }

    public void OpenStorePage()
    {
        if (BaseGameManager != null)
            BaseGameManager.OpenStorePage();
        else
            QuorStorePage?.OpenStorePage();
        OnStorePageOpened?.Invoke();
        HoldAll();
    }

    public void CloseStorePage()
    {
        OnStorePageClosed?.Invoke();
        GoOnAll();
    }

    /// <summary>The page that the store opens with next.</summary>
    public void RedirectStore(StorePageID page) => BaseGameManager?.SetStorePageID(page);

    public void UpdateUI()
    {
        OnUIUpdate?.Invoke();
        if (_wished is { } wished && IsFree)
            Ask(wished.Help, wished.Id);
    }

    public void SetNeedHintConfirmation(bool value) => QuorDataManager.SetNeedHintConfirmation(value);

    public void UsedHintCount(int amount, int kind) => OnHintCountUsed?.Invoke(amount, kind);

    public void UsedVideoCount(int amount, int kind) => OnVideoCountUsed?.Invoke(amount, kind);

    public void UsedSkipCount(int amount, int kind) => OnSkipCountUsed?.Invoke(amount, kind);

    private void HoldAll()
    {
        OnPuzzleStop?.Invoke();
        OnSolvingStop?.Invoke();
        OnMiniGameStop?.Invoke();
    }

    private void GoOnAll()
    {
        OnPuzzleContinue?.Invoke();
        OnSolvingContinue?.Invoke();
        OnMiniGameContinue?.Invoke();
    }

    /// <summary>The dialogs around the level tell their answers through the hub.</summary>
    private void Follow(BaseDataManager hub, bool isFollowing)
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

        void Set<T>(ref T? told, T handler) where T : Delegate =>
            told = (T?)(isFollowing ? Delegate.Combine(told, handler) : Delegate.Remove(told, handler));
    }
}
