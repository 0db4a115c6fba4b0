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
