// Which amounts of gold and keys the player has bought, and which were offered. The store chooses its next offer by them. Lists hold each amount once.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private BehaviourCoinPurchase Purchases => gameData.behaviourCoinPurchase;

    /// <summary>Notes that gold was bought at the usual price.</summary>
    public void ActivateActionBasedCoin(int coins)
    {
        NoteGoldPurchase(coins);
        AddOnce(Purchases.coinValue, coins);
        SaveGameData();
    }

    /// <summary>Notes that gold was bought in an offer.</summary>
    public void ActivateOfferForOfferPurchaseCoin(int coins)
    {
        NoteGoldPurchase(coins);
        AddOnce(Purchases.offerCoinValueForApproximate, coins);
        RemoveBehaviourOfferPurchaseCoin(coins);
        SaveGameData();
    }

    /// <summary>Notes that this much gold is being offered.</summary>
    public void AddBehaviourOfferPurchaseCoin(int coins)
    {
        AddOnce(Purchases.offerCoinValueShow, coins);
        if (Purchases.ShowCountCoin == 0)
            AddOnce(Purchases.offerCoinValueForApproximate, coins);
        SaveGameData();
    }

    /// <summary>Notes that this much gold isn't offered any more. Doesn't save.</summary>
    public void RemoveBehaviourOfferPurchaseCoin(int coins) => Purchases.offerCoinValueShow.Remove(coins);

    /// <summary>Notes that keys were bought at the usual price.</summary>
    public void ActivateActionBasedKey(int keys)
    {
        AddOnce(Purchases.keyValue, keys);
        ActivateOfferForOfferPurchaseKey(keys);
    }

    /// <summary>Notes that keys were bought in an offer.</summary>
    public void ActivateOfferForOfferPurchaseKey(int keys)
    {
        (Purchases.currentPurchaseKey, Purchases.oneTimeShowOfferKey) = (keys, true);
        SaveGameData();
    }

    /// <summary>Notes that this many keys are being offered.</summary>
    public void AddBehaviourOfferPurchaseKey(int keys)
    {
        AddOnce(Purchases.offerKeyValue, keys);
        SaveGameData();
    }

    private void NoteGoldPurchase(int coins) => (Purchases.currentPurchaseCoin, Purchases.ShowCountCoin, Purchases.oneTimeShowOfferPurchased) = (coins, 0, true);

    private static void AddOnce(List<int> values, int value)
    {
        if (!values.Contains(value))
            values.Add(value);
    }
}
