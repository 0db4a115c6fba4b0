namespace Korb_Mirel;

/// <summary>What a notification to another player is about. The server and other versions of the game know these names, so they can't change.</summary>
public enum NotificationRequestType
{
    Borrow, // The sender asks for a present.
    Donate, // The sender has given a present.
    Claim, // The sender has taken a present.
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

/// <summary>A notification to another player.</summary>
public sealed class NotificationData
{
    public string ReceiverPlayerID = "";
    public string SenderPlayerName = "";
    public NotificationRequestType RequestType;

    // Only for Borrow, Donate and Claim: the currency, such as "Gold Coin", and how much of it.
    public string RequestCoinKey = "";
    public int Amount;
}
