// What rewarded ads pay; the game calls such an ad a card. Most rewards are paid at once. Gold, silver coins and the key of DoubleKey are shown first,
// and paid when the player collects them.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string CardReason = "card";
    public const int CardsForFilm = 4; // How many ads the player watches for one film: a video that shows how something is solved.

    /// <summary>By what <see cref="CollectCard"/> multiplies a reward. Multipliers that were bought for good come before those for a day.</summary>
    public int CardMultiplier => gameData switch
    {
        { SilverCoinRewardx4: true } => 4,
        { SilverCoinRewardx3: true } => 3,
        { SilverCoinRewardx2: true } => 2,
        { SubcriptionType4x: true } => 4,
        { SubcriptionType3x: true } => 3,
        { SubcriptionType2x: true } => 2,
        _ => 1,
    };

    /// <summary>How much an ad pays, without <see cref="CardMultiplier"/>; 0 if it pays something else.</summary>
    /// <param name="purpose">What the ad was watched for: a value of <see cref="CardPurpose"/>.</param>
    public int CardValue(int purpose) => purpose switch
    {
        CardPurpose.Hint => Doubled(gameData.WatchHintAds),
        CardPurpose.Skip => Doubled(gameData.WatchSkipAds),
        CardPurpose.Film => Doubled(gameData.WatchVideoAds),
        CardPurpose.Key => 1,
        CardPurpose.Gold => UtilityData.GoldCoinAdValue * Doubled(gameData.WatchGoldCoinAds),
        CardPurpose.SilverCoins => UtilityData.SilverCoinRewardAdValue,
        CardPurpose.DoubleKey => UtilityData.KeyRewardAdValue,
        _ => 0,
    };

    /// <summary>Pays the reward of the last rewarded ad, if the player hasn't collected it yet.</summary>
    public void CollectCard()
    {
        int amount = CardValue(gameData.OwedCard) * CardMultiplier;
        if (amount == 0)
            return;
        switch (gameData.OwedCard)
        {
            case CardPurpose.Gold: Change(ref gameData.GoldCoinCount, amount, CardReason); break;
            case CardPurpose.SilverCoins: Change(ref gameData.SilverCoinCount, amount, CardReason); break;
            case CardPurpose.DoubleKey: Change(ref gameData.KeyCount, amount, CardReason); break;
        }

        gameData.OwedCard = CardPurpose.None;
        SaveGameData();
    }

    // These three don't pay yet: a page shows the reward, and CollectCard pays it.
    public void OnGoldCoinAdWatched() => NoteReward(CardPurpose.Gold, () => OnFreeGoldCoinWatchedAd?.Invoke());

    public void OnSilverCoinAdWatched() => NoteReward(CardPurpose.SilverCoins, () => OnFreeSilverCoinWatchedAd?.Invoke());

    public void OnKeyDoubleAdWatched() => NoteReward(CardPurpose.DoubleKey, () => OnFreeKeyDoubleWatchedAd?.Invoke());

    public void OnHintAdWatched()
    {
        GiveHints(CardValue(CardPurpose.Hint), CardReason);
        SaveGameData();
    }

    public void OnSkipAdWatched()
    {
        Change(ref gameData.SkipCount, CardValue(CardPurpose.Skip), CardReason);
        SaveGameData();
        InvokeOnSkipCollect();
    }

    /// <summary>Counts an ad that was watched for a film. After <see cref="CardsForFilm"/> of them, the player gets the film.</summary>
    public void OnVideoAdWatched()
    {
        if (--gameData.VideoCountAdsWatchCount > 0)
        {
            SaveAndShow();
            return;
        }

        gameData.VideoCountAdsWatchCount = CardsForFilm;
        GiveFilms(CardValue(CardPurpose.Film), CardReason);
        SaveGameData();
    }

    public void OnKeyAdWatched()
    {
        Change(ref gameData.KeyCount, CardValue(CardPurpose.Key), CardReason);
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
        Change(ref gameData.GoldCoinCount, UtilityData.GoldCoinAdValue, CardReason);
        SaveAndShow();
        UtilityData.WatchAdTimesCount--;
        AfterSave(() => OnNeedSkipAdWatched?.Invoke(index));
    }

    private static int Doubled(int isDoubled) => isDoubled == 1 ? 2 : 1;

    private void NoteReward(int purpose, Action show)
    {
        CollectCard(); // Only one reward can wait to be collected.
        gameData.OwedCard = purpose;
        SaveGameData();
        AfterSave(show);
    }
}
