using Engine;

namespace Korb_Mirel;

/// <summary>The friends to whom something can be given, or who can be asked for it.</summary>
public sealed class FriendsListForSharing : Component
{
    public PlayerList? List;

    /// <summary>Whose name is looked for.</summary>
    public InputField? Wanted;

    private const int NoPlace = 3;

    private bool _isRefreshing;

    /// <summary>The way on for who has no friends yet. In a level there is none.</summary>
    public void FindFriends()
    {
        if (Scenes.Find<MainMenuUpdated>(Node) is not { } menu)
            return;
        Scenes.Find<StorePage>(Node)?.CloseStorePage();
        menu.Open(profile =>
        {
            profile.ShowUserFriendsPage();
            profile.OpenFindFriendsTabPanel();
        });
    }

    /// <param name="text">What is in the field now.</param>
    public void Search(string text) => List?.Search(text);

    protected override void Enabled()
    {
        if (QuorUserProfileData.PlayerFriends.Count > 0)
            Fill();
        else
            FetchFriends();
    }

    private async void FetchFriends()
    {
        if (_isRefreshing)
            return;
        _isRefreshing = true;
        List?.Wait();
        bool isKnown = await DataManager.Instance.CheckQuorUserProfile();
        _isRefreshing = false;
        if (!this.Exists())
            return;
        if (isKnown)
            Fill();
        else
            List?.GiveUp();
    }

    private void Fill()
    {
        Wanted?.Text = "";
        List?.Fill(QuorUserProfileData.Friends, NoPlace);
    }
}

/// <summary>A friend in that list.</summary>
public sealed class FriendItemForSharing : Component
{
    public ValuePanel? ValuePanel;

    private HarbourPlayer Friend => Node.Get<QuorFriendUserProfile>()!.Player;

    public void selectFriend() => ValuePanel?.OpenForShareItems(Friend.Id, Friend.Name);

    public void selectFriendForRequest() => ValuePanel?.OpenForRequestItems(Friend.Id, Friend.Name);
}
