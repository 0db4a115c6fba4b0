using Engine;
using Zeph;

namespace Korb_Mirel;

// The key for a finished level: the player collects one, or two for watching an advert. If they do neither, one is paid when the page closes. Newcomers get
// theirs without being told, until they have enough keys to buy something.
public sealed partial class CongratulationPage
{
    /// <summary>The buttons that collect the key. Hidden once it is collected.</summary>
    public Node? KeyClaim;

    /// <summary>
    /// The player's number of keys, and a note that tells where keys come from, what they are for and how many silver ones the player has. The note is shown
    /// after the first few levels that show keys, and while there are enough silver keys to make another.
    /// </summary>
    public Node? KeyTotal, KeyUse;

    public CollectEffect? CommonGoldKeyCollectEffect;

    private const int LevelsExplainingKeys = 3;

    /// <summary>Collects one key.</summary>
    public void NormalClaim() => ClaimKeys(1);

    /// <summary>
    /// Shows an advert. When it was watched, <see cref="DataManager.RewardedIntertitialAdsDoubleEvent"/> calls <see cref="DoubleAdCompleted"/>.
    /// </summary>
    public void DoubleClaim() => RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForDouble();

    /// <summary>Collects two keys, once the advert was watched.</summary>
    public void DoubleAdCompleted() => ClaimKeys(2);

    private void ShowKeyTotal()
    {
        KeyTotal?.IsOn = AreKeysShown;
        bool isExplained = Hub.GetTotalLevelsCompleted() < LevelsBeforeKeysShow + LevelsExplainingKeys || Data.SilverKeyCount > MaxHiddenSilverKeys;
        KeyUse?.IsOn = AreKeysShown && isExplained;
        ShowCounter(SilverKeyCountText, Data.SilverKeyCount > 0);
    }

    /// <summary>Promises the level's key. Newcomers are paid at once, as they see nothing to collect.</summary>
    private void PromiseKey()
    {
        if (Data.IsResultPaid)
            return; // The game had ended after this was paid, before the level was saved as finished.
        Data.IsKeyDue = true;
        if (!AreKeysShown)
            Hub.PayPromisedKey();
    }

    private void ClaimKeys(int keys)
    {
        if (!Hub.PayPromisedKey(keys))
            return;
        UtilityData.LEVEL_END_REWARD_VALUE = keys;
        Hub.AfterSave(() =>
        {
            KeyClaim?.Hide();
            CheckCanShowReviewInGamePopUp();
            CommonGoldKeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, keys);
        });
    }
}
