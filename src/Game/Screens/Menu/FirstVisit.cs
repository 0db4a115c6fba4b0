using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Dialog that asks new players whether they are beginners or experts. Then hints and other helps in levels are free for some time: an hour for beginners,
/// 15 minutes for experts. A player who closes it without an answer gets neither, and is asked again at the next start of the game.
/// </summary>
public sealed class FirstVisit : PlayerDataView, IAutoOpenPage
{
    public Node? DifficultPanel;

    public bool IsDue => Hub.IsNewPlayerHelpDue && !Hub.WasFirstVisitAsked;

    public bool IsBeforeFirstLevel => true;

    public void AutoOpen()
    {
        Hub.WasFirstVisitAsked = true;
        DifficultPanel?.Show();
    }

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

    /// <summary>Closes the dialog if the player has said by now whether they are a beginner: their record may have come from another computer.</summary>
    protected override void Draw()
    {
        if (!Hub.IsNewPlayerHelpDue)
            DifficultPanel?.Hide();
    }
}
