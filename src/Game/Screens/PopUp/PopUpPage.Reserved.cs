// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its class.
namespace Korb_Mirel;

public sealed partial class PopUpPage
{
    public void OnClickClaimFreeOfferPackExpert()
    {
        Close();
        Hub.OnClaimDifficultPanelExpert();
    }

    public void SetPuzzleSkipText(string price) => puzzleSkipText?.Text = price;

    public void SetSolvingSkipText(string price) => solvingSkipText?.Text = price;
}
