using Korb_Mirel;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

// The skip of the whole level, its walkthrough (a page that shows how it is solved), its end, and the rewards that it pays.
public sealed partial class QuorGameManager
{
    private const int ChallengeReward = 5;

    private bool _isPuzzleChallengePaid, _isSkipQuestionOpen;
    private int _walkthroughPrice; // What the last walkthrough has cost; 0 if it was free.

    /// <summary>Whether only the level's ending is left, so that no skip is sold any more. Set by <see cref="MainContainerLevelManager"/>.</summary>
    internal Func<bool> IsLevelDone { get; set; } = static () => false;

    public event Action? OnLevelReset;
    public event Action? OnHome;

    public void OnClickLevelSkip()
    {
        if (SaveManager.HasEnded)
            return;
        ShowPopUp(PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP);
        _isSkipQuestionOpen = true;
    }

    /// <summary>
    /// Skips the level. Called when the player has said yes in the dialog. This is paid for in skips, never in gold, and free during a pass or when only the
    /// level's ending is left. Players who have too few are told so. New players are offered the free first hour before they pay; if they take it, the dialog
    /// opens again.
    /// </summary>
    public void ShowLevelSkip()
    {
        if (!_isSkipQuestionOpen || SaveManager.HasEnded)
            return;
        _isSkipQuestionOpen = false;
        int price = ShowLevelSkipCoinValue();
        bool hasEnough = QuorDataManager.GetSkipCount() >= price;
        if (!hasEnough || (price > 0 && OffersFreeHour))
        {
            OfferFreeHourOrStore(StorePageID.Skip, OnClickLevelSkip, isFromMenu: true, hasEnough);
            return;
        }

        OnLevelSkip?.Invoke(); // Given first: if the game is killed in between, the player has got the skip for free.
        if (price > 0)
            QuorDataManager.DeductSkipCount(DeductSkipCountID.SHOW_SKIP);
    }

    public void OnClickLevelWalkthroughButton()
    {
        if (IsFree || IsWalkthroughPaid)
            ShowPopUp(PopUpPageID.LEVEL_VIDEO_PAID, PopPageID.CONFIRMATION_PANEL_WALKTHROUGH);
        else if (WalkthroughCost.Balance <= 0 || OffersFreeHour)
            ShowWalkthroughShortage();
        else
            ShowPopUp(PopUpPageID.LEVEL_VIDEO_PAY, PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY);
    }

    /// <summary>
    /// Takes the price of the level's walkthrough, the page that shows how the level is solved, and opens it. If the player has too little, tells them so. Does
    /// nothing if it was paid for before: then <see cref="ShowLevelWalkthrough"/> opens it.
    /// </summary>
    public void OnWalkthrough()
    {
        if (IsWalkthroughPaid)
            return;
        (int price, int balance) = WalkthroughCost;
        if (balance < price)
        {
            ShowWalkthroughShortage();
            return;
        }

        Data.LevelWalkthrough[Data.CurrentLevel - 1] = 1;
        QuorDataManager.SaveGameData();
        _ = UseOnlyCoins ? QuorDataManager.DeductGoldCoinCount(DeductGoldCoinCountID.LEVEL_VIDEO)
            : QuorDataManager.DeductVideoCount(DeductVideoCountID.SHOW_VIDEO);
        _walkthroughPrice = price;
        OnLevelWalkthrough?.Invoke();
    }

    /// <summary>
    /// Opens the level's walkthrough, the page that shows how the level is solved, without asking for its price. For players who have paid for it before, or
    /// for whom it is free.
    /// </summary>
    public void ShowLevelWalkthrough()
    {
        _walkthroughPrice = 0;
        OnLevelWalkthrough?.Invoke();
    }

    /// <summary>
    /// Gives back what the player has paid for the level's walkthrough, because this computer couldn't open the page. Does nothing if it was free.
    /// </summary>
    internal void RefundWalkthrough()
    {
        if (_walkthroughPrice == 0)
            return;
        int price = _walkthroughPrice;
        _walkthroughPrice = 0;
        Data.LevelWalkthrough[Data.CurrentLevel - 1] = 0;
        if (UseOnlyCoins)
            QuorDataManager.RemoveGoldCoinCount(-price, 1, $"{DeductGoldCoinCountID.LEVEL_VIDEO}");
        else
            QuorDataManager.RemoveVideoCount(-price, 1, $"{DeductVideoCountID.SHOW_VIDEO}");
    }

    /// <summary>The price of the level's walkthrough, and how much the player has of what it is paid for with.</summary>
    private (int Price, int Balance) WalkthroughCost => UseOnlyCoins
        ? (QuorDataManager.GetPrice(DeductGoldCoinCountID.LEVEL_VIDEO), QuorDataManager.GetGoldCoinCount())
        : (Price.LEVEL_VIDEO_COUNT, QuorDataManager.GetVideoCount());

    private void ShowWalkthroughShortage()
    {
        (int price, int balance) = WalkthroughCost;
        OfferFreeHourOrStore(UseOnlyCoins ? StorePageID.Coin : StorePageID.Video, OnClickLevelWalkthroughButton, isFromMenu: true, balance >= price);
    }

    public void SetCurrentLevel(int levelID) => QuorDataManager.SetCurrentLevel(levelID);

    /// <summary>
    /// Ends the level: records how, and loads the result page. If the level is tried out without the game around it (<see cref="BaseGameManager"/>), loads the
    /// menu for that instead.
    /// </summary>
    /// <param name="endID">A value of <see cref="LevelEnd"/>.</param>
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

    /// <summary>
    /// Adds 1 to what the player has spent on helps in the level. Does nothing while helps are paid for in gold, as they usually are, so this doesn't count the
    /// used hints.
    /// </summary>
    public void OnHintUsed()
    {
        if (!UseOnlyCoins)
            BaseGameManager?.OnHintUsed();
    }

    /// <summary>Adds gold to what the player has spent on helps in the level. Does nothing unless helps are paid for in gold.</summary>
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

    /// <summary>
    /// Pays the player gold for solving a puzzle before its time was over. Shows nothing: <see cref="OnPuzzleChallengeCompleted"/> lets the coins fly to their
    /// counter when the puzzle's window has closed.
    /// </summary>
    public void PayPuzzleChallenge()
    {
        _isPuzzleChallengePaid = true;
        QuorDataManager.AddGoldCoinCount(ChallengeReward, DataManager.UpdatedByCaller);
    }

    /// <summary>Lets the gold for a puzzle that was solved against the clock fly to its counter. Pays it first, if that wasn't done yet.</summary>
    public void OnPuzzleChallengeCompleted()
    {
        if (!_isPuzzleChallengePaid)
            PayPuzzleChallenge();
        _isPuzzleChallengePaid = false;
        if (BaseGameManager != null)
            BaseGameManager.ShowGoldCoins(ChallengeReward);
        else
            DataManager.Instance.InvokeUIUpdate();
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
