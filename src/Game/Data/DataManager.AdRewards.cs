// What rewarded ads pay; the game calls such an ad a card. Most rewards are paid at once. Gold, silver coins and the key of DoubleKey are shown first,
// and paid when the player collects them.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string AdReason = "card";
    public const int AdsPerVideo = 4; // How many ads the player watches for one film: a video that shows how something is solved.

    /// <summary>By what <see cref="CollectAdReward"/> multiplies a reward. Multipliers that were bought for good come before those for a day.</summary>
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

    /// <summary>How much an ad pays, without <see cref="AdRewardMultiplier"/>; 0 if it pays something else.</summary>
    /// <param name="purpose">What the ad was watched for: a value of <see cref="AdPurpose"/>.</param>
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

    /// <summary>Pays the reward of the last rewarded ad, if the player hasn't collected it yet.</summary>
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

    // These three don't pay yet: a page shows the reward, and CollectAdReward pays it.
    public void OnGoldCoinAdWatched() => NoteReward(AdPurpose.Gold, () => OnFreeGoldCoinWatchedAd?.Invoke());

    public void OnSilverCoinAdWatched() => NoteReward(AdPurpose.SilverCoins, () => OnFreeSilverCoinWatchedAd?.Invoke());

    public void OnKeyDoubleAdWatched() => NoteReward(AdPurpose.DoubleKey, () => OnFreeKeyDoubleWatchedAd?.Invoke());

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

    /// <summary>Counts an ad that was watched for a film. After <see cref="AdsPerVideo"/> of them, the player gets the film.</summary>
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

    /// <summary>Gives a free spin, for which the player has watched an ad.</summary>
    public void GiveSpinWheelReward()
    {
        gameData.FreeSpinBought = true;
        SaveGameData();
        AfterSave(() => WatchAdSpin?.Invoke());
    }

    /// <summary>Pays gold for an ad that was watched to skip something, and tells the level, which then buys the skip.</summary>
    /// <param name="index">What is skipped: 0: puzzle; 1: mini-game; 2: lock; 3: search.</param>
    public void OnWatchAdNeedSkipCount(int index)
    {
        Change(ref gameData.GoldCoinCount, UtilityData.GoldCoinAdValue, AdReason);
        SaveAndShow();
        UtilityData.WatchAdTimesCount--;
        AfterSave(() => OnNeedSkipAdWatched?.Invoke(index));
    }

    private static int Doubled(int isDoubled) => isDoubled == 1 ? 2 : 1;

    private void NoteReward(int purpose, Action show)
    {
        CollectAdReward(); // Only one reward can wait to be collected.
        gameData.OwedCard = purpose;
        SaveGameData();
        AfterSave(show);
    }
}
