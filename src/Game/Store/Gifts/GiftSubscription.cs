using Engine;

namespace Korb_Mirel;

/// <summary>For a week, the basket holds gold as well.</summary>
public sealed class GiftSubscription : HubView
{
    /// <summary>1 or 2.</summary>
    public int Number = 1;

    public int Gold = 50;
    public Node? ClaimButton;

    private bool _isClaimed;

    private bool IsRunning => (Number == 1 ? Hub.gameData.quorSubcription_1 : Hub.gameData.quorSubcription_2).purchased;

    public void Claim()
    {
        if (_isClaimed || !IsRunning)
            return;
        _isClaimed = true;
        Hub.Together(() =>
        {
            Hub.GiveGift(GiftKind.Gold, Gold);
            Hub.CompleteDailyGift();
        });
        Hub.InvokeUIUpdate();
    }

    protected override void Draw() => ClaimButton?.IsOn = IsRunning && !_isClaimed;
}
