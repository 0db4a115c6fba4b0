using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The offer of a subscription in the daily basket: for a week, the player gets gold each day.</summary>
public sealed class GiftSubscription : PlayerDataView
{
    /// <summary>Which of the two subscriptions this is: 1 or 2. They can run at the same time, and are saved separately.</summary>
    public int Number = 1;

    public int Gold = 50; // For each day.
    public Node? ClaimButton;

    /// <summary>A mark that the day's gold was claimed.</summary>
    public Node? SubcriptionClaimed;

    /// <summary>The button that buys the subscription. Disabled while it is running.</summary>
    public Button? Buy;

    public Label? SubscriptionDayLeftText;

    /// <summary>Shown in place of the number of remaining days: until the subscription is bought, and if the server doesn't tell the time.</summary>
    public Node? SubscriptionDayLeftHideObj;

    private bool _isClaimed;

    private QuorTimeSpanSubcription Subscription => Number == 1 ? Hub.gameData.quorSubcription_1 : Hub.gameData.quorSubcription_2;

    /// <summary>
    /// Gives the subscription's gold. Does nothing if the player has no subscription, or has claimed the gold since <see cref="Fill"/> was called last.
    /// </summary>
    public void Claim()
    {
        if (_isClaimed || !Subscription.purchased)
            return;
        _isClaimed = true;
        Hub.SaveTogether(() =>
        {
            Hub.GiveGift(GiftKind.Gold, Gold);
            Hub.CompleteDailyGift();
            Hub.InvokeOnGoldCoinCollect(Gold);
        });
        Draw();
    }

    /// <summary>Makes the gold available again, as on a new day.</summary>
    public void Fill() => _isClaimed = false;

    protected override void Draw()
    {
        ClaimButton?.IsOn = Subscription.purchased && !_isClaimed;
        SubcriptionClaimed?.IsOn = _isClaimed;
        Buy?.Interactable = !Subscription.purchased;
        ShowDaysLeft();
    }

    private async void ShowDaysLeft()
    {
        DateTime? now = Subscription.purchased ? await Hub.AskServerTime() : null;
        if (!this.Exists())
            return;
        SubscriptionDayLeftText?.Node.IsOn = now != null;
        SubscriptionDayLeftHideObj?.IsOn = now == null;
        if (now == null || Subscription.StartTime is not { } begun)
            return;
        var days = (int)Math.Ceiling((begun.AddSeconds(UtilityData.SevenDays) - now.Value).TotalDays); // The day that is running counts, too.
        SubscriptionDayLeftText?.Text = days > 1 ? $"{LocalizationManager.Localize("Quor_C_B138")} {days}" : LocalizationManager.Localize("Quor_C_B139");
    }
}
