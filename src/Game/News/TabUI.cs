using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The three tabs of the news page: recommended, trending and new games.</summary>
public sealed class TabUI : Component
{
    public List<Node> tabs = []; // Recommended, trending, new.
    public Button? recommendedGamesBtn, TrendingGamesBtn, NewRelease;
    public Label? recommendedGamesText, TrendingGamesText, newReleaseText;

    /// <summary>The buttons of the tabs. If there is only one tab, its name is shown as a heading in their place.</summary>
    public Node? Tabs, Heading;

    private const float Unlit = 0.6f;

    private static readonly SkiaSharp.SKColor _lit = new(0xa9, 0xcf, 0x78);

    public int currentState { get; private set; }

    private static bool HasNews => GameLink.Read(UtilityData.defaultPromotionImgUrl) is { IsAvailable: true };

    public void ChangeToRecommendedGames() => Open(0, recommendedGamesText);

    public void ChangeToTrendingGames() => Open(1, TrendingGamesText);

    public void ChangeToNewRelease() => Open(2, newReleaseText);

    public void ChangeUI(int id)
    {
        tabs[currentState].Hide();
        tabs[id].Show();
        currentState = id;
    }

    protected override void Started()
    {
        recommendedGamesBtn?.OnClick.Add(ChangeToRecommendedGames);
        TrendingGamesBtn?.OnClick.Add(ChangeToTrendingGames);
        NewRelease?.OnClick.Add(ChangeToNewRelease);
        if (HasNews)
            ChangeToNewRelease();
        else
            ChangeToRecommendedGames();
    }

    /// <summary>
    /// Shows the tab for new releases only if there is one. The server tells that a moment after the game's start, so it may appear only when the page opens
    /// again.
    /// </summary>
    protected override void Enabled()
    {
        NewRelease?.Node.IsOn = HasNews;
        bool hasSeveral = HasNews || TrendingGamesBtn is { Node.IsOn: true };
        Tabs?.IsOn = hasSeveral;
        Heading?.IsOn = !hasSeveral;
    }

    private void Open(int id, Label? lit)
    {
        ChangeUI(id);
        foreach (Label? label in (Label?[])[recommendedGamesText, TrendingGamesText, newReleaseText])
        {
            label?.Colour = label == lit ? _lit : SkiaSharp.SKColors.White;
            label?.Node.Parent?.Alpha = label == lit ? 1 : Unlit;
        }
    }
}
