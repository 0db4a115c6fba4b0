using Engine;

namespace Korb_Mirel;

/// <summary>Somebody who wants to be the player's friend, with both answers.</summary>
public sealed class QuorFriendRequestProfile : Component
{
    public string RequestID = "";
    public CanvasGroup? Answers;

    private string Sender => Node.Get<QuorFriendUserProfile>()!.Player.Id;

    public void AcceptFriendRequest() => Answer(profile => profile.AcceptFriendRequest(Sender, RequestID));

    public void DeclineFriendRequest() => Answer(profile => profile.DeclineFriendRequest(Sender, RequestID));

    /// <summary>The list drops the row when it hears of the answer.</summary>
    private async void Answer(Func<QuorUserProfileManager, Task<bool>> answer)
    {
        if (Scenes.Find<QuorUserProfileManager>(Node) is not { } profile)
            return;
        Answers?.Interactable = false;
        if (!await answer(profile) && this.Exists())
            Answers?.Interactable = true;
    }
}
