using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Each level has a key for the player: one to take, or two for watching a card. Never both, and who takes none finds one in the purse later. The first
/// ones come along quietly: newcomers hear of keys when they have enough of them to buy something.
/// </summary>
public sealed partial class CongratulationPage
{
    /// <summary>Both ways to the key; gone when it is taken.</summary>
    public Node? KeyClaim;

    /// <summary>How many there are, and for the first few times what for.</summary>
    public Node? KeyTotal, KeyUse;

    public CollectEffect? CommonGoldKeyCollectEffect;

    private const int TimesToldOfKeys = 3;

    public void NormalClaim() => ClaimKeys(1);

    /// <summary>The card comes back with <see cref="DataManager.RewardedIntertitialAdsDoubleEvent"/>.</summary>
    public void DoubleClaim() => RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForDouble();

    public void DoubleAdCompleted() => ClaimKeys(2);

    private void ShowKeyPurse()
    {
        KeyTotal?.IsOn = AreKeysOfUse;
        KeyUse?.IsOn = AreKeysOfUse && Hub.GetTotalLevelsCompleted() < LevelsBeforeKeys + TimesToldOfKeys;
    }

    /// <summary>Newcomers have theirs at once: they see nothing to take, and may end the game here.</summary>
    private void BringKey()
    {
        if (Data.IsResultPaid)
            return; // Only the level's mark was lost.
        Data.IsKeyDue = true;
        if (!AreKeysOfUse)
            Hub.PayPromisedKey();
    }

    private void ClaimKeys(int keys)
    {
        if (!Hub.PayPromisedKey(keys))
            return;
        UtilityData.LEVEL_END_REWARD_VALUE = keys;
        Hub.Afterwards(() =>
        {
            KeyClaim?.Hide();
            CheckCanShowReviewInGamePopUp();
            CommonGoldKeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, keys);
        });
    }
}
