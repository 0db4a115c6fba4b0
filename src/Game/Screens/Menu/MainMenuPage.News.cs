using Engine;
using Zeph;

namespace Korb_Mirel;

// Opens the page that belongs to a notification which the player has clicked. The notification's type is in UtilityData.NotificationType.
public sealed partial class MainMenuPage
{
    /// <summary>Opens the page that belongs to the notification which the player has clicked last, if there is one.</summary>
    public void OnClickNotification()
    {
        string type = UtilityData.NotificationType;
        UtilityData.NotificationType = "";
        if (Hub.userData.PlayerID == "" || Node.Get<MainMenuUpdated>() is not { } menu || PageFor(type, menu) is not { } open)
            return;
        AutoOpenQueue.Cancel();
        if (type == "Chat" && Scenes.Find<FirestoreChatManager>() is { } chats)
            chats.OpenFirstChat(); // The chat page is open already.
        else
            CloseAllPages(open);
    }

    /// <summary>Returns what opens the page for a type of notification; null if that type has none.</summary>
    internal static Action? PageFor(string type, MainMenuUpdated menu) => type switch
    {
        "ChallengeFriends" => menu.CheckOpenChallengeFriendsListPanel,
        "FriendAdded" => menu.CheckOpenUserFriendsPage,
        "Chat" => menu.CheckOpenChatPage,
        "Borrow" or "Donate" => menu.CheckOpenPresentsPage,
        "FriendRequest" => menu.CheckOpenUserFriendsRequestPage,
        _ => null,
    };

    /// <summary>Closes all open pages and a small game, because they would cover the next page, and then calls the action.</summary>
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

    /// <summary>
    /// Continues with <see cref="CloseAllPages"/> in the next frame, when the small game is unloaded. Until then, the small game would get the Escape key that
    /// closes pages.
    /// </summary>
    private IEnumerator<Wait?> CloseAllPagesNextFrame(Action then)
    {
        yield return null;
        CloseAllPages(then);
    }
}
