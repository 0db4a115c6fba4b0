using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>After every ninth level of a chapter something is offered, as long as the store sells it.</summary>
public sealed partial class CongratulationPage
{
    private const int LevelsPerOffer = 9;

    // What is offered in turn. Those of gold have their amounts in UtilityData.newCoinKeyVakue.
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
    public ChosenSale? rewardBtn, hrsRewardBtn; // Gold, free help.

    /// <summary>What is good about it.</summary>
    public Label? extraText;

    public static bool IsDivisibleBy9(int number) => number % LevelsPerOffer == 0;

    public static bool IsSpecialOfferNeedToShow() => IsDivisibleBy9(NumberInChapter);

    public int GetPatternValue()
    {
        Data.offerDataPatern = (Data.offerDataPatern + 1) % _offers.Length;
        Hub.SaveGameData();
        return Data.offerDataPatern;
    }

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

    /// <summary>It was bought. What is free help needs no flight.</summary>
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
