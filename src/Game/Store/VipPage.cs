using Engine;

namespace Korb_Mirel;

/// <summary>The page that sells the VIP packs, which are large amounts of gold or keys.</summary>
public sealed class VipPage : StoreExtraPage
{
    /// <summary>Signs on packs that also bring days without ads. Hidden while the player has such days already.</summary>
    public List<Node> noAdsObj = [];

    /// <summary>Signs that take the place of <see cref="noAdsObj"/> while the player has days without ads.</summary>
    public List<Node> OnlyCoinsObjs = [];

    public void OpenVipPage() => Node.Show();

    public void CloseBtn() => Node.Hide();

    public void ChangeUI()
    {
        ShowPurse();
        foreach (Node sign in noAdsObj)
            sign.IsOn = !Hub.gameData.noAds;
        foreach (Node sign in OnlyCoinsObjs)
            sign.IsOn = Hub.gameData.noAds;
    }

    protected override void Enabled()
    {
        base.Enabled();
        Hub.OnUIUpdate += ChangeUI;
        Hub.OnVIP1Purchase += OnVIP1Purchase;
        Hub.OnVIP2Purchase += OnVIP2Purchase;
        ChangeUI();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= ChangeUI;
        Hub.OnVIP1Purchase -= OnVIP1Purchase;
        Hub.OnVIP2Purchase -= OnVIP2Purchase;
    }

    // Play the coins' animation. The other packs do so when their contents are given.
    private static void OnVIP1Purchase() => Hub.InvokeOnGoldCoinCollect(700);

    private static void OnVIP2Purchase() => Hub.InvokeOnGoldCoinCollect(275);
}
