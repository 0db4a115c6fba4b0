using Zeph;

namespace Korb_Mirel;

/// <summary>
/// What is bought for a time begins by the server's clock, as do free spins. Each tells whether it has begun already; if not, it does so
/// with the clock's next answer, today or at another start.
/// </summary>
public sealed partial class DataManager
{
    public Task<bool> PurchaseNoAds() => BeginByClock(OrderPart.NoAds);

    /// <summary>A new pack begins the time anew, with the most days that any pack has brought.</summary>
    public Task<bool> PurchaseNoAdsCoins(int days) => BeginByClock(OrderPart.NoAdsOfPack, days);

    // Cards pay more from now on; the clock tells for how long.
    public Task<bool> OnBuySilverCoinRewarAd2xSubscription() => Multiply(ref gameData.SubcriptionType2x);

    public Task<bool> OnBuySilverCoinRewarAd3xSubscription() => Multiply(ref gameData.SubcriptionType3x);

    public Task<bool> OnBuySilverCoinRewarAd4xSubscription() => Multiply(ref gameData.SubcriptionType4x);

    public Task<bool> FreeSpinWheelFirstUpgrade() => UpgradeSpinWheel(1);

    public Task<bool> FreeSpinWheelSecondUpgrade() => UpgradeSpinWheel(2);

    public Task<bool> FreeSpinWheelThirdUpgrade() => UpgradeSpinWheel(3);

    public Task<bool> DailyGiftSubscription_1() => BeginByClock(OrderPart.DailyGiftSubscription, 1);

    /// <summary>The better one is free of adverts, too.</summary>
    public Task<bool> DailyGiftSubscription_2()
    {
        Task<bool> hasBegun = Task.FromResult(false);
        Together(() =>
        {
            _ = PurchaseNoAds();
            hasBegun = BeginByClock(OrderPart.DailyGiftSubscription, 2);
        });
        return hasBegun;
    }

    /// <summary>The last free spin is used up: new ones come after a day.</summary>
    public async Task<bool> OnSpinCountOver() => await AskClock() is { } now && Together(() => gameData.FreeSpinTimeSpan.Moment = now);

    /// <returns>How long it takes until there are new ones: nothing if they have just come, null if the clock is silent.</returns>
    public async Task<TimeSpan?> AskForFreeSpins()
    {
        if (await AskClock() is not { } now)
            return null;
        if (!IsOver(gameData.FreeSpinTimeSpan, now, _day))
            return gameData.FreeSpinTimeSpan.Moment + _day - now;
        Together(() => (gameData.FreeSpinCount, gameData.FreeSpinTimeSpan.Moment) = (Math.Max(gameData.FreeSpinCount, UtilityData.FREE_SPIN_COUNT), null));
        InvokeUIUpdate();
        return TimeSpan.Zero;
    }

    private Task<bool> Multiply(ref bool kind)
    {
        kind = true;
        return BeginByClock(OrderPart.Multiplier);
    }

    private async Task<bool> UpgradeSpinWheel(int index)
    {
        if (await BeginByClock(OrderPart.SpinWheelUpgrade, index))
            return true;
        FailedCheckFreeSpinWheel();
        return false;
    }
}
