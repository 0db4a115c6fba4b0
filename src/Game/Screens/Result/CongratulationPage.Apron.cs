using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Beside the key, for who cares to look: whether the level was liked, and what else there is to play.</summary>
public sealed partial class CongratulationPage
{
    public Node? reviewObj;
    public Button? reviewYesBtn, reviewNoBtn;

    public Node? GamePromotionObject;
    public Picture? gamePromotionImg;
    public Label? gameTypeText;
    public Button? Link;

    /// <summary>Asked after each level until the player has said yes.</summary>
    public void CheckCanShowReviewInGamePopUp() => reviewObj?.IsOn = !Data.CanShowRateUs;

    public void ShowReview()
    {
        Data.CanShowRateUs = true;
        Hub.SaveGameData();
        HideReviewPopUp();
        InAppReviewManager.Instance.Alive()?.RequestReview();
    }

    public void HideReviewPopUp() => reviewObj?.Hide();

    public void StartFullPromotionDynamic()
    {
        reviewYesBtn?.OnClick.Add(ShowReview);
        reviewNoBtn?.OnClick.Add(HideReviewPopUp);
        Link?.OnClick.Add(OpenFullPromotionDynamicUrl);
        if (!Data.noAds && gamePromotionImg != null)
            AllPromotionManager.Instance.Alive()?.LoadGame(gamePromotionImg, Data.newAdvancedGamePromotion, UpdateFullPromotionUI);
    }

    public void OpenFullPromotionDynamicUrl()
    {
        UtilityClass.FullPromotionName(UtilityData.currentNewAdvancedGameName);
        GameLink.Open(UtilityData.currentNewAdvancedFullPromotionLink);
    }

    private void UpdateFullPromotionUI(bool isThere)
    {
        if (!this.Exists())
            return;
        GamePromotionObject?.IsOn = isThere && !Data.noAds;
        gameTypeText?.Key = DataManager.locaticationGameText[(int)UtilityData.defaultFullPromotionType];
    }
}
