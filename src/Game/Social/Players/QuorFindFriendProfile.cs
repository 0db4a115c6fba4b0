using Engine;

namespace Korb_Mirel;

/// <summary>The button that sends a friend request, in the row of a player who isn't a friend yet.</summary>
public sealed class QuorFindFriendProfile : Component
{
    public Node? SendFriendRequestButton, SentRequestImageObject;

    public async void SendFriendRequest()
    {
        if (Scenes.Find<QuorUserProfileManager>(Node) is not { } profile)
            return;
        ChangeButtonState(isSent: true);
        bool isSent = await profile.SendFriendRequest(Node.Get<QuorFriendUserProfile>()!.Player.Id);
        if (this.Exists())
            ChangeButtonState(isSent);
    }

    /// <param name="isSent">Whether the other player has a request that they haven't answered yet.</param>
    public void ChangeButtonState(bool isSent)
    {
        SendFriendRequestButton?.IsOn = !isSent;
        SentRequestImageObject?.IsOn = isSent;
    }
}
