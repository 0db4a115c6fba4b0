using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>For a week, the basket holds gold as well.</summary>
public sealed class GiftSubscription : HubView
{
    /// <summary>1 or 2.</summary>
    public int Number = 1;

    public int Gold = 50;
    public Node? ClaimButton;

    /// <summary>It isn't sold again while it runs.</summary>
    public Button? Buy;

    public Label? SubscriptionDayLeftText;

    /// <summary>Its place is taken by the days that are left.</summary>
    public Node? SubscriptionDayLeftHideObj;

    private bool _isClaimed;

    private QuorTimeSpanSubcription Subscription => Number == 1 ? Hub.gameData.quorSubcription_1 : Hub.gameData.quorSubcription_2;

    public void Claim()
    {
        if (_isClaimed || !Subscription.purchased)
            return;
        _isClaimed = true;
        Hub.Together(() =>
        {
            Hub.GiveGift(GiftKind.Gold, Gold);
            Hub.CompleteDailyGift();
            Hub.InvokeOnGoldCoinCollect(Gold);
        });
        Draw();
    }

    protected override void Draw()
    {
        ClaimButton?.IsOn = Subscription.purchased && !_isClaimed;
        Buy?.Interactable = !Subscription.purchased;
        TellDays();
    }

    private async void TellDays()
    {
        DateTime? now = Subscription.purchased ? await Hub.AskClock() : null;
        if (!this.Exists())
            return;
        SubscriptionDayLeftText?.Node.IsOn = now != null;
        SubscriptionDayLeftHideObj?.IsOn = now == null;
        if (now == null || Subscription.Moment is not { } begun)
            return;
        int days = (int)(begun.AddSeconds(UtilityData.SevenDays) - now.Value).TotalDays;
        SubscriptionDayLeftText?.Text = days > 0 ? $"{LocalizationManager.Localize("Quor_C_B138")} {days}" : LocalizationManager.Localize("Quor_C_B139");
    }
}
