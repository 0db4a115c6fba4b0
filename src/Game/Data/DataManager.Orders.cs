using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// What was bought. An order stands in the player's record from the moment of paying, and is struck off in the same save that gives the goods:
/// whenever the game ends, it is given once.
/// </summary>
public sealed partial class DataManager
{
    /// <summary>Something timed was bought, and the server's clock hasn't answered yet.</summary>
    public bool IsWaitingForClock => gameData.Orders.Exists(order => order.Open != OrderPart.Goods);

    /// <summary>Days without sponsors are paid for and begin with the clock's next answer.</summary>
    public bool IsNoAdsWaiting => gameData.Orders.Exists(static order => order.Open is OrderPart.NoAds or OrderPart.NoAdsOfPack);

    /// <summary>The player has paid.</summary>
    /// <returns>Null if it couldn't be written: then nothing was bought.</returns>
    public Order? TakeOrder(string product)
    {
        var order = new Order { Id = Document.NewId(), Product = product };
        if (Together(() => gameData.Orders.Add(order)))
            return order;
        gameData.Orders.Remove(order);
        return null;
    }

    /// <param name="give">Changes the purse. It isn't called for an order that was given before.</param>
    public void Deliver(Order order, Action give)
    {
        if (!gameData.Orders.Contains(order))
            return;
        Together(() =>
        {
            gameData.Orders.Remove(order);
            give();
        });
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
