using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Each level has a key for the player: one to take, or two for watching a card. Never both. The first ones come along quietly: newcomers hear of
/// keys when they have enough of them to buy something.
/// </summary>
public sealed partial class CongratulationPage
{
    /// <summary>Both ways to the key; gone when it is taken.</summary>
    public Node? KeyClaim;

    /// <summary>How many there are, and for the first few times what for.</summary>
    public Node? KeyTotal, KeyUse;

    public CollectEffect? CommonGoldKeyCollectEffect;

    private const int TimesToldOfKeys = 3;

    private bool _isKeyDue;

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
        _isKeyDue = AreKeysOfUse;
        if (!_isKeyDue && !Data.IsResultPaid) // Else only the level's mark was lost.
            Hub.AddKeyCount(1, -1, "level completed");
    }

    /// <summary>Who leaves before the key was shown gets it on the way.</summary>
    private void TakeKeyAlong()
    {
        if (KeyClaim is { IsOn: false })
            ClaimKeys(1);
    }

    private void ClaimKeys(int keys)
    {
        if (!_isKeyDue)
            return;
        _isKeyDue = false;
        UtilityData.LEVEL_END_REWARD_VALUE = keys;
        Hub.AddKeyCount(keys, -1, "level completed");
        Hub.Afterwards(() =>
        {
            KeyClaim?.Hide();
            CheckCanShowReviewInGamePopUp();
            CommonGoldKeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, keys);
        });
    }
}
