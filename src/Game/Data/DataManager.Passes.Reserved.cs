// Members about passes and subscriptions whose names are fixed, and that nothing uses yet. Whoever uses one moves it to DataManager.Passes.cs.
using Engine;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int DaysOfMonth = 30;

    /// <summary>Counts a day of the pass that <see cref="PurchaseOffer3"/> has begun, and ends it after the last one.</summary>
    public void OnPackOffer3Over()
    {
        if (gameData.PackDayCount++ == DaysOfDayPass + 1)
            gameData.PackType3 = false;
    }

    public void PurchaseSubscription()
    {
        DateTime today = Time.Today;
        gameData.Subscription = true;
        Change(ref gameData.GoldCoinCount, 50, "subscription");
        Change(ref gameData.KeyCount, 10, "subscription");
        (gameData.SubscriptionDate, gameData.SubscriptionMonth, gameData.SubscriptionYear) = (today.Day, today.Month, today.Year);
        SaveAndShow();
    }

    public void CheckSubscription()
    {
        if (!gameData.Subscription)
            return;
        int days = DaysSince(gameData.SubscriptionYear, gameData.SubscriptionMonth, gameData.SubscriptionDate);
        if (days > DaysOfMonth)
        {
            gameData.Subscription = false;
            gameData.SubscriptionDayCount = gameData.SubscriptionDate = gameData.SubscriptionMonth = gameData.SubscriptionYear = 0;
        }
        else if (gameData.SubscriptionDayCount < days)
        {
            gameData.SubscriptionDayCount++;
        }
        else
        {
            return;
        }

        SaveGameData();
    }
}
