using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Decides when a player who has used up bought gold or keys is offered another pack: for each of the two, at most once in each run of the game, and twice
/// after each purchase. The pages (<see cref="ActionBasedOffer"/>) ask when they are enabled, and open when the events are raised.
/// </summary>
public sealed class ActionBasedOfferInst : Component
{
    public event Action? BehavivourPurchaseEventCoin, BehavivourPurchaseEventKey;

    public static ActionBasedOfferInst? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    private static BehaviourCoinPurchase PurchaseHistory => Hub.gameData.behaviourCoinPurchase;

    /// <summary>
    /// Raises <see cref="BehavivourPurchaseEventCoin"/>, which offers gold, if the player has none left, has had the free help for new players, and an offer
    /// may be shown now. Called when the store opens.
    /// </summary>
    public void BehaviourPurchase()
    {
        if (!UtilityData.DEACTIVATE_BEHAVIOUR_OFFER && Hub.gameData is { IsDifficultOfferUsed: true, GoldCoinCount: 0 }
            && TryCountShow(ref UtilityData.ONE_TIME_BEHAVIOUR_SHOW, ref PurchaseHistory.oneTimeShowOfferPurchased, ref PurchaseHistory.ShowCountCoin))
            BehavivourPurchaseEventCoin?.Invoke();
    }

    /// <summary>
    /// Raises <see cref="BehavivourPurchaseEventKey"/> if the player has no keys left and an offer may be shown now. The offer then counts as shown, and doesn't
    /// come again in this run of the game.
    /// </summary>
    public void BehaviourPurchaseKey()
    {
        if (Hub.gameData.KeyCount == 0
            && TryCountShow(ref UtilityData.ONE_TIME_BEHAVIOUR_SHOW_KEY, ref PurchaseHistory.oneTimeShowOfferKey, ref PurchaseHistory.ShowCountKey))
            BehavivourPurchaseEventKey?.Invoke();
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    /// <summary>Whether an offer may be shown now. If so, counts it as shown, and saves that.</summary>
    /// <param name="wasShown">1 if such an offer was shown in this run of the game.</param>
    /// <param name="isAllowed">Set to true by each purchase, and to false after two offers.</param>
    /// <param name="shows">How many offers were shown since the last purchase.</param>
    private static bool TryCountShow(ref int wasShown, ref bool isAllowed, ref int shows)
    {
        if (!isAllowed || wasShown != 0)
            return false;
        wasShown = 1;
        if (++shows > 1)
            (shows, isAllowed) = (0, false);
        Hub.SaveGameData();
        return true;
    }
}
