using Engine;
using Korb_Mirel;
using Server;

namespace Game.Tests.Social;

/// <summary>The ranks, and the player's own rank on the pages that show it.</summary>
public sealed class RankTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Ranks_and_friends_show_the_present_number_of_stars_each_time()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        for (int stars = 1; stars < 300; stars += 290)
        {
            bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", $"{stars}"));
            _game.Tap("OpenFriends");
            _game.WaitFor(() => profile.FriendsList!.Shown is [{ Player.Stars: var now }] && now == stars, "the friend's stars");
            _game.Tap("UserFriendsPage/Ranks");
            _game.WaitFor(() => profile.RankList!.Shown is [{ Player.Stars: var most }, _] && most == stars, "her rank");
            _game.Tap("UserRankPage/Back");
        }

        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.WaitFor(() => profile.PlayerWorldRank == 2, "the player's rank");
        using var ada = new OtherPlayer(_game, "Ada");
        ada.Ask("updateplayer", ("PlayerUserName", "Ada"), ("PlayerStarCount", "5"));
        _game.Tap("UserRankPage/Refresh");
        _game.WaitFor(() => profile.PlayerWorldRank == 3, "the rank on the left, too");

        _game.Tap("UserRankPage/Back");
        ada.Ask("updateplayer", ("PlayerUserName", "Ada"), ("PlayerStarCount", "0"));
        _game.Player.Wait(61);
        _game.Tap("OpenFriends");
        _game.WaitFor(() => profile.PlayerWorldRank == 2, "the present rank on a page without ranks");

        _game.Tap("UserFriendsPage/Challenges");
        ada.Ask("updateplayer", ("PlayerUserName", "Ada"), ("PlayerStarCount", "5"));
        _game.Tap("ChallengesPage/Refresh");
        _game.WaitFor(() => profile.PlayerWorldRank == 3, "the rank beside the challenges");
    }

    [Fact]
    public void The_players_rank_changes_as_soon_as_a_better_player_becomes_a_friend_and_as_they_win_stars()
    {
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.WaitFor(() => profile.PlayerWorldRank == 1, "the rank of the only player");
        using var bea = new OtherPlayer(_game);
        bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", "4"));
        bea.BeFriends();
        bea.Notify(NotificationRequestType.FriendAdded);
        _game.WaitFor(() => profile.PlayerWorldRank == 2, "the rank behind her");
        _game.Hub.AddStarEarnedCoinCount(14, 0);
        _game.Hub.InvokeUIUpdate();
        profile.GetPlayerRank();
        _game.WaitFor(() => profile.PlayerWorldRank == 1, "the rank before her");
    }

    [Fact]
    public void The_players_rank_changes_when_the_friends_are_loaded_after_one_has_deleted_their_account()
    {
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        using var bea = new OtherPlayer(_game);
        bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", "4"));
        bea.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.WaitFor(() => profile.PlayerWorldRank == 2, "the rank behind her");
        bea.Ask("deleteplayer");
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.WaitFor(() => profile.PlayerWorldRank == 1, "the rank without her");
    }

    [Fact]
    public void A_player_who_is_no_longer_a_friend_leaves_the_ranks_among_friends()
    {
        using var bea = new OtherPlayer(_game);
        bea.BeFriends();
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.Tap("RankFriendsOnOffButtons");
        _game.WaitFor(() => profile is { RankPageShowFriends: true, IsRankPageRefreshing: false, RankList.Shown.Count: 2 }, "both");
        profile.RankList!.Shown.Single(row => row.Player.Id == bea.Id).OpenOtherUserProfilePage();
        _game.WaitForWords("CardRank", "#2");
        _game.Tap("OtherUserRemoveFriendButton");
        _game.Tap("RemoveFriendQuestion/Yes");
        _game.WaitFor(() => profile.RankList.Shown.Count == 1, "the player alone");
    }

    [Fact]
    public void Without_an_answer_strangers_do_not_stay_in_the_ranks_among_friends()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        _game.Join(connection.Address);
        using var bea = new OtherPlayer(_game, harbour: server.Address);
        _game.OpenMenu();
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.WaitFor(() => profile.RankList!.Shown.Count == 2 && !profile.IsRankPageRefreshing, "both");

        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Tap("RankFriendsOnOffButtons");
        _game.WaitFor(() => profile is { RankPageShowFriends: true, IsRankPageRefreshing: false }, "the failure");
        Assert.Empty(profile.RankList!.Shown);
        _game.Tap("RankFriendsOnOffButtons");
        _game.WaitFor(() => profile.RankList.Shown.Count == 2, "the players of the world, who are known already");
    }

    [Fact]
    public void A_player_who_wants_to_see_the_ranks_in_their_region_is_first_asked_for_it()
    {
        using var bea = new OtherPlayer(_game);
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.WaitFor(() => profile.RankList!.Shown.Count == 2 && !profile.IsRankPageRefreshing, "the world");
        _game.Tap("RankScopes/Region");
        _game.Tap("HomePlace/Panel/Close");
        Assert.Equal(PlayerScope.World, profile.RankPageActiveIndex);
        _game.Tap("RankScopes/Region");
        _game.Player.Type("Low Bay");
        _game.Player.Press(Key.Enter);
        _game.WaitFor(() => profile is { RankPageActiveIndex: PlayerScope.Region, IsRankPageRefreshing: false }, "the region");
        Assert.Equal(("Low Bay", _game.Hub.userData.PlayerID), (_game.Player.Find("RankScopes/Region/Name")!.Get<Label>()!.Text, profile.RankList!.Shown.Single().Player.Id));
    }

    [Fact]
    public void A_player_who_enters_another_country_no_longer_sees_the_ranks_of_the_old_one()
    {
        using var bea = new OtherPlayer(_game);
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.Tap("RankScopes/Country");
        _game.WaitFor(() => profile is { RankPageActiveIndex: PlayerScope.Country, RankList.Shown.Count: 2 }, "the country that both have");
        _game.Tap("RankScopes/Region");
        _game.Find<LocationPage>().Country!.Value++;
        _game.Tap("HomePlace/Keep");
        _game.WaitFor(() => profile.RankPageActiveIndex == PlayerScope.World, "the ranks from their beginning");
    }

    [Fact]
    public void The_menu_shows_the_players_rank_once_their_server_is_open()
    {
        using var bea = new OtherPlayer(_game);
        bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", "9"));
        Assert.False(_game.Node("Home/You/Face").IsShown);
        _game.WaitFor(_game.Hub.Harbour.Open());
        _game.OpenMenu();
        _game.WaitForWords("Home/You/Face/Rank", "#2");
        _game.Tap("Home/You/Face");
        _game.WaitFor(() => _game.Node("UserProfilePage").IsShown, "the player's page");
    }

    [Fact]
    public void The_ranks_by_levels_begin_with_the_player_who_has_finished_most()
    {
        using var bea = new OtherPlayer(_game);
        bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerLevelCount", "7"));
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Ranks");
        _game.Tap("ToMostLevels");
        PlayerList list = _game.Node("LevelsList").Get<PlayerList>()!;
        _game.WaitFor(() => list.Shown.Count == 2, "both");
        Assert.Equal((bea.Id, "7"), (list.Shown[0].Player.Id, list.Shown[0].Node.Get<BoardRow>()!.Score!.Text));
        list.Shown[0].OpenOtherUserProfilePage();
        Label levels = _game.Find<QuorUserProfileManager>().OtherUserProfileUserLevelCompletedText!;
        _game.WaitFor(() => levels.Text == $"7 / {ChapterInfo.Levels}", "how many of all that can be played");
    }
}
