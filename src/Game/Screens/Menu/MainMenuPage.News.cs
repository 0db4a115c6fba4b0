using Engine;
using Zeph;

namespace Korb_Mirel;

// Opens the page that belongs to a notification which the player has clicked. The notification's type is in UtilityData.NotificationType.
public sealed partial class MainMenuPage
{
    /// <summary>Whether something is loading, the game is paused, or an ad is shown.</summary>
    private bool IsInterrupted => LoadingPage.isLoading || Time.Scale == 0;

    /// <summary>Opens the page that belongs to the notification which the player has clicked last, if there is one.</summary>
    public void OnClickNotification()
    {
        string type = UtilityData.NotificationType;
        UtilityData.NotificationType = "";
        if (Hub.userData.PlayerID == "" || Node.Get<MainMenuUpdated>() is not { } menu || PageFor(type) is not { } open)
            return;
        AutoOpenQueue.Cancel();
        if (type == "Chat" && Scenes.Find<FirestoreChatManager>() is { } chats)
            chats.OpenFirstChat(); // The chat page is open already.
        else
            AfterSmallGame(() => Run(OpenInFront(() => open(menu))));
    }

    /// <summary>Returns what opens the page for a type of notification; null if that type has none.</summary>
    internal static Action<MainMenuUpdated>? PageFor(string type) => type switch
    {
        "ChallengeFriends" => static menu => menu.CheckOpenChallengeFriendsListPanel(),
        "FriendAdded" => static menu => menu.CheckOpenUserFriendsPage(),
        "Chat" => static menu => menu.CheckOpenChatPage(),
        "Borrow" or "Donate" => static menu => menu.CheckOpenPresentsPage(),
        "FriendRequest" => static menu => menu.CheckOpenUserFriendsRequestPage(),
        _ => null,
    };

    /// <summary>
    /// Closes the pages that would cover the next one. The list of chapters, the map and the page of small games stay, because the player returns to them.
    /// </summary>
    /// <returns>False if that must wait: something is loading, the game is paused, an ad is shown, or a wheel of fortune is turning.</returns>
    internal bool ClosePagesInFront()
    {
        if (IsInterrupted)
            return false;
        Node?[] lasting = [LevelPanel, Scenes.Find<LevelSelectionManager>(Node)?.Node, PierPanel];
        ClosePages(lasting);
        return BackKey.OpenPage is not { } page || lasting.Contains(page.Node);
    }

    private IEnumerator<Wait?> OpenInFront(Action open)
    {
        while (!ClosePagesInFront())
            yield return null;
        open();
    }

    /// <summary>Closes the small game that is open on top of the menu, if there is one, and then calls the action.</summary>
    private void AfterSmallGame(Action then)
    {
        if (!LoadingPage.HasOpenSmallGame)
        {
            then();
            return;
        }

        if (Scenes.Find<EarnCoinManager>() is { } game)
            game.OpenHomePage(); // This also closes the game's advert.
        else
            LoadingPage.ReleaseloadedScene();
        Run(CallNextFrame(then));
    }

    /// <summary>Closes the open pages, because they would cover the next one.</summary>
    /// <param name="lasting">Pages that stay open, together with all pages behind them.</param>
    internal static void ClosePages(params Node?[] lasting)
    {
        SocialNavigation.Close();
        for (int pages = 0; BackKey.OpenPage is { } page && !lasting.Contains(page.Node) && pages < MaxOpenPages; pages++)
            page.OnPressed.Raise(); // Also if Escape is blocked now, because the page has only just opened by itself.
    }

    /// <summary>
    /// Calls an action in the next frame, when the small game is unloaded. Until then, the small game would get the Escape key that closes pages.
    /// </summary>
    private static IEnumerator<Wait?> CallNextFrame(Action action)
    {
        yield return null;
        action();
    }
}
