using System.Globalization;
using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>What the hub asks the harbour about friends and challenges. Nobody waits for it, and trouble changes nothing.</summary>
public sealed partial class DataManager
{
    /// <summary>Makes both friends. Whoever came by a link was asked before.</summary>
    /// <returns>Whether they are friends now who weren't before.</returns>
    public async Task<bool> AddFriendInDB(string other)
    {
        if (Account.PlayerId == "")
            return false;
        WebReply reply = await Send(DatabaseLink.URLAddFriendsInDBLink, ("PlayerID", Account.PlayerId), ("FriendPlayerID", other));
        if (!reply.IsGood || reply.Text != "Added Friend")
            return false;
        await CheckQuorUserProfile();
        return true;
    }

    /// <summary>Asks who the friends are. Without an answer, those that are known stay.</summary>
    public async Task CheckQuorUserProfile()
    {
        if (Account.PlayerId == "")
            return;
        WebReply reply = await Send(DatabaseLink.URLGetFriendsListFromDBLink, ("PlayerID", Account.PlayerId));
        if (!reply.IsGood)
            return;
        QuorUserProfileData.PlayerFriends.Clear();
        if (reply.Text == "You Have No Friends")
            return;
        foreach (string[] friend in QuorUserProfileData.Records(reply.Text))
            QuorUserProfileData.PlayerFriends.TryAdd(friend[0], string.Join(PlayerText.FieldSeparator, friend));
    }

    /// <summary>Ids, names and avatars, in one order.</summary>
    public static void GetFriendsData(out List<string> ids, out List<string> names, out List<int> avatars)
    {
        string[][] friends = [.. QuorUserProfileData.PlayerFriends.Values.Select(friend => friend.Split(PlayerText.FieldSeparator)).Where(friend => friend.Length >= 3)];
        ids = [.. friends.Select(friend => friend[0])];
        names = [.. friends.Select(friend => friend[1])];
        avatars = [.. friends.Select(friend => int.TryParse(friend[2], CultureInfo.InvariantCulture, out int avatar) ? avatar : 0)];
    }

    /// <param name="playerId">Who is challenged.</param>
    public void AddChallengeToDB(string playerId, ChallengeFriends challenge) => Tell(
        DatabaseLink.URLAddChallengeLink,
        ("ChallengeID", challenge.ChallengeID ?? ""), ("PlayerID", playerId), ("ChallengerID", challenge.ChallengerID), ("LevelNo", $"{challenge.LevelNo}"),
        ("TargetName", challenge.TargetName), ("TargetTimer", $"{(int)challenge.TargetTimer}"), ("TargetType", challenge.TargetType),
        ("ChallengeDescription", challenge.ChallengeDescription), ("ChallengeStatus", challenge.ChallengeStatus));

    /// <param name="playerId">Who was challenged.</param>
    public void UpdateChallengeStatus(string playerId, ChallengeFriends challenge) => Tell(
        DatabaseLink.URLUpdateChallengeLink,
        ("ChallengeID", challenge.ChallengeID ?? ""), ("PlayerID", playerId), ("ChallengerID", challenge.ChallengerID), ("LevelNo", $"{challenge.LevelNo}"),
        ("ChallengeStatus", challenge.ChallengeStatus));
}
