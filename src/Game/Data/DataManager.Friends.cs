using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>What the hub asks the harbour about friends and challenges. Nobody waits for it, and trouble changes nothing.</summary>
public sealed partial class DataManager
{
    /// <summary>Makes both friends. Whoever came by a link was asked before.</summary>
    /// <param name="invitation">From the other's link; empty if they have sent a request.</param>
    /// <returns>Whether they are friends now who weren't before.</returns>
    public async Task<bool> AddFriendInDB(string other, string invitation = "")
    {
        if (Account.PlayerId == "")
            return false;
        WebReply reply = await Send(DatabaseLink.URLAddFriendsInDBLink, ("PlayerID", Account.PlayerId), ("FriendPlayerID", other), ("Invitation", invitation));
        if (!reply.IsGood || reply.Text != "Added Friend")
            return false;
        await CheckQuorUserProfile();
        return true;
    }

    /// <summary>Asks who the friends are. Without an answer, those that are known stay.</summary>
    /// <returns>Whether there was one.</returns>
    public async Task<bool> CheckQuorUserProfile()
    {
        if (Account.PlayerId == "")
            return false;
        WebReply reply = await Send(DatabaseLink.URLGetFriendsListFromDBLink, ("PlayerID", Account.PlayerId));
        if (!reply.IsGood)
            return false;
        QuorUserProfileData.PlayerFriends.Clear();
        if (reply.Text == "You Have No Friends")
            return true;
        foreach (string[] friend in QuorUserProfileData.Records(reply.Text))
            QuorUserProfileData.PlayerFriends.TryAdd(friend[0], string.Join(PlayerText.FieldSeparator, friend));
        ChatManager.Instance.Alive()?.Initialize();
        return true;
    }

    /// <summary>Whether the harbour's book knows anybody else.</summary>
    public async Task<bool> HasCompany()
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

    /// <param name="playerId">Who is challenged.</param>
    public void AddChallengeToDB(string playerId, ChallengeFriends challenge) => Tell(
        DatabaseLink.URLAddChallengeLink,
        ("ChallengeID", challenge.ChallengeID ?? ""), ("PlayerID", playerId), ("ChallengerID", challenge.ChallengerID), ("LevelNo", $"{challenge.LevelNo}"),
        ("TargetName", challenge.TargetName), ("TargetTimer", $"{(int)challenge.TargetTimer}"), ("TargetType", challenge.TargetType),
        ("ChallengeDescription", challenge.ChallengeDescription), ("ChallengeStatus", challenge.ChallengeStatus));
}
