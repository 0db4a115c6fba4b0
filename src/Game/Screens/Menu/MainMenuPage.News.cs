using Zeph;

namespace Korb_Mirel;

/// <summary>Opens the page that a notice of another player is about.</summary>
public sealed partial class MainMenuPage
{
    public void OnClickNotification()
    {
        string type = UtilityData.NotificationType;
        UtilityData.NotificationType = "";
        if (Hub.userData.PlayerID == "" || Node.Get<MainMenuUpdated>() is not { } menu)
            return;
        if (type != "")
            MenuQueue.Leave();
        switch (type)
        {
            case "ChallengeFriends": menu.CheckOpenChallengeFriendsListPanel(); break;
            case "FriendAdded": menu.CheckOpenUserFriendsPage(); break;
            case "Chat": menu.CheckOpenChatPage(); break;
            case "Borrow" or "Donate": menu.CheckOpenPresentsPage(); break;
            case "FriendRequest": menu.CheckOpenUserFriendsRequestPage(); break;
        }
    }
}
