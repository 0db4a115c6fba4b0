using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// What follows when the player has joined another player's server and the menu has loaded again: they become friends with the sender of the invitation by
/// which they have come, or see their friends there. Players without any see who is there.
/// </summary>
public sealed class HarbourArrival : Component
{
    public QuorUserProfileManager? Profile;

    /// <summary>Asks the player whether to be friends with the sender of the invitation.</summary>
    public Node? Question;
    public Label? QuestionText;

    // Kept while the menu loads again.
    private static bool _hasJoined, _isByLink;
    private static AddFriendsShareData _inviter = new(); // The sender of the invitation. Its playerId is empty if there was none.

    /// <summary>Remembers by what the player has joined a server. Called before the menu loads again.</summary>
    /// <param name="address">The server's address or an invitation's link.</param>
    /// <param name="isByLink">Whether the player has opened the invitation outside the game. They then become friends with its sender at once.</param>
    public static void Prepare(string address, bool isByLink)
    {
        _inviter = ShareToken.Read<AddFriendsShareData>(ShareToken.InLink(address)) ?? new();
        (_hasJoined, _isByLink) = (true, isByLink);
    }

    /// <summary>
    /// Lets the menu offer the friendship of an invitation when it loads next, if the player hasn't answered to it yet. Called when they have used a code from
    /// their other machine in place of a new name.
    /// </summary>
    public static void Resume() => _hasJoined |= _inviter.playerId != "";

    /// <summary>Signs the player in on the server that they have just joined, and offers friendship with the invitation's sender.</summary>
    /// <returns>False if the player hasn't just joined a server. Then nothing happens.</returns>
    public bool TryBegin()
    {
        if (!_hasJoined)
            return false;
        _hasJoined = false;
        AutoOpenQueue.Cancel();
        _ = Profile?.CheckOnPlayerNotCreated(OfferFriendship);
        return true;
    }

    /// <summary>
    /// Offers friendship with the invitation's sender if the player hasn't answered to that yet, because they have closed the question for a name before.
    /// </summary>
    /// <returns>False if no invitation waits. Then nothing happens.</returns>
    public bool TryOffer()
    {
        if (_inviter.playerId == "" || DataManager.Instance.Harbour.State != HarbourState.Joined)
            return false;
        OfferFriendship();
        return true;
    }

    /// <summary>
    /// Makes the player friends with the sender of the invitation, and lists their friends. If the invitation doesn't allow that, as in older versions, sends a
    /// friend request.
    /// </summary>
    public async void Accept()
    {
        Question?.Hide();
        AddFriendsShareData inviter = _inviter;
        _inviter = new();
        if (Profile is not { } profile)
            return;
        BackKey? from = BackKey.OpenPage;
        if (!await profile.BeFriends(inviter.playerId, inviter.invitation))
            await profile.SendFriendRequest(inviter.playerId); // Invitations of older versions have no token, so a request is sent.
        else if (BackKey.OpenPage == from)
            profile.ShowUserFriendsPage();
    }

    /// <summary>Closes the question about the invitation, and lists the players on this server instead.</summary>
    public void Refuse()
    {
        Question?.Hide();
        _inviter = new();
        Profile?.ShowFindFriendsPage();
    }

    private async void OfferFriendship()
    {
        InvitationLink.Forget();
        if (_isByLink && _inviter.playerId != "")
        {
            Accept(); // The player has opened the invitation outside the game: that is a yes.
        }
        else if (_inviter.playerId != "" && await PlayerDirectory.Find(_inviter.playerId) is { } player && this.Exists())
        {
            QuestionText?.Text = LocalizationManager.Localize("Harbour_Invites", player.Name);
            Question?.Show();
        }
        else
        {
            await DataManager.Instance.CheckQuorUserProfile();
            if (!this.Exists() || BackKey.IsAnyShown)
                return; // The player has gone on to another page.
            if (QuorUserProfileData.PlayerFriends.Count > 0)
                Profile?.ShowUserFriendsPage();
            else
                Profile?.ShowFindFriendsPage();
        }
    }
}
