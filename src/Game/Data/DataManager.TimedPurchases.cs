// Purchases that last for some time. They begin when the server next tells its time. Until then, an order in gameData.Orders keeps them, even if the game ends.
// Methods that return a Task<bool> tell whether the purchase has begun already; false means that it begins later.
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>
    /// Gives the player the week without ads that they have paid for. It begins as soon as the server tells its time. What is left of an earlier week is lost,
    /// but several weeks that wait for the server's time are added.
    /// </summary>
    /// <returns>Whether it has begun already.</returns>
    public Task<bool> PurchaseNoAds() => BeginWithServerTime(OrderPart.NoAds);

    /// <summary>
    /// Gives the player the days without ads that come with a pack. If days of an earlier pack are left, they aren't added: the days begin anew, as many as the
    /// larger one of the two packs has.
    /// </summary>
    /// <returns>Whether they have begun already. If not, they begin as soon as the server tells its time.</returns>
    public Task<bool> PurchaseNoAdsCoins(int days) => BeginWithServerTime(OrderPart.NoAdsOfPack, days);

    // Multiply the rewards for watching ads at once. The day after which that ends begins when the server next tells its time.
    public Task<bool> OnBuySilverCoinRewarAd2xSubscription() => Multiply(ref gameData.SubcriptionType2x);

    public Task<bool> OnBuySilverCoinRewarAd3xSubscription() => Multiply(ref gameData.SubcriptionType3x);

    public Task<bool> OnBuySilverCoinRewarAd4xSubscription() => Multiply(ref gameData.SubcriptionType4x);

    public Task<bool> FreeSpinWheelFirstUpgrade() => UpgradeSpinWheel(1);

    public Task<bool> FreeSpinWheelSecondUpgrade() => UpgradeSpinWheel(2);

    public Task<bool> FreeSpinWheelThirdUpgrade() => UpgradeSpinWheel(3);

    public Task<bool> DailyGiftSubscription_1() => BeginWithServerTime(OrderPart.DailyGiftSubscription, 1);

    /// <summary>Gives the player the larger one of two subscriptions, which they have paid for: for a week, they get gold each day, and see no ads.</summary>
    /// <returns>Whether it has begun already. If not, it begins as soon as the server tells its time.</returns>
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

    /// <summary>Saves the time at which the player has used their last free spin of the wheel of fortune. New spins come a day after that.</summary>
    /// <returns>False if the server doesn't tell the time. Then nothing is saved.</returns>
    public async Task<bool> OnSpinCountOver() => await AskServerTime() is { } now && SaveTogether(() => gameData.FreeSpinTimeSpan.StartTime = now);

    /// <summary>
    /// Gives the player new free spins of the wheel of fortune if they have used up the old ones at least a day ago. Call it only when they have none left.
    /// </summary>
    /// <returns>How long the player must still wait. Zero: there are new spins; null: the server doesn't tell the time.</returns>
    public async Task<TimeSpan?> RefillFreeSpins()
    {
        if (await AskServerTime() is not { } now)
            return null;
        if (!IsOver(gameData.FreeSpinTimeSpan, now, _day))
            return gameData.FreeSpinTimeSpan.StartTime + _day - now;
        SaveTogether(() =>
        {
            AddSpinsOfDay();
            gameData.FreeSpinTimeSpan.StartTime = null;
        });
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

    /// <summary>Saves a purchase as an order that begins when the server next tells its time, and asks the server for it.</summary>
    /// <param name="value">For a pack: its days without ads; for a subscription or an upgrade of the wheel: which one, from 1. Others don't use it.</param>
    /// <returns>Whether the purchase has begun already. False if the server didn't answer.</returns>
    private async Task<bool> BeginWithServerTime(OrderPart part, int value = 0)
    {
        var order = new Order { Id = Document.NewId(), Open = part, Value = value };
        SaveTogether(() => gameData.Orders.Add(order));
        InvokeUIUpdate();
        await AskServerTime();
        return !gameData.Orders.Contains(order);
    }

    /// <summary>
    /// Begins the periods of all purchases that have waited for the server's time, such as days without ads. Called with each answer, before any check whether
    /// a period is over.
    /// </summary>
    /// <param name="now">The server's local time.</param>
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
