using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Whoever has bought a pack and has nothing left of it may be offered the next one: once in a run, and twice for each pack at most.
/// Pages ask when the player comes to the store; nothing happens while no such offer is for sale.
/// </summary>
public sealed class ActionBasedOfferInst : Component
{
    public event Action? BehavivourPurchaseEventCoin, BehavivourPurchaseEventKey;

    public static ActionBasedOfferInst? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    private static BehaviourCoinPurchase Habits => Hub.gameData.behaviourCoinPurchase;

    public void BehaviourPurchase()
    {
        if (!UtilityData.DEACTIVATE_BEHAVIOUR_OFFER && Hub.gameData is { IsDifficultOfferUsed: true, GoldCoinCount: 0 }
            && IsTime(ref UtilityData.ONE_TIME_BEHAVIOUR_SHOW, ref Habits.oneTimeShowOfferPurchased, ref Habits.ShowCountCoin))
            BehavivourPurchaseEventCoin?.Invoke();
    }

    public void BehaviourPurchaseKey()
    {
        if (Hub.gameData.KeyCount == 0 && IsTime(ref UtilityData.ONE_TIME_BEHAVIOUR_SHOW_KEY, ref Habits.oneTimeShowOfferKey, ref Habits.ShowCountKey))
            BehavivourPurchaseEventKey?.Invoke();
    }

    protected override void Created()
    {
        if (StayAlone(Instance))
            Instance = this;
    }

    private static bool IsTime(ref int wasShown, ref bool isAllowed, ref int shows)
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
