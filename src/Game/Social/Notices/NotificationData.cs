namespace Korb_Mirel;

/// <summary>What players tell each other by short notices. Its names are sent.</summary>
public enum NotificationRequestType
{
    Borrow,
    Donate,
    Claim,
    ChallengeFriends,
    AcceptChallengeFriends,
    DeclineChallengeFriends,
    RetryChallengeFriends,
    ChallengeFriendsVictory,
    ChallengeFriendsDefeat,
    ChallengeFriendsQuit,
    FriendAdded,
    FriendRequest,
    Chat,
}

/// <summary>A notice to another player.</summary>
public sealed class NotificationData
{
    public string ReceiverPlayerID = "";
    public string SenderPlayerName = "";
    public NotificationRequestType RequestType;

    // Of presents and wishes.
    public string RequestCoinKey = "";
    public int Amount;
}
