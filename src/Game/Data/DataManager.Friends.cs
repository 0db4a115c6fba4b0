// Requests to the server about friends and challenges. If one fails, nothing changes.
using Engine;
using Platform;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private int _lastFriendsRequest, _shownFriendsRequest; // Numbers of the last request for the friends, and of the one whose answer is in use.

    /// <summary>Raised when the player's friends were loaded again, because they, their names and avatars may have changed.</summary>
    internal event Action? FriendsLoaded;

    /// <summary>Makes the player friends with another player, whose invitation or request they have accepted, and notifies that one.</summary>
    /// <param name="other">The other player's id.</param>
    /// <param name="invitation">The code in the link by which the other player has invited them; empty if the other player has sent a request instead.</param>
    /// <returns>Whether they have become friends now. False if they were friends before, or if the server doesn't answer.</returns>
    public async Task<bool> AddFriendInDB(string other, string invitation = "")
    {
        if (Account.PlayerId == "")
            return false;
        WebReply reply = await Send(DatabaseLink.URLAddFriendsInDBLink, ("PlayerID", Account.PlayerId), ("FriendPlayerID", other), ("Invitation", invitation));
        if (!reply.IsGood || reply.Text != "Added Friend")
            return false;
        QuorFirebaseManager.Notify(other, NotificationRequestType.FriendAdded);
        await CheckQuorUserProfile();
        return true;
    }

    /// <summary>
    /// Loads the player's friends from the server. If it doesn't answer, the present list of friends stays; also if the answer to a later call has come first.
    /// </summary>
    /// <returns>Whether the server has answered. False also if the player isn't signed in there, or has joined another one meanwhile.</returns>
    public async Task<bool> CheckQuorUserProfile()
    {
        string player = Account.PlayerId; // Another one on each server.
        if (player == "")
            return false;
        int request = ++_lastFriendsRequest;
        WebReply reply = await Send(DatabaseLink.URLGetFriendsListFromDBLink, ("PlayerID", player));
        if (!reply.IsGood || player != Account.PlayerId)
            return false;
        if (request < _shownFriendsRequest)
            return true;
        _shownFriendsRequest = request;
        QuorUserProfileData.PlayerFriends.Clear();
        if (reply.Text != "You Have No Friends")
        {
            foreach (string[] friend in QuorUserProfileData.Records(reply.Text))
                QuorUserProfileData.PlayerFriends.TryAdd(friend[0], string.Join(PlayerText.FieldSeparator, friend));
            ChatManager.Instance.Alive()?.Initialize();
        }

        FriendsLoaded?.Invoke();
        return true;
    }

    /// <summary>
    /// Whether there is any other player on the server on which players meet. Asks the server only if the game has loaded none yet. False if the server doesn't
    /// answer, or if the player isn't signed in there.
    /// </summary>
    public async Task<bool> HasOtherPlayers()
    {
        OrderedDictionary<string, string> all = QuorUserProfileData.PlayersInWorldRank;
        if (all.Count > 1 || QuorUserProfileData.PlayerFriends.Count > 0)
            return true;
        if (!Account.IsSignedIn)
            return false;
        WebReply reply = await Send(
            DatabaseLink.URLGetAllPlayersRankFromDBLink, ("PlayerID", Account.PlayerId), ("SearchBy", "00"), ("PlayerCountry", ""), ("PlayerState", ""), ("PlayerCity", ""));
        return reply.IsGood && QuorUserProfileData.Records(reply.Text).Skip(1).Any();
    }

    /// <summary>Whether the player is alone on a server that isn't open to others. Asks it only if that isn't known yet.</summary>
    public async Task<bool> IsAlone() => Harbour.State == HarbourState.Alone && !await HasOtherPlayers();

    /// <summary>
    /// Tells the server once more, in the background, of a challenge that was just sent to a friend. In spite of the name, this changes nothing there: the
    /// server has saved the challenge when it was sent, and only answers whether it knows it.
    /// </summary>
    /// <param name="playerId">The friend's id.</param>
    public void AddChallengeToDB(string playerId, ChallengeFriends challenge) => SendWithoutWaiting(
        DatabaseLink.URLAddChallengeLink,
        ("ChallengeID", challenge.ChallengeID ?? ""), ("PlayerID", playerId), ("ChallengerID", challenge.ChallengerID), ("LevelNo", $"{challenge.LevelNo}"),
        ("TargetName", challenge.TargetName), ("TargetTimer", $"{(int)challenge.TargetTimer}"), ("TargetType", challenge.TargetType),
        ("ChallengeDescription", challenge.ChallengeDescription), ("ChallengeStatus", challenge.ChallengeStatus));
}
