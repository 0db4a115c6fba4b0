using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

// A special offer of the store. It appears after every ninth level of a chapter.
public sealed partial class CongratulationPage
{
    private const int LevelsPerOffer = 9;

    // The offers, of which the next one is shown each time. Id: index of the amount, in UtilityData.hrsvalue for a pass with hours of free help, otherwise in
    // UtilityData.newCoinKeyVakue for gold.
    private static readonly (string Product, int Id, bool IsHours)[] _offers =
    [
        (MyIAPManager.ProductIDOfferLevelEnd4_360Coins, 3, false),
        (MyIAPManager.One_hr_special_offer, 0, true),
        (MyIAPManager.ProductIDOfferLevelEnd2_780Coins, 1, false),
        (MyIAPManager.Two_hr_special_offer, 1, true),
        (MyIAPManager.ProductIDOfferLevelEnd4_360Coins, 3, false),
        (MyIAPManager.ProductIDOfferLevelEnd2_780Coins, 1, false),
        (MyIAPManager.ProductIDOfferLevelEnd4_360Coins, 3, false),
        (MyIAPManager.ProductIDOfferLevelEnd6_200Coins, 5, false),
        (MyIAPManager.ProductIDOfferLevelEnd2_780Coins, 1, false),
    ];

    public Node? offerPanel;
    public ChosenSale? rewardBtn, hrsRewardBtn; // The buttons that sell gold, and a pass for free help.

    /// <summary>
    /// Text about the special offer of the store: how much more gold than usual there is for the price, or, for a pass, that it makes helps in levels free.
    /// </summary>
    public Label? extraText;

    /// <summary>Says that an offer also brings days without ads. Shown for the only one that does.</summary>
    public Node? adsObj;

    public static bool IsDivisibleBy9(int number) => number % LevelsPerOffer == 0;

    /// <summary>Whether a special offer is due after the current level. One is due after every ninth level of a chapter.</summary>
    public static bool IsSpecialOfferNeedToShow() => IsDivisibleBy9(NumberInChapter);

    /// <summary>Moves on to the next of the special offers that follow a level, and saves that. After the last one, the first comes again.</summary>
    /// <returns>The index of that offer in <see cref="_offers"/>.</returns>
    public int GetPatternValue()
    {
        Data.offerDataPatern = (Data.offerDataPatern + 1) % _offers.Length;
        Hub.SaveGameData();
        return Data.offerDataPatern;
    }

    /// <summary>Shows a special offer, if one is due after this level and the store sells it.</summary>
    public void CheckIsWhichRewardToShow()
    {
        if (!IsSpecialOfferNeedToShow())
            return;
        (string product, int id, bool isHours) = _offers[GetPatternValue()];
        rewardBtn?.Node.Hide();
        hrsRewardBtn?.Node.Hide();
        int amount = isHours ? int.Parse(UtilityData.hrsvalue[id], CultureInfo.InvariantCulture) : UtilityData.newCoinKeyVakue[id];
        extraText?.Text = isHours
            ? LocalizationManager.Localize("Store_FreeHelpUse")
            : LocalizationManager.Localize("LevelOffer_More", amount, UtilityData.oldCoinKeyValue[id]);
        adsObj?.IsOn = product == MyIAPManager.ProductIDOfferLevelEnd2_780Coins;
        offerPanel?.IsOn = (isHours ? hrsRewardBtn : rewardBtn)?.Offer(product, amount) == true;
    }

    /// <summary>Closes the offer and updates the counters. Called when the player has bought it.</summary>
    /// <param name="kind">What flies to its counter. 0: keys; 1: gold; any other number: nothing.</param>
    private void CoinOrKeyAnimation(int kind)
    {
        offerPanel?.Hide();
        CollectEffect? flight = kind switch { 0 => CommonGoldKeyCollectEffect, 1 => CommonGoldCoinCollectEffect, _ => null };
        if (flight != null)
            flight.ScaleAndMove(Hub.InvokeUIUpdate);
        else
            Hub.InvokeUIUpdate();
    }
}
