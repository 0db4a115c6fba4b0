namespace Korb_Mirel;

/// <summary>
/// The addresses at which the server answers requests about players, friends, ranks and challenges. Empty until the server has started. They change when the
/// player joins another server.
/// </summary>
public static class DatabaseLink
{
    public static string URLAddNewPlayerToDBLink = "";
    public static string URLUpdatePlayerInDBLink = "";
    public static string URLGetPlayerFromDBLink = "";
    public static string URLSearchPlayerInDBLink = "";
    public static string URLCheckPlayerDeviceIDIsInDBLink = "";
    public static string URLAddPlayerDeviceIDInDBLink = "";
    public static string URLAddFriendsInDBLink = "";
    public static string URLGetFriendsListFromDBLink = "";
    public static string URLGetAllPlayersListFromDBLink = "";
    public static string URLGetFCMManagerLink = "";
    public static string URLGetPlayerTokenIDLink = "";
    public static string URLAddPlayerTokenIDLink = "";
    public static string URLAddChallengeLink = "";
    public static string URLUpdateChallengeLink = "";
    public static string URLAddFriendRequestInDBLink = "";
    public static string URLGetFriendRequestFromDBLink = "";
    public static string URLUpdateFriendRequestInDBLink = "";
    public static string URLRemoveFriendsInDBLink = "";
    public static string URLDeletePlayerInDBLink = "";
    public static string URLGetPlayerRankFromDBLink = "";
    public static string URLGetAllPlayersRankFromDBLink = "";
    public static string URLUpdatePlayerGoldCoinCountInDBLink = "";
    public static string URLUpdatePlayerLocationInDBLink = "";
    public static string URLGetPlayerChallengeClaimCountFromDB = "";
    public static string URLUpdatePlayerChallengeClaimCountInDB = "";
    public static string URLGetChallengesFromDB = "";
    public static string URLUpdateADBlockUserInDB = "";
    public static string URLGetPlayerChallengeInfoFromDB = "";

    /// <summary>Sets all addresses to those of a server.</summary>
    /// <param name="harbour">The server's address, such as "http://192.168.0.12:7160".</param>
    internal static void Use(string harbour)
    {
        string At(string page) => $"{harbour}/vespary/new/{page}.php";
        URLAddNewPlayerToDBLink = At("addplayer");
        URLUpdatePlayerInDBLink = At("updateplayer");
        URLGetPlayerFromDBLink = At("getplayer");
        URLSearchPlayerInDBLink = At("findplayer");
        URLCheckPlayerDeviceIDIsInDBLink = At("checkplayerdeviceid");
        URLAddPlayerDeviceIDInDBLink = At("addplayerdeviceid");
        URLAddFriendsInDBLink = At("addfriend");
        URLGetFriendsListFromDBLink = At("getfriends");
        URLGetAllPlayersListFromDBLink = At("findfriends");
        URLGetFCMManagerLink = harbour + "/vespary/fcmnot.php";
        URLGetPlayerTokenIDLink = At("getplayertokenid");
        URLAddPlayerTokenIDLink = At("adduser");
        URLAddChallengeLink = At("addchallenge");
        URLUpdateChallengeLink = At("updatechallenge");
        URLAddFriendRequestInDBLink = At("addfriendrequest");
        URLGetFriendRequestFromDBLink = At("getfriendrequest");
        URLUpdateFriendRequestInDBLink = At("updatefriendrequest");
        URLRemoveFriendsInDBLink = At("removefriend");
        URLDeletePlayerInDBLink = At("deleteplayer");
        URLGetPlayerRankFromDBLink = At("getplayerfriendrank");
        URLGetAllPlayersRankFromDBLink = At("getallplayersfriendsrank");
        URLUpdatePlayerGoldCoinCountInDBLink = At("updateplayergoldcoincount");
        URLUpdatePlayerLocationInDBLink = At("updateplayerlocation");
        URLGetPlayerChallengeClaimCountFromDB = At("getplayerchallengeclaimcount");
        URLUpdatePlayerChallengeClaimCountInDB = At("updateplayerchallengeclaimcount");
        URLGetChallengesFromDB = At("getchallenges");
        URLUpdateADBlockUserInDB = At("updateadblockuser");
        URLGetPlayerChallengeInfoFromDB = At("getchallengestatus");
    }
}
