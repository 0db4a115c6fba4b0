using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>The ways to the pages between players, all by one rule: somebody must answer there, and know the player.</summary>
public sealed partial class MainMenuUpdated
{
    public QuorUserProfileManager? UserProfileManager;
    public HarbourPage? HarbourPage;
    public ChallengeFriendsMainMenu? Challenges;

    /// <summary>Said when nobody answers.</summary>
    public Node? NoInternetPopDownObj;

    public void CheckOpenUserProfilePage() => Open(profile => profile.ShowUserProfilePage());

    public void CheckOpenUserFriendsPage() => Open(profile => profile.ShowUserFriendsPage());

    public void CheckOpenUserFriendsRequestPage() => Open(profile => profile.ShowUserFriendsRequestPage());

    public void CheckOpenChallengeFriendsListPanel() => Open(_ => Challenges?.OnClickChallengeButton());

    public void CheckOpenUserRankPage() => Open(profile => profile.ShowUserRankPage());

    /// <summary>Presents and wishes have a shelf in the store.</summary>
    public void CheckOpenPresentsPage() => Open(_ =>
    {
        UtilityData.StorePageID = StorePageID.EarnedCoins;
        Scenes.Find<StorePage>(Node)?.OpenStorePage();
    });

    /// <summary>Who has nobody to talk to sees where to find somebody.</summary>
    public void CheckOpenChatPage() => Open(profile =>
    {
        if (ChatManager.Instance is not { Chats.Count: > 0 })
            profile.ShowUserFriendsPage("Chat_NobodyYet");
        else if (!Scenes.IsOpen(UtilityData.chatSceneName))
            Scenes.LoadOnTop(UtilityData.chatSceneName);
    });

    /// <summary>It needs nobody: from here the others are found.</summary>
    public void OpenHarbourPage() => HarbourPage?.Open();

    public void OpenNoInternetPopUp() => NoInternetPopDownObj?.Show();

    /// <summary>Who has never met anybody sees how to, whatever page they wanted.</summary>
    public async void Open(Action<QuorUserProfileManager> page)
    {
        await HomeServer.Known; // Else nobody answers yet.
        if (!UtilityClass.IsConnectedToInternet() || !UtilityClass.IsHarbourThere())
        {
            Hub.NoInternetPopUp?.Invoke();
            return;
        }

        bool isAlone = Hub.Harbour.State == HarbourState.Alone && !await Hub.HasCompany();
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
