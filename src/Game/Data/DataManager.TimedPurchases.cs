using Zeph;

namespace Korb_Mirel;

/// <summary>
/// What is bought for a time begins by the server's clock, as do free spins. Each tells whether it has begun: if not, nothing has changed,
/// and whoever sold it asks again.
/// </summary>
public sealed partial class DataManager
{
    public Task<bool> PurchaseNoAds() => BeginNoAds(gameData.quorTimeSpanNoAds);

    public async Task<bool> PurchaseNoAdsCoins(int days)
    {
        if (!await BeginNoAds(gameData.TimeSpanAdsFreeCoins))
            return false;
        gameData.NumOfDaysCheckCoinsAdsFree = Math.Max(gameData.NumOfDaysCheckCoinsAdsFree, days);
        SaveGameData();
        return true;
    }

    public Task<bool> OnBuySilverCoinRewarAd2xSubscription() => BeginMultiplier(() => gameData.SubcriptionType2x = true);

    public Task<bool> OnBuySilverCoinRewarAd3xSubscription() => BeginMultiplier(() => gameData.SubcriptionType3x = true);

    public Task<bool> OnBuySilverCoinRewarAd4xSubscription() => BeginMultiplier(() => gameData.SubcriptionType4x = true);

    public Task<bool> FreeSpinWheelFirstUpgrade() => UpgradeSpinWheel(1);

    public Task<bool> FreeSpinWheelSecondUpgrade() => UpgradeSpinWheel(2);

    public Task<bool> FreeSpinWheelThirdUpgrade() => UpgradeSpinWheel(3);

    public Task<bool> DailyGiftSubscription_1() => BeginDailyGift(gameData.quorSubcription_1);

    /// <summary>The better one is free of adverts, too.</summary>
    public async Task<bool> DailyGiftSubscription_2() => await BeginDailyGift(gameData.quorSubcription_2) && await PurchaseNoAds();

    /// <summary>The last free spin is used up: new ones come after a day.</summary>
    public Task<bool> OnSpinCountOver() => At(now => gameData.FreeSpinTimeSpan.Moment = now);

    /// <param name="callback">Hears whether there are new spins.</param>
    public async void OnFreeSpinTimerOver(Action<bool> callback)
    {
        bool isOver = false;
        await At(now =>
        {
            isOver = gameData.FreeSpinTimeSpan.Moment is { } since && since.AddSeconds(UtilityData.TwentyFourHour) <= now;
            if (isOver)
                (gameData.FreeSpinCount, gameData.FreeSpinTimeSpan.Moment) = (UtilityData.FREE_SPIN_COUNT, null);
        });
        if (isOver)
            InvokeUIUpdate();
        callback(isOver);
    }

    private async Task<bool> BeginNoAds(QuorTimeSpanNoAds span)
    {
        bool hasBegun = await At(now =>
        {
            (span.Moment, span.alreadyPurchasedCheck, span.initialCheck, span.completed) = (now, true, true, false);
            gameData.noAds = true;
        });
        if (hasBegun)
            InvokeUIUpdate();
        return hasBegun;
    }

    private async Task<bool> BeginMultiplier(Action choose)
    {
        bool hasBegun = await At(now =>
        {
            choose();
            gameData.SubcriptionRewardedAdsTimeSpan.Moment = now;
        });
        if (hasBegun)
            InvokeUIUpdate();
        return hasBegun;
    }

    private async Task<bool> UpgradeSpinWheel(int index)
    {
        if (!await At(now => (gameData.SubcriptionSpinWheelTimeSpan.Moment, gameData.FreeSpinIndex) = (now, index)))
        {
            FailedCheckFreeSpinWheel();
            return false;
        }

        OnFreeSpinUpgraded?.Invoke();
        InvokeUIUpdate();
        return true;
    }

    private async Task<bool> BeginDailyGift(QuorTimeSpanSubcription subscription)
    {
        bool hasBegun = await At(now => (subscription.Moment, subscription.purchased) = (now, true));
        if (hasBegun)
            SubcriptionPurchased?.Invoke();
        return hasBegun;
    }

    /// <summary>Changes the records by the server's time, in one save. Without a time, nothing happens.</summary>
    private async Task<bool> At(Action<DateTime> change)
    {
        var answer = new TaskCompletionSource<DateTime>();
        GetServerDateTime(TimeQuestion, answer.SetResult);
        DateTime now = await answer.Task;
        return now != DateTime.MinValue && Together(() => change(now));
    }
}
