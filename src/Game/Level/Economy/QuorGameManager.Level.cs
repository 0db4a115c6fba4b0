using Korb_Mirel;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

/// <summary>Helps for the whole level, its end, and what it pays.</summary>
public sealed partial class QuorGameManager
{
    private const int ChallengeReward = 5;

    private bool _isSkipAsked;
    private int _filmPrice; // Paid for the film that was asked for last.

    public event Action? OnLevelReset;
    public event Action? OnHome;

    public void OnClickLevelSkip()
    {
        if (SaveManager.HasEnded)
            return;
        ShowPopUp(PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP);
        _isSkipAsked = true;
    }

    /// <summary>The player said yes. A level is always paid for in skips.</summary>
    public void ShowLevelSkip()
    {
        if (!_isSkipAsked || SaveManager.HasEnded)
            return;
        _isSkipAsked = false;
        int price = ShowLevelSkipCoinValue();
        if (QuorDataManager.GetSkipCount() < price)
        {
            TellShortage(StorePageID.Skip);
            return;
        }

        OnLevelSkip?.Invoke(); // Before it is paid, as with all helps.
        if (price > 0)
            QuorDataManager.DeductSkipCount(DeductSkipCountID.SHOW_SKIP);
    }

    public void OnClickLevelWalkthroughButton()
    {
        if (IsFree || IsWalkthroughPaid)
        {
            ShowPopUp(PopUpPageID.LEVEL_VIDEO_PAID, PopPageID.CONFIRMATION_PANEL_WALKTHROUGH);
        }
        else if ((UseOnlyCoins ? QuorDataManager.GetGoldCoinCount() : QuorDataManager.GetVideoCount()) <= 0)
        {
            TellShortage(UseOnlyCoins ? StorePageID.Coin : StorePageID.Video);
        }
        else
        {
            ShowPopUp(PopUpPageID.LEVEL_VIDEO_PAY, PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY);
        }
    }

    /// <summary>The player wants to pay for the film.</summary>
    public void OnWalkthrough()
    {
        if (IsWalkthroughPaid)
            return;
        (int price, int balance) = UseOnlyCoins
            ? (QuorDataManager.GetPrice(DeductGoldCoinCountID.LEVEL_VIDEO), QuorDataManager.GetGoldCoinCount())
            : (Price.LEVEL_VIDEO_COUNT, QuorDataManager.GetVideoCount());
        if (balance < price)
        {
            TellShortage(UseOnlyCoins ? StorePageID.Coin : StorePageID.Video);
            return;
        }

        Data.LevelWalkthrough[Data.CurrentLevel - 1] = 1;
        QuorDataManager.SaveGameData();
        _ = UseOnlyCoins ? QuorDataManager.DeductGoldCoinCount(DeductGoldCoinCountID.LEVEL_VIDEO) : QuorDataManager.DeductVideoCount(DeductVideoCountID.SHOW_VIDEO);
        _filmPrice = price;
        OnLevelWalkthrough?.Invoke();
    }

    /// <summary>It was paid for before. The container knows where the level's film is.</summary>
    public void ShowLevelWalkthrough()
    {
        _filmPrice = 0;
        OnLevelWalkthrough?.Invoke();
    }

    /// <summary>Nobody pays for a film that this computer can't show.</summary>
    internal void TakeFilmBack()
    {
        if (_filmPrice == 0)
            return;
        int price = _filmPrice;
        _filmPrice = 0;
        Data.LevelWalkthrough[Data.CurrentLevel - 1] = 0;
        if (UseOnlyCoins)
            QuorDataManager.RemoveGoldCoinCount(-price, 1, $"{DeductGoldCoinCountID.LEVEL_VIDEO}");
        else
            QuorDataManager.RemoveVideoCount(-price, 1, $"{DeductVideoCountID.SHOW_VIDEO}");
    }

    public void SetCurrentLevel(int levelID) => QuorDataManager.SetCurrentLevel(levelID);

    /// <param name="endID">0 completed, 1 skipped.</param>
    /// <param name="seconds">How long the player took.</param>
    public void LoadCongratulationsPage(int endID, int seconds)
    {
        QuorDataManager.SetCurrentLevel(Data.CurrentLevel + 1);
        if (BaseGameManager != null)
            BaseGameManager.LoadCongratulationsPage(endID, seconds);
        else
            Scenes.Load(BaseQuorCommonClass.QuorMainMenuSceneName);
    }

    public void ResetCurrentLevel() => OnLevelReset?.Invoke();

    public void GoHome() => OnHome?.Invoke();

    public bool OnLevelRewarded() => BaseGameManager?.OnLevelRewarded() ?? false;

    public void OnHintUsed()
    {
        if (!UseOnlyCoins)
            BaseGameManager?.OnHintUsed();
    }

    public void OnCoinUsed(int amount)
    {
        if (UseOnlyCoins)
            BaseGameManager?.OnCoinUsed(amount);
    }

    public void OnGoldCoinCollectEffectMove(int goldCoinAmount)
    {
        if (BaseGameManager != null)
            BaseGameManager.OnGoldCoinCollectEffectMove(goldCoinAmount);
        else
            QuorDataManager.AddGoldCoinCount(goldCoinAmount, 1);
    }

    /// <summary>A puzzle was solved against the clock.</summary>
    public void OnPuzzleChallengeCompleted()
    {
        if (BaseGameManager != null)
            BaseGameManager.OnGoldCoinCollectEffect(ChallengeReward, true);
        else
            QuorDataManager.AddGoldCoinCount(ChallengeReward, 1);
    }

    public void OnAddSilverCoinCount(int silverCoinAmount, bool showEffect)
    {
        if (BaseGameManager != null)
            BaseGameManager.OnSilverCoinCollectEffect(silverCoinAmount, showEffect);
        else
            QuorDataManager.AddSilverCoinCount(silverCoinAmount, 1);
    }

    public void OnAddSilverKeyCount(int silverKeyAmount, bool showEffect)
    {
        if (BaseGameManager != null)
            BaseGameManager.OnSilverKeyCollectEffect(silverKeyAmount, showEffect);
        else
            QuorDataManager.AddSilverKeyCount(silverKeyAmount, 1);
    }

    private bool IsWalkthroughPaid => Data.LevelWalkthrough.ElementAtOrDefault(Data.CurrentLevel - 1) > 0;
}
