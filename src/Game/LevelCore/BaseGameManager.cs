using Engine;

namespace Korb_Mirel;

/// <summary>
/// What a level can ask of the game around it: pages, dialogs, rewards and the end of the level. A level without the template <c>LevelInterface</c> has no such
/// component.
/// </summary>
public abstract partial class BaseGameManager : Component
{
    /// <summary>Records how the level has ended, and loads the result page.</summary>
    /// <param name="id">A value of <see cref="LevelEnd"/>.</param>
    /// <param name="timer">Seconds played.</param>
    public abstract void LoadCongratulationsPage(int id, float timer);
    public abstract void OpenSettingsPage();
    public abstract void OpenStorePage();
    public abstract void ShowPopUpPage(PopPageID panelID);
    public abstract void ShowPopUpPage(PopUpPageID popUpPageID);

    /// <summary>Notes how many skips the player lacks, in <see cref="Zeph.UtilityData.WatchAdTimesCount"/>. In spite of the name, shows nothing.</summary>
    public abstract void ShowNeededSkipCount(int neededSkipCount);

    /// <param name="id">What the advert pays for: a constant of <see cref="AdPurpose"/>.</param>
    public abstract void ShowRewardedAds(int id);
    public abstract void SetStorePageID(StorePageID storePageID);
    public abstract void OnHintUsed();
    public abstract void OnCoinUsed(int addCoinUsed);

    // Each adds coins or keys that were won to what the player has, and saves that. If showEffect is set, they fly to their counter on the screen.
    public abstract void OnSilverCoinCollectEffect(int silverCoinAmount, bool showEffect);
    public abstract void OnSilverKeyCollectEffect(int silverKeyAmount, bool showEffect);

    /// <summary>Lets gold fly to its counter on the screen. Only an animation: the caller has already added the gold to what the player has.</summary>
    public abstract void ShowGoldCoins(int amount);

    /// <summary>Whether the player has completed this level before and got its reward.</summary>
    public abstract bool OnLevelRewarded();

    /// <summary>Adds the gold that is paid for a solved puzzle, and saves that. The coins fly to their counter on the screen.</summary>
    public abstract void OnGoldCoinCollectEffectMove(int goldCoinAmount);
}
