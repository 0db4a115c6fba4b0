using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Two pictures that each recommend a chapter or small game, and open it when they are clicked. One shows a new release, the other something else, such as a
/// trending one. Each is hidden if there is nothing to recommend, and for players who have bought days without ads.
/// </summary>
public sealed class GiftPromotion : PlayerDataView
{
    /// <summary>Keys of the texts above the pictures, in the order of <see cref="FullPromotionType"/>.</summary>
    private static readonly string[] _captions = ["Quor_C_B400", "Quor_C_B401", "Quor_C_B402", "Quor_C_B403"];

    public Picture? OtherGamesOnly, NewReleaseOnly;
    public Label? OtherGamesText, NewGameOnly;
    public Button? OtherGameLink, NewReleaseGameLink;
    public bool isCongratualtionPage;

    private static GameData Data => Hub.gameData;

    public void OnlyNewRelease()
    {
        NewGameOnly?.Key = _captions[(int)FullPromotionType.NewReleaseGame];
        if (NewReleaseOnly == null)
            return;
        AllPromotionManager.Instance?.LoadGameNewRelease(NewReleaseOnly, Data.newAdvancedGamePromotionOnlyNewReleaseDailyGift, isThere =>
        {
            if (isThere)
                AllPromotionManager.Instance.UpdateNewRelease();
            if (this.Exists())
                NewReleaseGameLink?.Node.IsOn = isThere && !Data.noAds;
        });
    }

    public void OpenLinkNewRelease()
    {
        if (isCongratualtionPage)
            UtilityClass.FullPromotionCongGiftN();
        else
            UtilityClass.FullPromotionDailyRewardGiftN();
        GameLink.Open(UtilityData.CurrentNewAdvancedNewReleaseLinkGift);
    }

    public void OpenLinkWithoutNewRelease()
    {
        if (isCongratualtionPage)
            UtilityClass.FullPromotionCongGiftOthers();
        else
            UtilityClass.FullPromotionDailyRewardGiftOthers();
        GameLink.Open(UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGift);
    }

    protected override void Enabled()
    {
        base.Enabled();
        OtherGameLink?.Node.Hide();
        NewReleaseGameLink?.Node.Hide();
        if (OtherGamesOnly == null || Data.noAds)
            return;
        AllPromotionManager.Instance?.UpdateWithoutNewRelease();
        AllPromotionManager.Instance?.LoadGameWithoutNewRelease(OtherGamesOnly, Data.newAdvancedGamePromotionDailyGift, ShowOther);
    }

    protected override void Started()
    {
        OtherGameLink?.OnClick.Add(OpenLinkWithoutNewRelease);
        NewReleaseGameLink?.OnClick.Add(OpenLinkNewRelease);
    }

    protected override void Draw()
    {
        if (!Data.noAds)
            return;
        OtherGameLink?.Node.Hide();
        NewReleaseGameLink?.Node.Hide();
    }

    private void ShowOther(bool isThere)
    {
        if (!this.Exists())
            return;
        OtherGameLink?.Node.IsOn = isThere && !Data.noAds;
        OtherGamesText?.Key = _captions[(int)UtilityData.CurrentNewAdvancedWithoutNewReleaseLinkGiftDefault];
        if (isThere)
            AllPromotionManager.Instance?.UpdateWithoutNewRelease();
        OnlyNewRelease();
    }
}
