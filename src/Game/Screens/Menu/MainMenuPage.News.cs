using Engine;
using Zeph;

namespace Korb_Mirel;

// Opens the page that belongs to a notification which the player has pressed.
public sealed partial class MainMenuPage
{
    public void OnClickNotification()
    {
        string type = UtilityData.NotificationType;
        UtilityData.NotificationType = "";
        if (Hub.userData.PlayerID == "" || Node.Get<MainMenuUpdated>() is not { } menu || PageFor(type, menu) is not { } open)
            return;
        AutoOpenQueue.Cancel();
        CloseAllPages(open);
    }

    private static Action? PageFor(string type, MainMenuUpdated menu) => type switch
    {
        "ChallengeFriends" => menu.CheckOpenChallengeFriendsListPanel,
        "FriendAdded" => menu.CheckOpenUserFriendsPage,
        "Chat" => menu.CheckOpenChatPage,
        "Borrow" or "Donate" => menu.CheckOpenPresentsPage,
        "FriendRequest" => menu.CheckOpenUserFriendsRequestPage,
        _ => null,
    };

    /// <summary>Closes all pages and small games, as they would cover the next page, then calls the action.</summary>
    private void CloseAllPages(Action then)
    {
        if (LoadingPage.HasOpenSmallGame)
        {
            if (Scenes.Find<EarnCoinManager>() is { } game)
                game.OpenHomePage(); // This also closes the game's advert.
            else
                LoadingPage.ReleaseloadedScene();
            Run(CloseAllPagesNextFrame(then));
            return;
        }

        SocialNavigation.Close();
        for (int pages = 0; BackKey.IsAnyShown && pages < MaxOpenPages; pages++)
            BackKey.Press();
        then();
    }

    /// <summary>Goes on a frame later, when the small game is unloaded: until then, it would get Escape in place of the menu's pages.</summary>
    private IEnumerator<Wait?> CloseAllPagesNextFrame(Action then)
    {
        yield return null;
        CloseAllPages(then);
    }
}
