using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

// Opens the pages between players. They need a server that answers and knows the player.
public sealed partial class MainMenuUpdated
{
    public QuorUserProfileManager? UserProfileManager;
    public HarbourPage? HarbourPage;
    public ChallengeFriendsMainMenu? Challenges;

    /// <summary>Message that there is no connection.</summary>
    public Node? NoInternetPopDownObj;

    public void CheckOpenUserProfilePage() => Open(profile => profile.ShowUserProfilePage());

    public void CheckOpenUserFriendsPage() => Open(profile => profile.ShowUserFriendsPage());

    public void CheckOpenUserFriendsRequestPage() => Open(profile => profile.ShowUserFriendsRequestPage());

    public void CheckOpenChallengeFriendsListPanel() => Open(_ => Challenges?.OnClickChallengeButton());

    public void CheckOpenUserRankPage() => Open(profile => profile.ShowUserRankPage());

    /// <summary>Opens the store's page with presents and wishes between friends.</summary>
    public void CheckOpenPresentsPage() => Open(_ =>
    {
        UtilityData.StorePageID = StorePageID.EarnedCoins;
        Scenes.Find<StorePage>(Node)?.OpenStorePage();
    });

    /// <summary>Opens the chats, or the list of friends if the player has no chat yet.</summary>
    public void CheckOpenChatPage() => Open(profile =>
    {
        if (ChatManager.Instance is not { Chats.Count: > 0 })
            profile.ShowUserFriendsPage("Chat_NobodyYet");
        else if (!Scenes.IsOpen(UtilityData.chatSceneName))
            Scenes.LoadOnTop(UtilityData.chatSceneName);
    });

    /// <summary>Opens the page on which players find each other. It works without a connection.</summary>
    public void OpenHarbourPage() => HarbourPage?.Open();

    public void OpenNoInternetPopUp() => NoInternetPopDownObj?.Show();

    /// <summary>
    /// Opens a page between players. Without a connection, a message appears; players who have never met others get the harbour page instead.
    /// </summary>
    public async void Open(Action<QuorUserProfileManager> page)
    {
        await HomeServer.Ready; // The game's own server may still be starting.
        if (!UtilityClass.IsConnectedToInternet() || !UtilityClass.IsHarbourReachable())
        {
            Hub.NoInternetPopUp?.Invoke();
            return;
        }

        bool isAlone = Hub.Harbour.State == HarbourState.Alone && !await Hub.HasOtherPlayers();
        if (!this.Exists() || UserProfileManager is not { } profile)
            return;
        if (isAlone)
            OpenHarbourPage();
        else if (Hub.userData.IsPlayerUserCreated)
            page(profile);
        else
            profile.CheckOnPlayerNotCreated(() => page(profile));
    }

    private void BeginFriends() => Hub.NoInternetPopUp += OpenNoInternetPopUp;

    private void EndFriends()
    {
        if (Hub.Exists())
            Hub.NoInternetPopUp -= OpenNoInternetPopUp;
    }
}
