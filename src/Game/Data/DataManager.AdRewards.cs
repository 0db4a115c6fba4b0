// Rewards for watching ads ("cards" in texts for players). Most are given at once. Gold, silver coins and the key of AdPurpose.DoubleKey
// are shown first, and given when the player collects them, at the latest at the next start of the game.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string AdReason = "card"; // Written to the log of the purse.
    public const int AdsPerVideo = 4; // How many ads the player watches to get one walkthrough, a page that shows how a level or puzzle is solved.

    /// <summary>
    /// The factor for rewards that <see cref="CollectAdReward"/> gives: from 1 to 4. The player can buy a factor for good or for a day. If they have both, the
    /// one for good counts.
    /// </summary>
    public int AdRewardMultiplier => gameData switch
    {
        { SilverCoinRewardx4: true } => 4,
        { SilverCoinRewardx3: true } => 3,
        { SilverCoinRewardx2: true } => 2,
        { SubcriptionType4x: true } => 4,
        { SubcriptionType3x: true } => 3,
        { SubcriptionType2x: true } => 2,
        _ => 1,
    };

    /// <summary>
    /// How many coins, keys or helps the player gets for an ad; for a walkthrough, they must watch <see cref="AdsPerVideo"/> ads. 0 if the ad brings something
    /// else, such as a free spin. <see cref="AdRewardMultiplier"/> isn't contained: it only applies to gold, silver coins and
    /// <see cref="AdPurpose.DoubleKey"/>.
    /// </summary>
    /// <param name="purpose">What the ad is watched for: a constant of <see cref="AdPurpose"/>.</param>
    public int AdRewardFor(int purpose) => purpose switch
    {
        AdPurpose.Hint => Doubled(gameData.WatchHintAds),
        AdPurpose.Skip => Doubled(gameData.WatchSkipAds),
        AdPurpose.Video => Doubled(gameData.WatchVideoAds),
        AdPurpose.Key => 1,
        AdPurpose.Gold => UtilityData.GoldCoinAdValue * Doubled(gameData.WatchGoldCoinAds),
        AdPurpose.SilverCoins => UtilityData.SilverCoinRewardAdValue,
        AdPurpose.DoubleKey => UtilityData.KeyRewardAdValue,
        _ => 0,
    };

    /// <summary>
    /// Adds the reward for the last watched ad to the purse, if it is one that the player has to collect (gold, silver coins or a second key for a level) and
    /// hasn't collected yet. Doesn't update the counters on the screen.
    /// </summary>
    public void CollectAdReward()
    {
        int amount = AdRewardFor(gameData.OwedCard) * AdRewardMultiplier;
        if (amount == 0)
            return;
        switch (gameData.OwedCard)
        {
            case AdPurpose.Gold: Change(ref gameData.GoldCoinCount, amount, AdReason); break;
            case AdPurpose.SilverCoins: Change(ref gameData.SilverCoinCount, amount, AdReason); break;
            case AdPurpose.DoubleKey: Change(ref gameData.KeyCount, amount, AdReason); break;
        }

        gameData.OwedCard = AdPurpose.None;
        SaveGameData();
    }

    // Save what the player may collect, and let a page show it. CollectAdReward then adds it to the purse.
    public void OnGoldCoinAdWatched() => SaveRewardToCollect(AdPurpose.Gold, () => OnFreeGoldCoinWatchedAd?.Invoke());

    public void OnSilverCoinAdWatched() => SaveRewardToCollect(AdPurpose.SilverCoins, () => OnFreeSilverCoinWatchedAd?.Invoke());

    public void OnKeyDoubleAdWatched() => SaveRewardToCollect(AdPurpose.DoubleKey, () => OnFreeKeyDoubleWatchedAd?.Invoke());

    public void OnHintAdWatched()
    {
        GiveHints(AdRewardFor(AdPurpose.Hint), AdReason);
        SaveGameData();
    }

    public void OnSkipAdWatched()
    {
        Change(ref gameData.SkipCount, AdRewardFor(AdPurpose.Skip), AdReason);
        SaveGameData();
        InvokeOnSkipCollect();
    }

    /// <summary>
    /// Counts an ad that the player has watched to get a walkthrough, a page that shows how a level or puzzle is solved. After <see cref="AdsPerVideo"/> ads,
    /// gives them one walkthrough (two if they have bought doubled rewards), which they can use in any level.
    /// </summary>
    public void OnVideoAdWatched()
    {
        if (--gameData.VideoCountAdsWatchCount > 0)
        {
            SaveAndShow();
            return;
        }

        gameData.VideoCountAdsWatchCount = AdsPerVideo;
        GiveVideos(AdRewardFor(AdPurpose.Video), AdReason);
        SaveGameData();
    }

    public void OnKeyAdWatched()
    {
        Change(ref gameData.KeyCount, AdRewardFor(AdPurpose.Key), AdReason);
        SaveGameData();
        InvokeOnKeyCollect(1);
    }

    /// <summary>Gives the player a free spin of the wheel of fortune for watching an ad, unless they still have one from an earlier ad.</summary>
    public void GiveSpinWheelReward()
    {
        gameData.FreeSpinBought = true;
        SaveGameData();
        AfterSave(() => WatchAdSpin?.Invoke());
    }

    /// <summary>Adds gold for an ad that was watched to skip a part of a level, and tells the level, which then charges for the skip.</summary>
    /// <param name="index">What is skipped: 0: a puzzle; 1: a mini-game; 2: a lock with a code; 3: a search for hidden objects.</param>
    public void OnWatchAdNeedSkipCount(int index)
    {
        Change(ref gameData.GoldCoinCount, UtilityData.GoldCoinAdValue, AdReason);
        SaveAndShow();
        UtilityData.WatchAdTimesCount--;
        AfterSave(() => OnNeedSkipAdWatched?.Invoke(index));
    }

    private static int Doubled(int isDoubled) => isDoubled == 1 ? 2 : 1;

    private void SaveRewardToCollect(int purpose, Action show)
    {
        CollectAdReward(); // Otherwise the new reward would replace one that wasn't collected yet.
        gameData.OwedCard = purpose;
        SaveGameData();
        AfterSave(show);
    }
}
