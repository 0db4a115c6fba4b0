using Engine;

namespace Korb_Mirel;

/// <summary>The button that sends a friend request or accepts one, in the row of a player who isn't a friend yet.</summary>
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
    /// <param name="askKey">The key of the button's text; null to keep the present one.</param>
    public void ChangeButtonState(bool isSent, string? askKey = null)
    {
        if (askKey != null)
            SendFriendRequestButton?.Find<Label>()?.Key = askKey;
        SendFriendRequestButton?.IsOn = !isSent;
        SentRequestImageObject?.IsOn = isSent;
    }
}
