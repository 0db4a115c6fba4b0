using Engine;

namespace Korb_Mirel;

/// <summary>The button in a friend's row that sends them the chosen challenge.</summary>
public sealed class ChallengeLevelFriendsItem : Component
{
    public CanvasGroup? ChallengeButton;
    public Label? Status;

    public string UserID => Node.Get<QuorFriendUserProfile>()!.Player.Id;

    public void SendChallenge() => _ = Node.FindAbove<FriendsToChallenge>()?.Challenge(UserID);

    /// <param name="isOffered">Whether a challenge is chosen that could be sent.</param>
    public void ShowState(bool isOffered, bool isSent)
    {
        ChallengeButton?.Interactable = isOffered && !isSent;
        Status?.Key = isSent ? "Quor_C_Sent" : "Quor_C_Challenge";
    }
}
