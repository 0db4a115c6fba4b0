using Engine;

namespace Korb_Mirel;

/// <summary>For a week, the basket holds gold as well.</summary>
public sealed class GiftSubscription : Component
{
    /// <summary>1 or 2.</summary>
    public int Number = 1;

    public int Gold = 50;
    public Node? ClaimButton;

    private bool _isClaimed;

    private static DataManager Hub => DataManager.Instance;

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

    protected override void Enabled()
    {
        Hub.OnUIUpdate += Draw;
        Draw();
    }

    protected override void Disabled()
    {
        if (Hub.Exists())
            Hub.OnUIUpdate -= Draw;
    }

    private void Draw() => ClaimButton?.IsOn = IsRunning && !_isClaimed;
}
