using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// A picture that recommends a chapter or small game, and opens it when it is clicked. Hidden if there is nothing to recommend, during a friend's challenge,
/// and for players who have bought days without ads.
/// </summary>
public sealed class PromotedGame : PlayerDataView
{
    private const float LateTouchSeconds = 1.5f;

    public Node? GamePromotionObject;
    public Picture? gamePromotionImg;
    public Label? gameTypeText;
    public Button? Link;

    /// <summary>
    /// Covers the picture at first. Whoever presses Escape in a level and plays on without having seen the question would otherwise be led out of the level.
    /// </summary>
    public LateTouches? Late;

    private (string Name, string Link) _game;

    private static GameData Data => Hub.gameData;

    public void OpenFullPromotionDynamicUrl()
    {
        UtilityClass.FullPromotionName(_game.Name);
        GameLink.Open(_game.Link);
    }

    protected override void Started() => Link?.OnClick.Add(OpenFullPromotionDynamicUrl);

    protected override void Enabled()
    {
        base.Enabled();
        GamePromotionObject?.Hide();
        if (Scenes.Active.Name == UtilityData.MirelAnimationPage)
            return; // At the first start, the link would skip the questions that the player has to answer.
        if (!Data.noAds && !CurrentActiveChallenge.IsInChallenge && gamePromotionImg != null) // Leaving the level for the link would lose the challenge.
            AllPromotionManager.Instance.Alive()?.LoadGame(gamePromotionImg, Data.newAdvancedGamePromotion, UpdateFullPromotionUI);
    }

    protected override void Draw()
    {
        if (Data.noAds)
            GamePromotionObject?.Hide();
    }

    private void UpdateFullPromotionUI(bool isThere)
    {
        if (!this.Exists())
            return;
        GamePromotionObject?.IsOn = isThere && !Data.noAds;
        Late?.TakeFor(LateTouchSeconds);
        _game = (UtilityData.currentNewAdvancedGameName, UtilityData.currentNewAdvancedFullPromotionLink);
        gameTypeText?.Key = DataManager.locaticationGameText[(int)UtilityData.defaultFullPromotionType];
    }
}
