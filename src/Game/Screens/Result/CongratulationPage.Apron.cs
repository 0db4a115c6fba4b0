using Engine;

namespace Korb_Mirel;

/// <summary>What lies on the apron of the stage when all else is over: the key, and whether the level was liked.</summary>
public sealed partial class CongratulationPage
{
    public Node? reviewObj;
    public Button? reviewYesBtn, reviewNoBtn;

    private void ShowApron()
    {
        KeyClaim?.IsOn = _isKeyDue;
        CheckLevelCompleted();
        CheckCanShowReviewInGamePopUp();
        CheckIsWhichRewardToShow();
    }

    /// <summary>Asked after each level until the player has said yes; who has skipped it can't tell.</summary>
    public void CheckCanShowReviewInGamePopUp() => reviewObj?.IsOn = !Data.CanShowRateUs && Data.congratulationPageId != Skipped;

    public void ShowReview()
    {
        Data.CanShowRateUs = true;
        Hub.SaveGameData();
        HideReviewPopUp();
        InAppReviewManager.Instance.Alive()?.RequestReview();
    }

    public void HideReviewPopUp() => reviewObj?.Hide();
}
