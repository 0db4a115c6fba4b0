using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Asks new players once whether they are beginners or experts. Either answer brings free help at once, for beginners longer.</summary>
public sealed class FirstVisit : PlayerDataView, IAutoOpenPage
{
    public Node? DifficultPanel;

    public bool IsDue => Hub.IsNewPlayerHelpDue;

    public void AutoOpen() => DifficultPanel?.Show();

    public void OnDifficultyBeginner()
    {
        Hub.OnClaimDifficultPackBeginner();
        UtilityClass.AnalyticsDifficultyBeginner();
        DifficultPanel?.Hide();
    }

    public void OnDifficultyExpert()
    {
        Hub.OnClaimDifficultPanelExpert();
        UtilityClass.AnalyticsDifficultyExpert();
        DifficultPanel?.Hide();
    }

    /// <summary>Closes the question if it was answered meanwhile, as by a save that came from the player's account.</summary>
    protected override void Draw()
    {
        if (!IsDue)
            DifficultPanel?.Hide();
    }
}
