using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A tile with something else to play, for who cares to look. One that has nothing to show isn't there.</summary>
public sealed class PromotedGame : Component
{
    public Node? GamePromotionObject;
    public Picture? gamePromotionImg;
    public Label? gameTypeText;
    public Button? Link;

    private static GameData Data => DataManager.Instance.gameData;

    public void OpenFullPromotionDynamicUrl()
    {
        UtilityClass.FullPromotionName(UtilityData.currentNewAdvancedGameName);
        GameLink.Open(UtilityData.currentNewAdvancedFullPromotionLink);
    }

    protected override void Started() => Link?.OnClick.Add(OpenFullPromotionDynamicUrl);

    protected override void Enabled()
    {
        GamePromotionObject?.Hide();
        if (!Data.noAds && !CurrentActiveChallenge.IsInChallenge && gamePromotionImg != null) // A tap would lose the challenge.
            AllPromotionManager.Instance.Alive()?.LoadGame(gamePromotionImg, Data.newAdvancedGamePromotion, UpdateFullPromotionUI);
    }

    private void UpdateFullPromotionUI(bool isThere)
    {
        if (!this.Exists())
            return;
        GamePromotionObject?.IsOn = isThere && !Data.noAds;
        gameTypeText?.Key = DataManager.locaticationGameText[(int)UtilityData.defaultFullPromotionType];
    }
}
