using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// What is bought for a time begins by the server's clock, as do free spins. Each tells whether it has begun already; if not, an order stays
/// open, and it begins with the clock's next answer, today or at another start.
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

    /// <summary>Books something that begins with the clock's next answer, and asks for one.</summary>
    /// <returns>Whether it has begun already.</returns>
    private async Task<bool> BeginByClock(OrderPart part, int value = 0)
    {
        var order = new Order { Id = Document.NewId(), Open = part, Value = value };
        Together(() => gameData.Orders.Add(order));
        InvokeUIUpdate();
        await AskClock();
        return !gameData.Orders.Contains(order);
    }

    /// <summary>Every answer of the clock comes here first, before anything is ended by it.</summary>
    private void BeginWhatWaits(DateTime now)
    {
        Order[] waiting = [.. gameData.Orders.Where(order => order.Open != OrderPart.Goods)];
        if (waiting.Length == 0)
            return;
        Together(() =>
        {
            foreach (Order order in waiting)
            {
                gameData.Orders.Remove(order);
                Begin(order, now);
            }

            if (waiting.Count(static order => order.Open == OrderPart.NoAds) is > 1 and var times) // They follow each other.
                Begin(new Order { Open = OrderPart.NoAdsOfPack, Value = times * UtilityData.NOADSDAYS }, now);
        });
        InvokeUIUpdate();
    }

    private void Begin(Order order, DateTime now)
    {
        switch (order.Open)
        {
            case OrderPart.NoAds:
                BeginNoAds(gameData.quorTimeSpanNoAds, now);
                break;
            case OrderPart.NoAdsOfPack:
                BeginNoAds(gameData.TimeSpanAdsFreeCoins, now);
                gameData.NumOfDaysCheckCoinsAdsFree = Math.Max(gameData.NumOfDaysCheckCoinsAdsFree, order.Value);
                break;
            case OrderPart.Multiplier:
                gameData.SubcriptionRewardedAdsTimeSpan.Moment = now;
                break;
            case OrderPart.SpinWheelUpgrade:
                (gameData.SubcriptionSpinWheelTimeSpan.Moment, gameData.FreeSpinIndex) = (now, order.Value);
                Afterwards(() => OnFreeSpinUpgraded?.Invoke());
                break;
            case OrderPart.DailyGiftSubscription:
                QuorTimeSpanSubcription subscription = order.Value == 1 ? gameData.quorSubcription_1 : gameData.quorSubcription_2;
                (subscription.Moment, subscription.purchased) = (now, true);
                Afterwards(() => SubcriptionPurchased?.Invoke());
                break;
        }
    }

    private void BeginNoAds(QuorTimeSpanNoAds span, DateTime now)
    {
        (span.Moment, span.alreadyPurchasedCheck, span.initialCheck, span.completed) = (now, true, true, false);
        gameData.noAds = true;
    }
}
