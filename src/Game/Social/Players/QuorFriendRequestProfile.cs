using Engine;

namespace Korb_Mirel;

/// <summary>The buttons in the row of a received friend request, which accept and decline it.</summary>
public sealed class QuorFriendRequestProfile : Component
{
    public string RequestID = "";
    public CanvasGroup? Answers;

    private string Sender => Node.Get<QuorFriendUserProfile>()!.Player.Id;

    public void AcceptFriendRequest() => Answer(profile => profile.AcceptFriendRequest(Sender, RequestID));

    public void DeclineFriendRequest() => Answer(profile => profile.DeclineFriendRequest(Sender, RequestID));

    /// <summary>
    /// Sends the player's answer to the request. The buttons are disabled meanwhile. Once the server has the answer, the list removes this row; if that fails,
    /// the buttons are enabled again.
    /// </summary>
    /// <param name="answer">Sends the answer, and returns whether the server has it.</param>
    private async void Answer(Func<QuorUserProfileManager, Task<bool>> answer)
    {
        if (Scenes.Find<QuorUserProfileManager>(Node) is not { } profile)
            return;
        Answers?.Interactable = false;
        if (!await answer(profile) && this.Exists())
            Answers?.Interactable = true;
    }
}
