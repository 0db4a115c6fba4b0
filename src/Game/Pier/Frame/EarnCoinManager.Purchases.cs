// Buttons that sell lives and play time within a small game.
using Engine;

namespace Korb_Mirel;

public sealed partial class EarnCoinManager
{
    private const float BusySeconds = 3; // How long LoadingThrobber is shown at most, while the store connects.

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
