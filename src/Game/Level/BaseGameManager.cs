using Engine;

namespace Korb_Mirel;

/// <summary>What a level asks of the game around it: pages, questions, helps and its end.</summary>
public abstract partial class BaseGameManager : Component
{
    /// <param name="id">0 completed, 1 skipped.</param>
    /// <param name="timer">Seconds played.</param>
    public abstract void LoadCongratulationsPage(int id, float timer);
    public abstract void OpenSettingsPage();
    public abstract void OpenStorePage();
    public abstract void ShowPopUpPage(PopPageID panelID);
    public abstract void ShowPopUpPage(PopUpPageID popUpPageID);
    public abstract void ShowNeededSkipCount(int neededSkipCount);

    /// <param name="id">Who gets the reward.</param>
    public abstract void ShowRewardedAds(int id);
    public abstract void SetStorePageID(StorePageID storePageID);
    public abstract void OnHintUsed();
    public abstract void OnCoinUsed(int addCoinUsed);

    // Something was won in the level.
    public abstract void OnGoldCoinCollectEffect(int goldCoinAmount, bool showEffect);
    public abstract void OnSilverCoinCollectEffect(int silverCoinAmount, bool showEffect);
    public abstract void OnSilverKeyCollectEffect(int silverKeyAmount, bool showEffect);

    /// <summary>Whether the level's reward was given on an earlier visit.</summary>
    public abstract bool OnLevelRewarded();
    public abstract void OnGoldCoinCollectEffectMove(int goldCoinAmount);
}
