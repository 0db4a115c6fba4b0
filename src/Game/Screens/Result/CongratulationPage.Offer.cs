using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

// An offer of the store after every ninth level of a chapter.
public sealed partial class CongratulationPage
{
    private const int LevelsPerOffer = 9;

    // The offers, in turn. Id is the index of their amount: in UtilityData.hrsvalue for hours of free help, else in UtilityData.newCoinKeyVakue for gold.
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
    public ChosenSale? rewardBtn, hrsRewardBtn; // Offers of gold, and of hours with free help.

    /// <summary>Explains the offer: how much more gold than usual there is, or what free help means.</summary>
    public Label? extraText;

    public static bool IsDivisibleBy9(int number) => number % LevelsPerOffer == 0;

    public static bool IsSpecialOfferNeedToShow() => IsDivisibleBy9(NumberInChapter);

    /// <summary>Moves on to the next offer, saves that, and returns its index.</summary>
    public int GetPatternValue()
    {
        Data.offerDataPatern = (Data.offerDataPatern + 1) % _offers.Length;
        Hub.SaveGameData();
        return Data.offerDataPatern;
    }

    /// <summary>Shows the next offer if one is due and the store sells it.</summary>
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
        offerPanel?.IsOn = (isHours ? hrsRewardBtn : rewardBtn)?.Offer(product, amount) == true;
    }

    /// <summary>Shows that an offer was bought. 0: keys fly to their counter; 1: gold does; anything else only redraws the counters.</summary>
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
