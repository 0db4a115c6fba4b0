using Engine;

namespace Korb_Mirel;

// What appears after the stars: the key to collect or else the question whether the player likes the game, and an offer.
public sealed partial class CongratulationPage
{
    public Node? reviewObj;
    public Button? reviewYesBtn, reviewNoBtn;

    private void ShowKeyAndReview()
    {
        KeyClaim?.IsOn = Data.IsKeyDue;
        CheckLevelCompleted();
        CheckCanShowReviewInGamePopUp();
        CheckIsWhichRewardToShow();
    }

    /// <summary>
    /// Asks whether the player likes the game, unless they have said yes before. Not after a skipped level or the very first one, nor beside a key to collect.
    /// </summary>
    public void CheckCanShowReviewInGamePopUp() =>
        reviewObj?.IsOn = !Data.CanShowRateUs && Data.congratulationPageId != Skipped && KeyClaim is not { IsOn: true } && Hub.GetTotalLevelsCompleted() > 1;

    /// <summary>Opens the rating dialog. After that, the question doesn't appear again.</summary>
    public void ShowReview()
    {
        Data.CanShowRateUs = true;
        Hub.SaveGameData();
        HideReviewPopUp();
        InAppReviewManager.Instance.Alive()?.RequestReview();
    }

    public void HideReviewPopUp() => reviewObj?.Hide();
}
