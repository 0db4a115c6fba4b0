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
        OnSettingsPageOpened?.Invoke();
        OnSolvingStop?.Invoke();
    }

    public void CloseSettingsPage()
    {
        OnSettingsPageClosed?.Invoke();
        OnSolvingContinue?.Invoke();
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

    public void UpdateUI() => OnUIUpdate?.Invoke();

    public void SetNeedHintConfirmation(bool value) => QuorDataManager.SetNeedHintConfirmation(value);

    public bool GetIsVoiceOverOn() => QuorDataManager?.GetIsVoiceOverOn() ?? true;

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
    private void Follow(BaseDataManager hub)
    {
        hub.OpenStorePage += OpenStorePage;
        hub.OnSettingsPageClosed += CloseSettingsPage;
        hub.OnStorePageClosed += CloseStorePage;
        hub.OnPopUpPageClosed += ClosePopUpPage;
        hub.OnHint += OnHint;
        hub.ShowLevelWalkthrough += ShowLevelWalkthrough;
        hub.OnWalkthrough += OnWalkthrough;
        hub.ShowLevelSkip += ShowLevelSkip;
        hub.OnPuzzleSkipYes += OnPuzzleSkipYes;
        hub.OnPuzzlePaidHintYes += OnPuzzlePaidHintYes;
        hub.ShowPuzzleVideo += ShowPuzzleVideo;
        hub.OnPuzzleVideoPayYes += OnPuzzleVideoPayYes;
        hub.OnPuzzleEasyYes += OnPuzzleEasyYes;
        hub.OnPuzzleMediumYes += OnPuzzleMediumYes;
        hub.OnSolvingSkipYes += OnSolvingSkipYes;
        hub.OnMiniGamePaidHintYes += OnMiniGamePaidHintYes;
        hub.OnMiniGameSkipYes += OnMiniGameSkipYes;
        hub.OnMiniGameBuyYes += OnMiniGameBuyYes;
        hub.OnHiddenGameSkipYes += OnHiddenGameSkipYes;
        hub.OnHiddenGameHintYes += OnHiddenGameHintYes;
        hub.OnToggleNeedHint += SetNeedHintConfirmation;
        hub.OnPuzzleOutOfMovesWatchAds += ShowPuzzleOutOfMovesWatchAds;
        hub.OnMiniGameOutOfMovesWatchAds += ShowMiniGameOutOfMovesWatchAds;
        hub.OnNeedSkipAdWatched += OnNeedSkipAdWatched;
    }

    private void Leave(BaseDataManager hub)
    {
        hub.OpenStorePage -= OpenStorePage;
        hub.OnSettingsPageClosed -= CloseSettingsPage;
        hub.OnStorePageClosed -= CloseStorePage;
        hub.OnPopUpPageClosed -= ClosePopUpPage;
        hub.OnHint -= OnHint;
        hub.ShowLevelWalkthrough -= ShowLevelWalkthrough;
        hub.OnWalkthrough -= OnWalkthrough;
        hub.ShowLevelSkip -= ShowLevelSkip;
        hub.OnPuzzleSkipYes -= OnPuzzleSkipYes;
        hub.OnPuzzlePaidHintYes -= OnPuzzlePaidHintYes;
        hub.ShowPuzzleVideo -= ShowPuzzleVideo;
        hub.OnPuzzleVideoPayYes -= OnPuzzleVideoPayYes;
        hub.OnPuzzleEasyYes -= OnPuzzleEasyYes;
        hub.OnPuzzleMediumYes -= OnPuzzleMediumYes;
        hub.OnSolvingSkipYes -= OnSolvingSkipYes;
        hub.OnMiniGamePaidHintYes -= OnMiniGamePaidHintYes;
        hub.OnMiniGameSkipYes -= OnMiniGameSkipYes;
        hub.OnMiniGameBuyYes -= OnMiniGameBuyYes;
        hub.OnHiddenGameSkipYes -= OnHiddenGameSkipYes;
        hub.OnHiddenGameHintYes -= OnHiddenGameHintYes;
        hub.OnToggleNeedHint -= SetNeedHintConfirmation;
        hub.OnPuzzleOutOfMovesWatchAds -= ShowPuzzleOutOfMovesWatchAds;
        hub.OnMiniGameOutOfMovesWatchAds -= ShowMiniGameOutOfMovesWatchAds;
        hub.OnNeedSkipAdWatched -= OnNeedSkipAdWatched;
    }
}
