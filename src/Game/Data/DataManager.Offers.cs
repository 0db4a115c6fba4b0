// Remembers how much gold and how many keys the player buys at a time, and which amounts were offered to them. When what they have bought is used up,
// ActionBasedOffer offers a similar amount. Each list holds an amount only once.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private BehaviourCoinPurchase Purchases => gameData.behaviourCoinPurchase;

    /// <summary>Remembers that the player has bought this much gold at the usual price.</summary>
    public void ActivateActionBasedCoin(int coins)
    {
        NoteGoldPurchase(coins);
        AddOnce(Purchases.coinValue, coins);
        SaveGameData();
    }

    /// <summary>Remembers that the player has bought this much gold in a special offer.</summary>
    public void ActivateOfferForOfferPurchaseCoin(int coins)
    {
        NoteGoldPurchase(coins);
        AddOnce(Purchases.offerCoinValueForApproximate, coins);
        RemoveBehaviourOfferPurchaseCoin(coins);
        SaveGameData();
    }

    /// <summary>Remembers that this much gold is being offered to the player.</summary>
    public void AddBehaviourOfferPurchaseCoin(int coins)
    {
        AddOnce(Purchases.offerCoinValueShow, coins);
        if (Purchases.ShowCountCoin == 0)
            AddOnce(Purchases.offerCoinValueForApproximate, coins);
        SaveGameData();
    }

    /// <summary>Removes an amount of gold from those that are being offered. Doesn't save: the caller does.</summary>
    public void RemoveBehaviourOfferPurchaseCoin(int coins) => Purchases.offerCoinValueShow.Remove(coins);

    /// <summary>Remembers that the player has bought so many keys at the usual price.</summary>
    public void ActivateActionBasedKey(int keys)
    {
        AddOnce(Purchases.keyValue, keys);
        ActivateOfferForOfferPurchaseKey(keys);
    }

    /// <summary>Remembers that the player has bought so many keys in a special offer.</summary>
    public void ActivateOfferForOfferPurchaseKey(int keys)
    {
        (Purchases.currentPurchaseKey, Purchases.oneTimeShowOfferKey) = (keys, true);
        SaveGameData();
    }

    /// <summary>Remembers that so many keys are being offered to the player.</summary>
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
