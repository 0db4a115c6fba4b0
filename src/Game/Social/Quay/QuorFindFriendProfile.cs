using Engine;

namespace Korb_Mirel;

/// <summary>Somebody who isn't a friend yet, and can be asked.</summary>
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

    /// <param name="isSent">They were asked, and haven't answered yet.</param>
    public void ChangeButtonState(bool isSent)
    {
        SendFriendRequestButton?.IsOn = !isSent;
        SentRequestImageObject?.IsOn = isSent;
    }
}
