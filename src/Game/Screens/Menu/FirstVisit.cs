using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The captain asks newcomers once whether they know the town. Either answer brings free help at once; nobody can answer wrongly.</summary>
public sealed class FirstVisit : HubView, IMenuCaller
{
    public Node? DifficultPanel;

    public bool IsDue => Hub.IsFirstHourDue;

    public void Call() => DifficultPanel?.Show();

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

    /// <summary>The player's account may know the answer.</summary>
    protected override void Draw()
    {
        if (!IsDue)
            DifficultPanel?.Hide();
    }
}
