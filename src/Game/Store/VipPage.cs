using Engine;

namespace Korb_Mirel;

/// <summary>A box at the theatre: large packs, for who wants to be seen buying them.</summary>
public sealed class VipPage : PursePage
{
    /// <summary>What comes with a pack only while no such time is running.</summary>
    public List<Node> noAdsObj = [];

    public void OpenVipPage() => Node.Show();

    public void CloseBtn() => Node.Hide();

    public void ChangeUI()
    {
        ShowPurse();
        foreach (Node extra in noAdsObj)
            extra.IsOn = !Hub.gameData.noAds;
    }

    protected override void LeaveForStore() => CloseBtn();

    protected override void Enabled()
    {
        Hub.OnUIUpdate += ChangeUI;
        Hub.OnVIP1Purchase += OnVIP1Purchase;
        Hub.OnVIP2Purchase += OnVIP2Purchase;
        ChangeUI();
    }

    protected override void Disabled()
    {
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= ChangeUI;
        Hub.OnVIP1Purchase -= OnVIP1Purchase;
        Hub.OnVIP2Purchase -= OnVIP2Purchase;
    }

    // The other packs let their goods fly by themselves.
    private static void OnVIP1Purchase() => Hub.InvokeOnGoldCoinCollect(700);

    private static void OnVIP2Purchase() => Hub.InvokeOnGoldCoinCollect(275);
}
