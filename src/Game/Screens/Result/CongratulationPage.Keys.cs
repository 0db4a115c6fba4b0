using Engine;
using Zeph;

namespace Korb_Mirel;

// The key for a completed level. The player takes one, or gets two for watching an ad. If they do neither, they get one when the page closes. New players get
// their keys without being told, until they have enough to buy something.
public sealed partial class CongratulationPage
{
    /// <summary>Holds the buttons with which the player takes the key for the completed level. Hidden when they have taken it.</summary>
    public Node? KeyClaim;

    /// <summary>
    /// KeyTotal: how many keys the player has. KeyUse: a note that says where keys come from and what they are for. It is shown after the first levels with
    /// keys, and while the player has enough silver keys to exchange them for a key.
    /// </summary>
    public Node? KeyTotal, KeyUse;

    /// <summary>Says where keys come from. Speaks of silver keys only to players who have some.</summary>
    public Label? KeyFrom;

    public CollectEffect? CommonGoldKeyCollectEffect;

    private const int LevelsExplainingKeys = 3; // After how many levels with keys the note KeyUse is hidden.

    /// <summary>Gives the player the key for the level. Called by the button for one key.</summary>
    public void NormalClaim() => ClaimKeys(1);

    /// <summary>
    /// Shows an ad for a second key. Called by the button for two keys. When the player has watched the ad,
    /// <see cref="DataManager.RewardedIntertitialAdsDoubleEvent"/> calls <see cref="DoubleAdCompleted"/>.
    /// </summary>
    public void DoubleClaim() => RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForDouble();

    /// <summary>
    /// Gives the player two keys for the completed level, which they can exchange for gold. Called when they have watched the ad for it. Does nothing if they
    /// have taken the usual single key already.
    /// </summary>
    public void DoubleAdCompleted() => ClaimKeys(2);

    /// <summary>Shows how many keys the player has, and the note that explains keys (<see cref="KeyUse"/>) if it is needed.</summary>
    private void ShowKeyTotal()
    {
        KeyTotal?.IsOn = Hub.AreKeysShown;
        bool areKeysNew = Hub.GetTotalLevelsCompleted() < DataManager.LevelsBeforeKeysShow + LevelsExplainingKeys;
        KeyUse?.IsOn = Hub.AreKeysShown && (areKeysNew || Data.SilverKeyCount > DataManager.MaxHiddenSilverKeys);
        KeyFrom?.Key = Data.SilverKeyCount > 0 ? "Store_KeyFrom" : "Result_KeyFrom";
        ShowCounter(SilverKeyCountText, Data.SilverKeyCount > 0);
    }

    /// <summary>
    /// Saves that the player is to get a key for the level. They take it with a button (<see cref="KeyClaim"/>), or get it when the page closes. New players,
    /// who don't see any keys yet, get it at once.
    /// </summary>
    private void PromiseKey()
    {
        if (Data.IsResultPaid)
            return; // The game had ended after this was paid, before the level was saved as finished.
        Data.IsKeyDue = true;
        if (!Hub.AreKeysShown)
            Hub.PayPromisedKey();
    }

    /// <summary>Gives the player the key for the level, unless they have taken it, and lets it fly to the counter.</summary>
    /// <param name="keys">How many they get: 2 after an ad.</param>
    private void ClaimKeys(int keys)
    {
        if (!Hub.PayPromisedKey(keys))
            return;
        UtilityData.LEVEL_END_REWARD_VALUE = keys;
        Hub.AfterSave(() =>
        {
            KeyClaim?.Hide();
            if (keys == 1) // After an ad, the player isn't asked whether they like the game.
                CheckCanShowReviewInGamePopUp();
            CommonGoldKeyCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, keys);
        });
    }
}
