using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

// Opens the pages for playing with others: friends, chats, challenges and ranks. They need the server on which players meet, and a name by which
// others know the player.
public sealed partial class MainMenuUpdated
{
    public QuorUserProfileManager? UserProfileManager;
    public HarbourPage? HarbourPage;
    public ChallengeFriendsMainMenu? Challenges;

    /// <summary>
    /// Covers the home screen until a page for playing with others can open. Otherwise it could appear over another page that the player has opened meanwhile.
    /// </summary>
    public Node? WaitingForFriends;

    /// <summary>Message that the server can't be reached.</summary>
    public Node? NoInternetPopDownObj;

    private Action<QuorUserProfileManager>? _opening; // What the last call of Open is to open. Null once that is done.
    private Action<QuorUserProfileManager>? _unopened; // What couldn't open because of the message that the server can't be reached. Null: it had another reason.

    public void CheckOpenUserProfilePage() => Open(profile => profile.ShowUserProfilePage());

    public void CheckOpenUserFriendsPage() => Open(profile => profile.ShowUserFriendsPage());

    public void CheckOpenUserFriendsRequestPage() => Open(profile => profile.ShowUserFriendsRequestPage());

    public void CheckOpenChallengeFriendsListPanel() => Open(_ => Challenges?.OnClickChallengeButton());

    /// <summary>Opens the ranks. If the player is alone on a server that isn't open to others, opens their achievements instead.</summary>
    public void CheckOpenUserRankPage() => Open(profile => profile.ShowUserRankPage(), whenAlone: () => Scenes.Find<AchievementsPage>(Node)?.Open());

    /// <summary>Opens the store's page for presents between friends, and for requests for them.</summary>
    public void CheckOpenPresentsPage() => Open(_ => OpenStore(StorePageID.EarnedCoins));

    /// <summary>
    /// Opens the store. If friends have sent presents, or requests for some, that the player hasn't answered yet, the store shows these first. Its button in
    /// the menu has a badge then.
    /// </summary>
    public void openStore() => OpenStore(PendingCounts.Count([PendingKind.Presents, PendingKind.Wishes]) > 0 ? StorePageID.EarnedCoins : StorePageID.Coin);

    /// <summary>Opens the chats. If the player hasn't chatted with anybody yet, opens the list of friends instead.</summary>
    public void CheckOpenChatPage() => Open(profile =>
    {
        if (ChatManager.Instance is not { Chats.Count: > 0 })
            profile.ShowUserFriendsPage("Chat_NobodyYet");
        else if (!Scenes.IsOpen(UtilityData.chatSceneName))
            Scenes.LoadOnTop(UtilityData.chatSceneName);
    });

    /// <summary>Opens the page on which the player can join a friend's server or open their own one to friends.</summary>
    public void OpenHarbourPage() => HarbourPage?.Open();

    public void OpenNoInternetPopUp()
    {
        _unopened = _opening;
        NoInternetPopDownObj?.Show();
    }

    /// <summary>Asks the server again after it hasn't answered. If it answers now, opens the page that the player wanted; if not, shows the message again.</summary>
    public void TryAgain() => Open(_unopened ?? (_ => { }));

    /// <summary>
    /// Opens a page for playing with others. If the server hasn't answered the last request, asks it again first; without an answer, shows a message instead.
    /// If the player is alone on a server that isn't open to others, opens the page on which they can open it or join a friend's server. Players without a name
    /// are first asked for one. If the player goes on to another page before the server has answered, nothing opens. If this method is called again before, only
    /// the page of the last call opens.
    /// </summary>
    /// <param name="page">Opens the page.</param>
    /// <param name="whenAlone">What to open if the player is alone on a server that isn't open to others. Null: the page on which they can change that.</param>
    public async void Open(Action<QuorUserProfileManager> page, Action? whenAlone = null)
    {
        WaitingForFriends?.IsOn = BackKey.OpenPage == null; // Only on the home screen: players on another page may leave it meanwhile.
        _opening = page;
        await OpenWhenKnown(page, whenAlone ?? (() => HarbourPage?.OpenInstead()));
        if (_opening != page)
            return; // A later call is still waiting.
        _opening = null;
        WaitingForFriends.Alive()?.Hide();
    }

    /// <summary>Uncovers the home screen. The page that is waiting for the server then doesn't open. Called when the player presses Escape meanwhile.</summary>
    public void StopWaitingForFriends()
    {
        _opening = null;
        WaitingForFriends?.Hide();
    }

    /// <param name="page">The part of the store that it opens with.</param>
    private void OpenStore(StorePageID page)
    {
        UtilityData.StorePageID = page;
        Scenes.Find<StorePage>(Node)?.OpenStorePage();
    }

    /// <summary>Waits for the server, and then does what <see cref="Open"/> says.</summary>
    private async Task OpenWhenKnown(Action<QuorUserProfileManager> page, Action whenAlone)
    {
        BackKey? from = BackKey.OpenPage;
        await HomeServer.Ready; // The game's own server may still be starting.
        if (!UtilityClass.IsHarbourReachable() && HarbourPage is { } harbour)
            await harbour.TryAgain();
        bool isReachable = UtilityClass.IsConnectedToInternet() && UtilityClass.IsHarbourReachable();
        bool isAlone = isReachable && await Hub.IsAlone();
        if (!this.Exists() || UserProfileManager is not { } profile || BackKey.OpenPage != from || _opening != page)
            return;
        if (!isReachable)
            Hub.NoInternetPopUp?.Invoke();
        else if (isAlone)
            whenAlone();
        else if (Hub.Account.IsSignedIn) // Not if another server answers at the address than the one where the player has an account.
            page(profile);
        else
            await profile.CheckOnPlayerNotCreated(OpenIfStillHere, isWanted: () => BackKey.OpenPage == from && _opening == page);

        void OpenIfStillHere()
        {
            if (BackKey.OpenPage == from)
                page(profile);
        }
    }

    /// <summary>Closes the message that the server can't be reached, if it can be now. Called when the connection has changed.</summary>
    private void CloseNoInternetPopUp()
    {
        if (UtilityClass.IsHarbourReachable())
            NoInternetPopDownObj?.Hide();
    }

    private void SubscribeFriends()
    {
        Hub.NoInternetPopUp += OpenNoInternetPopUp;
        Hub.Harbour.Changed += CloseNoInternetPopUp;
    }

    private void UnsubscribeFriends()
    {
        if (!Hub.Exists())
            return;
        Hub.NoInternetPopUp -= OpenNoInternetPopUp;
        Hub.Harbour.Changed -= CloseNoInternetPopUp;
    }
}
