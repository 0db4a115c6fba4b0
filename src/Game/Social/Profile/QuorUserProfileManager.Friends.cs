using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page with friends, those who could become some, and their requests. Here: its tabs, and the friends.</summary>
public sealed partial class QuorUserProfileManager
{
    private const int FriendsTab = 0, FindTab = 1, RequestsTab = 2;

    public int FriendsPageActiveIndex = -1; // Of the tab.
    public int FriendsTabPageIndex = -1; // Of the scope: 0 the world, 1 the country, 2 the region, 3 the town.
    public bool IsInFriendsPage;
    public bool IsFriendsPageRefreshing;

    public Node? UserFriendsPage;
    public PlateTabs? FriendsTabs, FriendsScopes;
    public PlayerList? FriendsList;
    public InputField? SearchOurFriendsSearchInputField;
    public Label? UserFriendsCountText;

    private string _whenEmpty = "";
    private bool _isFriendsListOld;

    public static ICollection<string> UserFriendIDs => QuorUserProfileData.PlayerFriends.Keys;

    public void ShowUserFriendsPage() => ShowUserFriendsPage("Friends_None");

    /// <param name="whenEmpty">The key of what it says to who has no friends.</param>
    public void ShowUserFriendsPage(string whenEmpty)
    {
        if (!OpenFriendsPage())
            return;
        _whenEmpty = whenEmpty;
        OpenFriendsTabPanel();
    }

    public void ShowUserFriendsRequestPage()
    {
        if (OpenFriendsPage())
            OpenRequestFriendsTabPanel();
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
        FriendsTabPageIndex = -1;
        OpenFriendsScope(0);
    }

    public void OpenFriendsScope(int scope)
    {
        if (FriendsTabPageIndex == scope)
            return;
        FriendsTabPageIndex = scope;
        FriendsScopes?.Choose(scope);
        SearchOurFriendsSearchInputField?.Text = "";
        SetFriendsList();
    }

    /// <summary>Shows who is known, and asks how they are doing now.</summary>
    public void SetFriendsList()
    {
        if (UserFriendIDs.Count > 0)
            ShowFriends();
        GetFriendsList();
    }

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
        while (_isFriendsListOld); // Somebody came or went while the harbour was answering.
        IsFriendsPageRefreshing = false;
        if (!this.Exists())
            return;
        if (isKnown)
        {
            ShowFriends();
            RefreshCard();
        }
        else
        {
            FriendsList?.GiveUp();
        }
    }

    /// <param name="text">What is in the field now.</param>
    public void SearchOurFriendsList(string text) => FriendsList?.Search(text);

    public void ClickFriendsPageRefresh()
    {
        if (!IsOnline())
            return;
        switch (FriendsPageActiveIndex)
        {
            case FriendsTab: GetFriendsList(); break;
            case FindTab: GetAllPlayerList(); break;
            case RequestsTab: GetFriendRequestList(); break;
        }
    }

    /// <summary>There is somebody new, or somebody less. Those who are known stay until the answer is there.</summary>
    public void FriendsHaveChanged()
    {
        _isFriendsListOld = true;
        GetFriendsList();
        if (FriendsPageActiveIndex == FindTab)
            SearchFriends(SearchFriendsSearchInputField?.Text ?? "");
    }

    private bool OpenFriendsPage()
    {
        if (PlayerID == "")
            return false;
        IsInFriendsPage = true;
        if (UtilityData.NotificationType is "FriendAdded" or "FriendRequest")
            UtilityData.NotificationType = ""; // The player knows by now.
        UserFriendsPage?.Show();
        return true;
    }

    private void SetFriendsTab(int tab)
    {
        FriendsPageActiveIndex = tab;
        FriendsTabs?.Choose(tab);
    }

    private void ShowFriends()
    {
        HarbourPlayer[] all = [.. QuorUserProfileData.Friends];
        FriendsList?.Empty?.Find<Label>()?.Key = all.Length > 0 ? "Friends_NoneThere" : _whenEmpty;
        FriendsList?.Fill(all.Where(friend => PlayerScopes.Has(FriendsTabPageIndex, friend)), FriendsTabPageIndex);
        if (SearchOurFriendsSearchInputField?.Text is { Length: > 0 } typed)
            SearchOurFriendsList(typed);
        UserFriendsCountText?.Text = $"({all.Length})";
        UserFriendsPage?.Child("Line")?.IsOn = all.Length == 0; // It speaks of a table for one.
        ShowYou();
    }

    /// <summary>Tells the player if not.</summary>
    private static bool IsOnline()
    {
        bool isThere = UtilityClass.IsConnectedToInternet() && UtilityClass.IsHarbourThere();
        if (!isThere)
            Hub.NoInternetPopUp?.Invoke();
        return isThere;
    }

    /// <summary>As far as a question about a scope needs them.</summary>
    private static (string Name, string Value)[] PlaceFor(int scope) =>
    [
        ("PlayerCountry", scope >= 1 ? Data.PlayerCountry : ""),
        ("PlayerState", scope >= 2 ? Data.PlayerState : ""),
        ("PlayerCity", scope >= 3 ? Data.PlayerCity : ""),
    ];
}
