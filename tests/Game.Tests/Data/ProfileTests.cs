using Game.Services;
using Korb_Mirel;
using Platform;
using Zeph;

namespace Game.Tests.Data;

public sealed class ProfileTests : IDisposable
{
    private readonly ServerGame _game = new();

    private DataManager Hub => _game.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Name_picture_and_gold_come_back_when_the_save_files_are_lost()
    {
        OpenMenu();
        Hub.userData.Rename("Ottilie");
        Hub.userData.ChangeImage(3);
        Hub.AddStarEarnedCoinCount(4, 0); // Any change sends the whole profile to the server.
        _game.WaitFor(() => ReadProfile().StartsWith("Ottilie|--|--|3|--|--||--|--|4", StringComparison.Ordinal));
        string id = Hub.userData.PlayerID;
        Hub.AddGoldCoinCount(50, 0);
        _game.WaitFor(GooglePlaySaveManager.Save());
        _game.WaitFor(GooglePlaySaveManager.Save()); // The menu may have begun the first one before the gold came.

        _game.LoseSaves();
        Assert.Equal("", Hub.userData.PlayerID);
        OpenMenu();
        Assert.Equal((id, "Ottilie", 3, "Neap"), (Hub.userData.PlayerID, Hub.userData.PlayerUserName, Hub.userData.PlayerUserImage, Hub.userData.PlayerCountry));
        _game.WaitFor(() => Hub.gameData.GoldCoinCount == 50);
    }

    [Fact]
    public void After_deleting_their_account_the_player_gets_a_new_one_which_others_cannot_see()
    {
        QuorUserProfileManager profile = OpenMenu();
        _game.WaitFor(Hub.Harbour.Open());
        string before = Hub.userData.PlayerID;
        profile.DeletePlayerAccount();
        _game.WaitFor(() => Hub.userData.PlayerID == "");
        Assert.Equal(HarbourState.Alone, Hub.Harbour.State);
        _game.Restart();
        OpenMenu();
        Assert.NotEqual(before, Hub.userData.PlayerID);
        Assert.Equal("Player does not exist", _game.WaitFor(Hub.Harbour.Ask(DatabaseLink.URLGetPlayerFromDBLink, [new("PlayerID", before)], default)).Text);
    }

    [Fact]
    public void A_player_who_deletes_their_account_on_a_friends_server_is_back_at_home_with_the_same_name()
    {
        using var connection = new FaultyConnection(Hub.Harbour.OwnServer);
        Assert.Equal(JoinResult.Welcome, _game.WaitFor(Hub.Harbour.Join(connection.Address)));
        bool isSignedIn = false;
        QuorUserProfileManager profile = OpenProfile();
        Hub.userData.Rename("Ottilie");
        profile.CheckOnPlayerNotCreated(() => isSignedIn = true);
        _game.WaitFor(() => isSignedIn && Hub.userData.PlayerID != "");
        profile.DeletePlayerAccount();
        _game.WaitFor(() => Hub.userData.PlayerID == "");
        Assert.Equal((HarbourState.Alone, "Ottilie"), (Hub.Harbour.State, Hub.userData.PlayerUserName));
    }

    [Fact]
    public void While_a_friends_server_cannot_be_reached_the_player_keeps_the_account_there()
    {
        using var connection = new FaultyConnection(Hub.Harbour.OwnServer);
        Assert.Equal(JoinResult.Welcome, _game.WaitFor(Hub.Harbour.Join(connection.Address)));
        bool isSignedIn = false;
        OpenProfile().CheckOnPlayerNotCreated(() => isSignedIn = true);
        _game.WaitFor(() => isSignedIn && Hub.userData.PlayerID != "");
        string id = Hub.userData.PlayerID;

        connection.Current = FaultyConnection.Fault.AnswerLost;
        isSignedIn = false;
        QuorUserProfileManager late = OpenProfile();
        late.CheckOnPlayerNotCreated(() => isSignedIn = true);
        _game.WaitFor(() => Hub.Harbour.State == HarbourState.Away && !late.IsFetchingPlayerInfo);
        Assert.Equal((false, id), (isSignedIn, Hub.userData.PlayerID));

        connection.Current = FaultyConnection.Fault.None;
        late.CheckOnPlayerNotCreated(() => isSignedIn = true);
        _game.WaitFor(() => isSignedIn);
        Assert.Equal((id, HarbourState.Joined), (Hub.userData.PlayerID, Hub.Harbour.State));
    }

    /// <summary>The player's profile as the server tells it to others, without the number at its beginning.</summary>
    private string ReadProfile()
    {
        string told = _game.WaitFor(Hub.Harbour.Ask(DatabaseLink.URLGetPlayerFromDBLink, [new("PlayerID", Hub.Account.PlayerId)], default)).Text;
        return told[(told.IndexOf(PlayerText.FieldSeparator, StringComparison.Ordinal) + PlayerText.FieldSeparator.Length)..];
    }

    /// <summary>Does what the menu does for the player's account, and waits until the player is registered.</summary>
    private QuorUserProfileManager OpenMenu()
    {
        _game.WaitFor(() => UtilityData.jsonResponseIpApi is { Length: > 0 });
        QuorUserProfileManager profile = OpenProfile();
        _game.WaitFor(() => Hub.userData is { PlayerID: not "", IsPlayerDeviceRegistered: true });
        return profile;
    }

    private QuorUserProfileManager OpenProfile()
    {
        QuorUserProfileManager profile = _game.Player.App.Scenes.Active.Add("Profile").Add(new QuorUserProfileManager());
        _game.Player.Frame();
        return profile;
    }
}
