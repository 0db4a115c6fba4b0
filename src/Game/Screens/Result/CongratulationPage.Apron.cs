using Engine;

namespace Korb_Mirel;

/// <summary>What lies on the apron of the stage when all else is over: the key, and after it whether the level was liked. Never both.</summary>
public sealed partial class CongratulationPage
{
    public Node? reviewObj;
    public Button? reviewYesBtn, reviewNoBtn;

    private void ShowApron()
    {
        KeyClaim?.IsOn = Data.IsKeyDue;
        CheckLevelCompleted();
        CheckCanShowReviewInGamePopUp();
        CheckIsWhichRewardToShow();
    }

    /// <summary>Asked after each level until the player has said yes. Who has skipped it can't tell, and after the first one nobody knows yet.</summary>
    public void CheckCanShowReviewInGamePopUp() =>
        reviewObj?.IsOn = !Data.CanShowRateUs && Data.congratulationPageId != Skipped && KeyClaim is not { IsOn: true } && Hub.GetTotalLevelsCompleted() > 1;

    public void ShowReview()
    {
        Data.CanShowRateUs = true;
        Hub.SaveGameData();
        HideReviewPopUp();
        InAppReviewManager.Instance.Alive()?.RequestReview();
    }

    public void HideReviewPopUp() => reviewObj?.Hide();
}
