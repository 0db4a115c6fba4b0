// Remembers how much gold and how many keys the player buys at a time, and which amounts were offered to them. When what they have bought is used up,
// ActionBasedOffer offers a similar amount. Each list holds an amount only once.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private BehaviourCoinPurchase Purchases => gameData.behaviourCoinPurchase;

    /// <summary>Remembers how much gold the player has just bought at the usual price, so that a similar amount is offered when it is used up.</summary>
    public void ActivateActionBasedCoin(int coins)
    {
        SetLastGoldPurchase(coins);
        AddOnce(Purchases.coinValue, coins);
        SaveGameData();
    }

    /// <summary>Remembers how much gold the player has just bought in a special offer, so that a similar amount is offered when it is used up.</summary>
    public void ActivateOfferForOfferPurchaseCoin(int coins)
    {
        SetLastGoldPurchase(coins);
        AddOnce(Purchases.offerCoinValueForApproximate, coins);
        RemoveBehaviourOfferPurchaseCoin(coins);
        SaveGameData();
    }

    /// <summary>
    /// Called when the page with a special offer of gold has opened. From now on, the store shows this offer, too (<see cref="SeenOffer"/>). After the second
    /// such page since a purchase, <see cref="ActionBasedOffer"/> doesn't choose this offer again before all others were shown.
    /// </summary>
    /// <param name="coins">How much gold the offer holds.</param>
    public void AddBehaviourOfferPurchaseCoin(int coins)
    {
        AddOnce(Purchases.offerCoinValueShow, coins);
        if (Purchases.ShowCountCoin == 0)
            AddOnce(Purchases.offerCoinValueForApproximate, coins);
        SaveGameData();
    }

    /// <summary>
    /// Removes the offer of this much gold from the special offers that the store shows (<see cref="SeenOffer"/>). Doesn't save: the caller does.
    /// </summary>
    public void RemoveBehaviourOfferPurchaseCoin(int coins) => Purchases.offerCoinValueShow.Remove(coins);

    /// <summary>Remembers how many keys the player has just bought at the usual price, so that a similar number is offered when they are used up.</summary>
    public void ActivateActionBasedKey(int keys)
    {
        AddOnce(Purchases.keyValue, keys);
        ActivateOfferForOfferPurchaseKey(keys);
    }

    /// <summary>Remembers how many keys the player has just bought in a special offer, so that a similar number is offered when they are used up.</summary>
    public void ActivateOfferForOfferPurchaseKey(int keys)
    {
        (Purchases.currentPurchaseKey, Purchases.oneTimeShowOfferKey) = (keys, true);
        SaveGameData();
    }

    /// <summary>Saves the number of keys in the special offer that is shown to the player. At present, nothing reads it.</summary>
    public void AddBehaviourOfferPurchaseKey(int keys)
    {
        AddOnce(Purchases.offerKeyValue, keys);
        SaveGameData();
    }

    private void SetLastGoldPurchase(int coins) => (Purchases.currentPurchaseCoin, Purchases.ShowCountCoin, Purchases.oneTimeShowOfferPurchased) = (coins, 0, true);

    private static void AddOnce(List<int> values, int value)
    {
        if (!values.Contains(value))
            values.Add(value);
    }
}
