using Zeph;

namespace Korb_Mirel;

/// <summary>What watching a card to its end brings. Gold, silver coins and the better key are shown first: until they are collected, they are owed.</summary>
public sealed partial class DataManager
{
    private const string Card = "card";
    public const int CardsForFilm = 4;

    /// <summary>How many times as much such a card pays. What was bought for good comes before what lasts a day.</summary>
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

    /// <param name="purpose">What the card was watched for.</param>
    /// <returns>Without the multiplier.</returns>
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

    /// <summary>Pays what is owed, once, whoever asks.</summary>
    public void CollectCard()
    {
        int amount = CardValue(gameData.OwedCard) * CardMultiplier;
        if (amount == 0)
            return;
        switch (gameData.OwedCard)
        {
            case CardPurpose.Gold: Change(ref gameData.GoldCoinCount, amount, Card); break;
            case CardPurpose.SilverCoins: Change(ref gameData.SilverCoinCount, amount, Card); break;
            case CardPurpose.DoubleKey: Change(ref gameData.KeyCount, amount, Card); break;
        }

        gameData.OwedCard = CardPurpose.None;
        SaveGameData();
    }

    public void OnGoldCoinAdWatched() => Owe(CardPurpose.Gold, () => OnFreeGoldCoinWatchedAd?.Invoke());

    public void OnSilverCoinAdWatched() => Owe(CardPurpose.SilverCoins, () => OnFreeSilverCoinWatchedAd?.Invoke());

    public void OnKeyDoubleAdWatched() => Owe(CardPurpose.DoubleKey, () => OnFreeKeyDoubleWatchedAd?.Invoke());

    public void OnHintAdWatched()
    {
        GiveHints(CardValue(CardPurpose.Hint), Card);
        SaveGameData();
    }

    public void OnSkipAdWatched()
    {
        Change(ref gameData.SkipCount, CardValue(CardPurpose.Skip), Card);
        SaveGameData();
        InvokeOnSkipCollect();
    }

    /// <summary>A film costs four cards.</summary>
    public void OnVideoAdWatched()
    {
        if (--gameData.VideoCountAdsWatchCount > 0)
        {
            SaveAndShow();
            return;
        }

        gameData.VideoCountAdsWatchCount = CardsForFilm;
        GiveFilms(CardValue(CardPurpose.Film), Card);
        SaveGameData();
    }

    public void OnKeyAdWatched()
    {
        Change(ref gameData.KeyCount, CardValue(CardPurpose.Key), Card);
        SaveGameData();
        InvokeOnKeyCollect(1);
    }

    public void GiveSpinWheelReward()
    {
        gameData.FreeSpinBought = true;
        SaveGameData();
        Afterwards(() => WatchAdSpin?.Invoke());
    }

    /// <summary>It pays for skipping something.</summary>
    /// <param name="index">A puzzle, a mini-game, a close-up or a search.</param>
    public void OnWatchAdNeedSkipCount(int index)
    {
        Change(ref gameData.GoldCoinCount, UtilityData.GoldCoinAdValue, Card);
        SaveAndShow();
        UtilityData.WatchAdTimesCount--;
        Afterwards(() => OnNeedSkipAdWatched?.Invoke(index));
    }

    private static int Doubled(int isDoubled) => isDoubled == 1 ? 2 : 1;

    private void Owe(int purpose, Action show)
    {
        CollectCard(); // The last one, if it still lies there.
        gameData.OwedCard = purpose;
        SaveGameData();
        Afterwards(show);
    }
}
