using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Opens the page that a notice of another player is about.</summary>
public sealed partial class MainMenuPage
{
    public void OnClickNotification()
    {
        string type = UtilityData.NotificationType;
        UtilityData.NotificationType = "";
        if (Hub.userData.PlayerID == "" || Node.Get<MainMenuUpdated>() is not { } menu || WayTo(type, menu) is not { } way)
            return;
        MenuQueue.Leave();
        ClearTheWay(way);
    }

    private static Action? WayTo(string type, MainMenuUpdated menu) => type switch
    {
        "ChallengeFriends" => menu.CheckOpenChallengeFriendsListPanel,
        "FriendAdded" => menu.CheckOpenUserFriendsPage,
        "Chat" => menu.CheckOpenChatPage,
        "Borrow" or "Donate" => menu.CheckOpenPresentsPage,
        "FriendRequest" => menu.CheckOpenUserFriendsRequestPage,
        _ => null,
    };

    /// <summary>Closes whatever lies over the home screen: what opens now would lie below it.</summary>
    private void ClearTheWay(Action goOn)
    {
        if (LoadingPage.HasOpenGame)
        {
            if (Scenes.Find<EarnCoinManager>() is { } game)
                game.OpenHomePage(); // Its advert goes with it.
            else
                LoadingPage.ReleaseloadedScene();
            Run(ClearTheRest(goOn));
            return;
        }

        QuayDoors.Close();
        for (int pages = 0; BackKey.IsAnyShown && pages < MostPages; pages++)
            BackKey.Press();
        goOn();
    }

    /// <summary>A small game answers in place of the menu's pages until it is gone.</summary>
    private IEnumerator<Wait?> ClearTheRest(Action goOn)
    {
        yield return null;
        ClearTheWay(goOn);
    }
}
