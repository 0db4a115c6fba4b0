using Engine;

namespace Korb_Mirel;

/// <summary>The list of friends to whom the player can give a present, or whom they can ask for one.</summary>
public sealed class FriendsListForSharing : Component
{
    public PlayerList? List;

    /// <summary>The search field for a friend's name.</summary>
    public InputField? Wanted;

    /// <summary>The button for players without friends that calls <see cref="FindFriends"/>. Hidden outside of the menu.</summary>
    public Node? ToNewFriends;

    private bool _isRefreshing;

    /// <summary>
    /// Closes the store, and opens the page on which the player finds new friends. From there, they return to the store. Does nothing outside of the menu, such
    /// as after a level, where that page doesn't exist.
    /// </summary>
    public void FindFriends()
    {
        if (Scenes.Find<MainMenuUpdated>(Node) is not { } menu)
            return;
        Action? wayBack = WayBack.FromHere();
        Scenes.Find<StorePage>(Node)?.Node.Hide();
        menu.Open(profile =>
        {
            SocialNavigation.Close(); // The page may be open behind the store. It takes its way back only when it opens.
            if (wayBack != null)
                SocialNavigation.SetOrigin(wayBack);
            profile.ShowFindFriendsPage();
        });
    }

    /// <summary>Moves the friends whose names contain the text to the top of the list.</summary>
    public void Search(string text) => List?.Search(text);

    /// <summary>Loads the friends from the server, and lists them. Does nothing while an earlier call is still loading them.</summary>
    public async Task Refresh()
    {
        if (_isRefreshing)
            return;
        _isRefreshing = true;
        List?.Wait();
        bool isKnown = await DataManager.Instance.CheckQuorUserProfile();
        _isRefreshing = false;
        if (!isKnown && this.Exists())
            List?.GiveUp();
    }

    /// <summary>Shows the friends as they were loaded last, then loads their present state.</summary>
    protected override void Enabled()
    {
        DataManager.Instance.FriendsLoaded += ShowFriends;
        Wanted?.Text = "";
        ToNewFriends?.IsOn = Scenes.Find<MainMenuUpdated>(Node) != null;
        if (QuorUserProfileData.PlayerFriends.Count > 0)
            List?.Fill(QuorUserProfileData.Friends, scope: null);
        _ = Refresh();
    }

    protected override void Disabled()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.FriendsLoaded -= ShowFriends;
    }

    private void ShowFriends()
    {
        if (List?.Refresh(QuorUserProfileData.Friends, scope: null) == true && Wanted?.Text is { Length: > 0 } typed)
            Search(typed);
    }
}

/// <summary>The buttons in a friend's row: one gives a present, the other asks for one.</summary>
public sealed class FriendItemForSharing : Component
{
    public ValuePanel? ValuePanel;

    private HarbourPlayer Friend => Node.Get<QuorFriendUserProfile>()!.Player;

    public void selectFriend() => ValuePanel?.OpenForShareItems(Friend.Id, Friend.Name);

    public void selectFriendForRequest() => ValuePanel?.OpenForRequestItems(Friend.Id, Friend.Name);
}
