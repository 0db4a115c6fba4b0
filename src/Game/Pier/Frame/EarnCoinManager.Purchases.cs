using Engine;

namespace Korb_Mirel;

/// <summary>What can be bought within a small game. The store's own pages decide what is shown; here is only what their buttons do.</summary>
public sealed partial class EarnCoinManager
{
    private const float BusySeconds = 3;

    public Button? lifePurchaseBtn, lifePurchase1Btn, lifePurchase2Btn;
    public Button? timerPurchaseBtn, timerPurchase1Btn, timerPurchase2Btn;
    public Node? LoadingThrobber;

    private static MyIAPManager Shop => MyIAPManager.GetInstance;

    public void LifePurchase() => Buy(MyIAPManager.ProductLifePurchase1);

    public void LifePurchase1() => Buy(MyIAPManager.ProductLifePurchase2);

    public void LifePurchase2() => Buy(MyIAPManager.ProductLifePurchase3);

    public void TimerPurchase() => Buy(MyIAPManager.ProductTimerPurchase1);

    public void TimerPurchase1() => Buy(MyIAPManager.ProductTimerPurchase2);

    public void TimerPurchase2() => Buy(MyIAPManager.ProductTimerPurchase3);

    private void Buy(string product)
    {
        LoadingThrobber?.Show();
        Later(BusySeconds, ClosePanel);
        Shop.PurchaseProduct(product);
    }

    private void ClosePanel() => LoadingThrobber?.Hide();
}
