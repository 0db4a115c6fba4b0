// The friends page: its three tabs, and the list of friends.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    private const int FriendsTab = 0, FindTab = 1, RequestsTab = 2;

    public int FriendsPageActiveIndex = -1; // The open tab; -1 while the page is closed.
    public PlayerScope? FriendsTabPageIndex; // The place from which friends are listed. Null until one is chosen.
    public bool IsInFriendsPage;
    public bool IsFriendsPageRefreshing;

    public Node? UserFriendsPage;
    public TabBar? FriendsTabs, FriendsScopes;
    public PlayerList? FriendsList;
    public InputField? SearchOurFriendsSearchInputField;
    public Label? UserFriendsCountText;

    private string _emptyTextKey = "";
    private bool _isFriendsListOld;

    public static ICollection<string> UserFriendIDs => QuorUserProfileData.PlayerFriends.Keys;

    public void ShowUserFriendsPage() => ShowUserFriendsPage("Friends_None");

    /// <summary>Opens the page with the player's friends. Does nothing without an account.</summary>
    /// <param name="emptyTextKey">The key of the text that a player without friends sees.</param>
    public void ShowUserFriendsPage(string emptyTextKey)
    {
        if (!OpenFriendsPage())
            return;
        _emptyTextKey = emptyTextKey;
        if (FriendsPageActiveIndex == FriendsTab)
            SetFriendsList(); // The list is open already, maybe with another text.
        else
            OpenFriendsTabPanel();
    }

    public void ShowUserFriendsRequestPage()
    {
        if (OpenFriendsPage())
            OpenRequestFriendsTabPanel();
    }

    /// <summary>Opens the friends page at its list of players who aren't friends yet. Without an answer from the server, at the list of friends.</summary>
    public void ShowFindFriendsPage()
    {
        ShowUserFriendsPage();
        OpenFindFriendsTabPanel();
    }

    public void HideUserFriendsPage()
    {
        IsInFriendsPage = false;
        UserFriendsPage?.Hide();
        FriendsPageActiveIndex = -1;
        FriendsTabs?.Choose(-1);
        SearchOurFriendsSearchInputField?.Text = "";
        SearchFriendsSearchInputField?.Text = "";
        HideAddUserFriendPopUp();
    }

    public void OpenFriendsTabPanel()
    {
        if (FriendsPageActiveIndex == FriendsTab)
            return;
        SetFriendsTab(FriendsTab);
        FriendsTabPageIndex = null;
        OpenFriendsScope(PlayerScope.World);
    }

    /// <summary>Lists only the friends from a place.</summary>
    public void OpenFriendsScope(PlayerScope scope)
    {
        if (FriendsTabPageIndex == scope || Scenes.Find<LocationPage>(Node)?.AskIfUnknown(scope, () => OpenFriendsScope(scope)) == true)
            return;
        FriendsTabPageIndex = scope;
        FriendsScopes?.Choose((int)scope);
        SearchOurFriendsSearchInputField?.Text = "";
        SetFriendsList();
    }

    /// <summary>Shows the friends as they were loaded last, then loads their present state.</summary>
    public void SetFriendsList()
    {
        if (UserFriendIDs.Count > 0)
            ShowFriends();
        GetFriendsList();
    }

    /// <summary>Loads the friends from the server, and lists them. Does nothing while an earlier call is still loading them.</summary>
    public async void GetFriendsList()
    {
        if (IsFriendsPageRefreshing || PlayerID == "")
            return;
        IsFriendsPageRefreshing = true;
        FriendsList?.Wait();
        bool isKnown;
        do
        {
            _isFriendsListOld = false;
            isKnown = await Hub.CheckQuorUserProfile();
        }
        while (_isFriendsListOld); // FriendsHaveChanged was called before the answer came.
        IsFriendsPageRefreshing = false;
        if (!isKnown && this.Exists())
            FriendsList?.GiveUp(); // Otherwise ShowLoadedFriends has shown the list.
    }

    /// <summary>Moves the friends whose names contain the text to the top of the list.</summary>
    public void SearchOurFriendsList(string text) => FriendsList?.Search(text);

    public void ClickFriendsPageRefresh()
    {
        if (!IsOnline())
            return;
        switch (FriendsPageActiveIndex)
        {
            case FriendsTab: GetFriendsList(); break;
            case FindTab: SearchFriends(SearchFriendsSearchInputField?.Text ?? ""); break;
            case RequestsTab: GetFriendRequestList(); break;
        }
    }

    /// <summary>Loads the friends and the open lists that depend on them again, because one was added or removed. The old ones stay until then.</summary>
    public void FriendsHaveChanged()
    {
        _isFriendsListOld = true;
        GetFriendsList();
        if (FriendsPageActiveIndex == FindTab)
            SearchFriends(SearchFriendsSearchInputField?.Text ?? "");
        if (RankPageShowFriends)
            GetAllPlayersRank();
    }

    private bool OpenFriendsPage()
    {
        if (PlayerID == "")
            return false;
        IsInFriendsPage = true;
        if (UtilityData.NotificationType is "FriendAdded" or "FriendRequest")
            UtilityData.NotificationType = ""; // This page shows the news, so the menu needn't open it for them.
        UserFriendsPage?.Show();
        return true;
    }

    private void SetFriendsTab(int tab)
    {
        FriendsPageActiveIndex = tab;
        FriendsTabs?.Choose(tab);
    }

    /// <summary>Lists the friends from the chosen place, and shows how many friends the player has.</summary>
    /// <param name="keepsRows">Whether rows that still fit stay where they are. Otherwise the list begins at its top again.</param>
    private void ShowFriends(bool keepsRows = false)
    {
        HarbourPlayer[] all = [.. QuorUserProfileData.Friends];
        FriendsList?.Empty?.Find<Label>()?.Key = all.Length > 0 ? "Friends_NoneThere" : _emptyTextKey;
        PlayerScope scope = FriendsTabPageIndex ?? PlayerScope.World;
        IEnumerable<HarbourPlayer> listed = all.Where(friend => scope.Includes(friend));
        bool areNew = true;
        if (keepsRows)
            areNew = FriendsList?.Refresh(listed, scope) == true;
        else
            FriendsList?.Fill(listed, scope);
        if (areNew && SearchOurFriendsSearchInputField?.Text is { Length: > 0 } typed)
            SearchOurFriendsList(typed);
        ShowFriendsCount();
        ShowOwnProfile();
    }

    /// <summary>Shows the friends that were just loaded, on each page that lists or counts them. Leaves the list as it is if another answer follows.</summary>
    private void ShowLoadedFriends()
    {
        if (IsFriendsPageRefreshing && _isFriendsListOld)
            return;
        ShowFriends(keepsRows: true);
        RefreshOtherProfile();
    }

    private void ShowFriendsCount()
    {
        UserFriendsCountText?.Text = $"({UserFriendIDs.Count})";
        UserFriendsPage?.Child("Line")?.IsOn = UserFriendIDs.Count == 0; // Its text is for players without friends.
    }

    /// <summary>Whether the server has answered the last request. Sends none itself. If not, or without a network, also shows the player a message.</summary>
    private static bool IsOnline()
    {
        bool isThere = UtilityClass.IsConnectedToInternet() && UtilityClass.IsHarbourReachable();
        if (!isThere)
            Hub.NoInternetPopUp?.Invoke();
        return isThere;
    }
}
