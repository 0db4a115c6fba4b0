namespace Korb_Mirel;

/// <summary>What the player bought last and which offers were seen: the next offer goes by it. Each value stands in its list once.</summary>
public sealed partial class DataManager
{
    private BehaviourCoinPurchase Habits => gameData.behaviourCoinPurchase;

    public void ActivateActionBasedCoin(int coins)
    {
        RememberGold(coins);
        Note(Habits.coinValue, coins);
        SaveGameData();
    }

    public void ActivateOfferForOfferPurchaseCoin(int coins)
    {
        RememberGold(coins);
        Note(Habits.offerCoinValueForApproximate, coins);
        RemoveBehaviourOfferPurchaseCoin(coins);
        SaveGameData();
    }

    /// <summary>An offer is shown.</summary>
    public void AddBehaviourOfferPurchaseCoin(int coins)
    {
        Note(Habits.offerCoinValueShow, coins);
        if (Habits.ShowCountCoin == 0)
            Note(Habits.offerCoinValueForApproximate, coins);
        SaveGameData();
    }

    public void RemoveBehaviourOfferPurchaseCoin(int coins) => Habits.offerCoinValueShow.Remove(coins);

    public void ActivateActionBasedKey(int keys)
    {
        Note(Habits.keyValue, keys);
        ActivateOfferForOfferPurchaseKey(keys);
    }

    public void ActivateOfferForOfferPurchaseKey(int keys)
    {
        (Habits.currentPurchaseKey, Habits.oneTimeShowOfferKey) = (keys, true);
        SaveGameData();
    }

    public void AddBehaviourOfferPurchaseKey(int keys)
    {
        Note(Habits.offerKeyValue, keys);
        SaveGameData();
    }

    private void RememberGold(int coins) => (Habits.currentPurchaseCoin, Habits.ShowCountCoin, Habits.oneTimeShowOfferPurchased) = (coins, 0, true);

    private static void Note(List<int> values, int value)
    {
        if (!values.Contains(value))
            values.Add(value);
    }
}
