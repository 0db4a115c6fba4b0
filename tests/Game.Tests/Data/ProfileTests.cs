using Game.Services;
using Korb_Mirel;
using Platform;
using Zeph;

namespace Game.Tests.Data;

public sealed class ProfileTests : IDisposable
{
    private readonly HarbourGame _game = new();

    private DataManager Hub => _game.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Who_comes_back_without_saves_has_their_name_and_face_again()
    {
        OpenMenu();
        (Hub.userData.PlayerUserName, Hub.userData.PlayerUserImage) = ("Ottilie", 3);
        Hub.AddStarEarnedCoinCount(4, 0); // Any change tells all.
        _game.WaitFor(() => AsOthersSee().StartsWith("Ottilie|--|--|3|--|--||--|--|4", StringComparison.Ordinal));
        string id = Hub.userData.PlayerID;
        Hub.AddGoldCoinCount(50, 0);
        _game.WaitFor(GooglePlaySaveManager.Save());
        _game.WaitFor(GooglePlaySaveManager.Save()); // The menu may have begun one before.

        _game.LoseSaves();
        Assert.Equal("", Hub.userData.PlayerID);
        OpenMenu();
        Assert.Equal((id, "Ottilie", 3, "Neap"), (Hub.userData.PlayerID, Hub.userData.PlayerUserName, Hub.userData.PlayerUserImage, Hub.userData.PlayerCountry));
        _game.WaitFor(() => Hub.gameData.GoldCoinCount == 50);
    }

    [Fact]
    public void A_deleted_player_is_somebody_new_afterwards()
    {
        QuorUserProfileManager profile = OpenMenu();
        string before = Hub.userData.PlayerID;
        profile.DeletePlayerAccount();
        _game.WaitFor(() => Hub.userData.PlayerID == "");
        _game.Restart();
        OpenMenu();
        Assert.NotEqual(before, Hub.userData.PlayerID);
        Assert.Equal("Player does not exist", _game.WaitFor(Hub.Harbour.Ask(DatabaseLink.URLGetPlayerFromDBLink, [new("PlayerID", before)], default)).Text);
    }

    [Fact]
    public void Whose_harbour_is_away_keeps_the_account_there()
    {
        using var cable = new Cable(Hub.Harbour.OwnServer);
        Assert.Equal(JoinResult.Welcome, _game.WaitFor(Hub.Harbour.Join(cable.Address)));
        bool isIn = false;
        OpenProfile().CheckOnPlayerNotCreated(() => isIn = true);
        _game.WaitFor(() => isIn && Hub.userData.PlayerID != "");
        string id = Hub.userData.PlayerID;

        cable.Is = Cable.Cut.Answer;
        isIn = false;
        QuorUserProfileManager late = OpenProfile();
        late.CheckOnPlayerNotCreated(() => isIn = true);
        _game.WaitFor(() => Hub.Harbour.State == HarbourState.Away && !late.IsFetchingPlayerInfo);
        Assert.Equal((false, id), (isIn, Hub.userData.PlayerID));

        cable.Is = Cable.Cut.None;
        late.CheckOnPlayerNotCreated(() => isIn = true);
        _game.WaitFor(() => isIn);
        Assert.Equal((id, HarbourState.Joined), (Hub.userData.PlayerID, Hub.Harbour.State));
    }

    private string AsOthersSee()
    {
        string told = _game.WaitFor(Hub.Harbour.Ask(DatabaseLink.URLGetPlayerFromDBLink, [new("PlayerID", Hub.Account.PlayerId)], default)).Text;
        return told[(told.IndexOf(PlayerText.FieldSeparator, StringComparison.Ordinal) + PlayerText.FieldSeparator.Length)..];
    }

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
