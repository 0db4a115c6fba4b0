// Purchases that last for some time. They begin with the server's next answer that tells its time. Until then, an order in gameData.Orders
// keeps them, even if the game ends. The methods return whether a purchase has begun already.
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Gives a week without ads.</summary>
    public Task<bool> PurchaseNoAds() => BeginWithServerTime(OrderPart.NoAds);

    /// <summary>Begins the days without ads that come with a pack. If some are left from an earlier pack, the larger number of days counts, from now on.</summary>
    public Task<bool> PurchaseNoAdsCoins(int days) => BeginWithServerTime(OrderPart.NoAdsOfPack, days);

    // Multiply the rewards of ads at once. The day after which that ends begins with the server's answer.
    public Task<bool> OnBuySilverCoinRewarAd2xSubscription() => Multiply(ref gameData.SubcriptionType2x);

    public Task<bool> OnBuySilverCoinRewarAd3xSubscription() => Multiply(ref gameData.SubcriptionType3x);

    public Task<bool> OnBuySilverCoinRewarAd4xSubscription() => Multiply(ref gameData.SubcriptionType4x);

    public Task<bool> FreeSpinWheelFirstUpgrade() => UpgradeSpinWheel(1);

    public Task<bool> FreeSpinWheelSecondUpgrade() => UpgradeSpinWheel(2);

    public Task<bool> FreeSpinWheelThirdUpgrade() => UpgradeSpinWheel(3);

    public Task<bool> DailyGiftSubscription_1() => BeginWithServerTime(OrderPart.DailyGiftSubscription, 1);

    /// <summary>Begins the better subscription to daily gifts, which also brings a week without ads.</summary>
    public Task<bool> DailyGiftSubscription_2()
    {
        Task<bool> hasBegun = Task.FromResult(false);
        SaveTogether(() =>
        {
            _ = PurchaseNoAds();
            hasBegun = BeginWithServerTime(OrderPart.DailyGiftSubscription, 2);
        });
        return hasBegun;
    }

    /// <summary>Notes when the last free spin was used. New ones come a day later.</summary>
    /// <returns>False if the server doesn't tell the time.</returns>
    public async Task<bool> OnSpinCountOver() => await AskServerTime() is { } now && SaveTogether(() => gameData.FreeSpinTimeSpan.StartTime = now);

    /// <summary>Refills the free spins if a day has passed since the last one was used.</summary>
    /// <returns>The time that is left until then: zero if they were refilled, null if the server doesn't tell the time.</returns>
    public async Task<TimeSpan?> RefillFreeSpins()
    {
        if (await AskServerTime() is not { } now)
            return null;
        if (!IsOver(gameData.FreeSpinTimeSpan, now, _day))
            return gameData.FreeSpinTimeSpan.StartTime + _day - now;
        SaveTogether(() => (gameData.FreeSpinCount, gameData.FreeSpinTimeSpan.StartTime) = (Math.Max(gameData.FreeSpinCount, UtilityData.FREE_SPIN_COUNT), null));
        InvokeUIUpdate();
        return TimeSpan.Zero;
    }

    private Task<bool> Multiply(ref bool kind)
    {
        kind = true;
        return BeginWithServerTime(OrderPart.Multiplier);
    }

    private async Task<bool> UpgradeSpinWheel(int index)
    {
        if (await BeginWithServerTime(OrderPart.SpinWheelUpgrade, index))
            return true;
        FailedCheckFreeSpinWheel();
        return false;
    }

    /// <summary>Adds an order that begins with the server's next answer, and asks for one.</summary>
    /// <returns>Whether the purchase has begun already.</returns>
    private async Task<bool> BeginWithServerTime(OrderPart part, int value = 0)
    {
        var order = new Order { Id = Document.NewId(), Open = part, Value = value };
        SaveTogether(() => gameData.Orders.Add(order));
        InvokeUIUpdate();
        await AskServerTime();
        return !gameData.Orders.Contains(order);
    }

    /// <summary>Begins all purchases that have waited for the server's time. Called with each answer, before anything ends by it.</summary>
    private void BeginPendingOrders(DateTime now)
    {
        Order[] waiting = [.. gameData.Orders.Where(order => order.Open != OrderPart.Goods)];
        if (waiting.Length == 0)
            return;
        SaveTogether(() =>
        {
            foreach (Order order in waiting)
            {
                gameData.Orders.Remove(order);
                Begin(order, now);
            }

            if (waiting.Count(static order => order.Open == OrderPart.NoAds) is > 1 and var times) // Several purchased weeks follow each other.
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
                gameData.SubcriptionRewardedAdsTimeSpan.StartTime = now;
                break;
            case OrderPart.SpinWheelUpgrade:
                (gameData.SubcriptionSpinWheelTimeSpan.StartTime, gameData.FreeSpinIndex) = (now, order.Value);
                AfterSave(() => OnFreeSpinUpgraded?.Invoke());
                break;
            case OrderPart.DailyGiftSubscription:
                QuorTimeSpanSubcription subscription = order.Value == 1 ? gameData.quorSubcription_1 : gameData.quorSubcription_2;
                (subscription.StartTime, subscription.purchased) = (now, true);
                AfterSave(() => SubcriptionPurchased?.Invoke());
                break;
        }
    }

    private void BeginNoAds(QuorTimeSpanNoAds span, DateTime now)
    {
        (span.StartTime, span.alreadyPurchasedCheck, span.initialCheck, span.completed) = (now, true, true, false);
        gameData.noAds = true;
    }
}
