using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The captain asks newcomers once whether they know the town. Either answer brings free help at once; nobody can answer wrongly.</summary>
public sealed class FirstVisit : Component, IMenuCaller
{
    public Node? DifficultPanel;
    public PopUpPage? popPopPage;

    private static DataManager Hub => DataManager.Instance;

    public bool IsDue => Hub.IsFirstHourDue;

    public void Call() => DifficultPanel?.Show();

    public void OnDifficultyBeginner()
    {
        Hub.OnClaimDifficultPackBeginner();
        UtilityClass.AnalyticsDifficultyBeginner();
        Hand(PopUpPageID.SHOW_OFFER_PACK_BEGINNER);
    }

    public void OnDifficultyExpert()
    {
        Hub.OnClaimDifficultPanelExpert();
        UtilityClass.AnalyticsDifficultyExpert();
        Hand(PopUpPageID.SHOW_OFFER_PACK_EXPERT);
    }

    private void Hand(PopUpPageID present)
    {
        DifficultPanel?.Hide();
        popPopPage?.CustomShowGoldPopUp(present);
    }
}
