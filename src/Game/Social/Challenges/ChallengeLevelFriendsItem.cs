using Engine;

namespace Korb_Mirel;

/// <summary>A friend who can be challenged.</summary>
public sealed class ChallengeLevelFriendsItem : Component
{
    public CanvasGroup? ChallengeButton;
    public Label? Status;

    public string UserID => Node.Get<QuorFriendUserProfile>()!.Player.Id;

    public void SendChallenge() => _ = Node.FindAbove<FriendsToChallenge>()?.Challenge(UserID);

    public void ShowState(bool isOffered, bool isSent)
    {
        ChallengeButton?.Interactable = isOffered && !isSent;
        Status?.Key = isSent ? "Quor_C_Sent" : "Quor_C_Challenge";
    }
}
