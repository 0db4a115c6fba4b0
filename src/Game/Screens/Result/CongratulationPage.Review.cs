using Engine;

namespace Korb_Mirel;

// What appears after the stars: the key for the level, or the question whether the player likes the game; and sometimes a special offer.
public sealed partial class CongratulationPage
{
    public Node? reviewObj;
    public Button? reviewYesBtn, reviewNoBtn;

    /// <summary>
    /// Shows the button to take the key for the completed level, which can be exchanged for gold. If there is no key to take, shows the question whether the
    /// player likes the game, if <see cref="CheckCanShowReviewInGamePopUp"/> allows that. Also shows a page for a round number of completed levels, and a
    /// special offer, if they are due. Shows nothing of this after a friend's challenge, because it would cover the challenge's result.
    /// </summary>
    private void ShowKeyAndReview()
    {
        if (CurrentActiveChallenge.IsInChallenge)
            return;
        KeyClaim?.IsOn = Data.IsKeyDue;
        CheckLevelCompleted();
        CheckCanShowReviewInGamePopUp();
        CheckIsWhichRewardToShow();
    }

    /// <summary>
    /// Shows or hides the question whether the player likes the game. It is shown until they have once said yes, or given stars in the dialog of
    /// <see cref="InAppReviewManager"/>; stars given on the map don't count. It isn't shown after a skipped level, after the player's very first level, or
    /// beside a key to take.
    /// </summary>
    public void CheckCanShowReviewInGamePopUp() =>
        reviewObj?.IsOn = !Data.CanShowRateUs && Data.congratulationPageId != LevelEnd.Skipped && KeyClaim is not { IsOn: true }
            && Hub.GetTotalLevelsCompleted() > 1;

    /// <summary>Opens the dialog for rating the chapter, because the player has said that they like the game. They are never asked again.</summary>
    public void ShowReview()
    {
        Data.CanShowRateUs = true;
        Hub.SaveGameData();
        HideReviewPopUp();
        InAppReviewManager.Instance.Alive()?.RequestReview();
    }

    public void HideReviewPopUp() => reviewObj?.Hide();
}
