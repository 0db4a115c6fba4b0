using Engine;

namespace Korb_Mirel;

/// <summary>The button in a friend's row that sends them the chosen challenge.</summary>
public sealed class ChallengeLevelFriendsItem : Component
{
    public CanvasGroup? ChallengeButton;
    public Label? Status;

    public string UserID => Node.Get<QuorFriendUserProfile>()!.Player.Id;

    public void SendChallenge() => _ = Node.FindAbove<FriendsToChallenge>()?.Challenge(UserID);

    /// <param name="canSend">Whether a challenge is chosen, and the friend neither has it nor is getting it now.</param>
    /// <param name="isSent">Whether the friend has the challenge.</param>
    public void ShowState(bool canSend, bool isSent)
    {
        ChallengeButton?.Interactable = canSend;
        Status?.Key = isSent ? "Quor_C_Sent" : "Quor_C_Challenge";
    }
}
