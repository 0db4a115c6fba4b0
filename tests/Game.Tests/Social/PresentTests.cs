using Engine;
using Game.Services;
using Game.Tests.Screens;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Tests.Social;

/// <summary>Presents that friends send each other, such as gold and keys.</summary>
public sealed class PresentTests : IDisposable
{
    private readonly SocialGame _game = new();
    private readonly OtherPlayer _bea;

    public PresentTests()
    {
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _game.Hub.AddGoldCoinCount(100, 0);
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
    }

    private GameData Purse => _game.Hub.gameData;

    private string Mine => $"QuorPlayers/{_game.Hub.Account.PlayerId}";

    public void Dispose()
    {
        _bea.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void Gold_can_be_sent_to_a_friend_and_a_present_from_them_taken()
    {
        int gold = Purse.GoldCoinCount;
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Presents");
        _game.Tap("Receiver/GiveTo");
        _game.Tap("Amount/IncrementButton");
        _game.Tap("Amount/ShareButton");
        _game.WaitForWords("StorePage/Speech", "On its way. I ran.");
        Document gift = _game.WaitFor(_bea.Documents.Read($"QuorPlayers/{_bea.Id}/Sharing"))!.Single();
        Assert.Equal((gold - 20, 20d), (Purse.GoldCoinCount, gift.Fields["value"]));

        Send("Sharing", 2000, "Gold Coin");
        _game.WaitFor(() => _game.Player.FindTouchable("ArrivedRows/SharedItem/Take")?.FindAbove<SharedItem>() is { TypeanValueText.Text: "2000" }, "her present");
        _game.Tap("ArrivedRows/SharedItem/Take");
        Assert.Equal((gold + 1980, $"{gold - 20}"), (Purse.GoldCoinCount, _game.Words("GoldOwned"))); // The coins still have to fly to the counter.
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Presents]) == 0 && _game.Node("NothingCame").IsShown);
    }

    [Fact]
    public void The_page_with_a_present_that_the_player_has_seen_does_not_open_by_itself()
    {
        Send("Sharing", 20, "Gold Coin");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Presents]) == 1, "the present");
        _game.Tap("Shop");
        _game.WaitFor(() => _game.Player.FindTouchable("ArrivedRows/SharedItem/Take") != null, "its row");
        UtilityData.bIsStartOrderDone = false; // As if the game had started again.
        _game.OpenMenu();
        MainMenuOpenPageOrder pages = _game.Find<MainMenuOpenPageOrder>();
        _game.WaitFor(() => pages.IsReady, "the server");
        Assert.False(pages.IsDue);
    }

    [Fact]
    public void After_a_level_the_store_counts_a_present_that_has_just_come()
    {
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
        Send("Sharing", 20, "Gold Coin");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Presents]) == 1, "the present");
    }

    [Fact]
    public void A_friend_can_be_asked_for_gold_and_the_players_own_does_not_seem_to_be_the_friends()
    {
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Presents");
        _game.Tap("Receiver/AskFor");
        Assert.False(_game.Node("GoldToGive").IsShown);
        _game.Tap("Amount/RequestButton");
        _game.WaitForWords("StorePage/Speech", "I have asked. Politely, and out of breath.");
        Document wish = _game.WaitFor(_bea.Documents.Read($"QuorPlayers/{_bea.Id}/Requests"))!.Single();
        Assert.Equal(("Gold Coin", 10d), (wish.Fields["type"], wish.Fields["value"]));

        _game.Tap("Receiver/GiveTo");
        Assert.True(_game.Node("GoldToGive").IsShown);
    }

    [Theory]
    [InlineData("ArrivedRows/RequestItem/Decline")]
    [InlineData("StorePage/ToPennies")]
    public void What_the_shopkeeper_says_about_a_present_ends_when_the_player_does_something_else(string next)
    {
        const string Sent = "On its way. I ran.";
        Send("Requests", 4, "Key");
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Presents");
        _game.Tap("Receiver/GiveTo");
        _game.Tap("Amount/ShareButton");
        _game.WaitForWords("StorePage/Speech", Sent);
        _game.Tap(next);
        Assert.NotEqual(Sent, _game.Words("StorePage/Speech"));
    }

    [Fact]
    public void A_guest_whose_host_has_left_reads_why_nothing_arrives_and_later_that_it_does()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        _game.Join(connection.Address);
        using var ada = new OtherPlayer(_game, "Ada", server.Address);
        ada.BeFriends();
        _game.OpenMenu();
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Presents");
        _game.WaitFor(() => _game.Player.FindTouchable("Receiver/GiveTo") != null, "Ada");
        Assert.False(_game.Node("StorePage/Friends/Receiving/NobodyAnswers").IsShown);
        _game.Tap("Receiver/GiveTo");
        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Tap("Amount/ShareButton");
        _game.WaitForWords("StorePage/Speech", "Nobody answers over there. I'll run as soon as they do.");
        _game.WaitForWords("StorePage/Friends/Receiving/NobodyAnswers", "No light over there.");
        connection.Current = FaultyConnection.Fault.None;
        _game.WaitForWords("StorePage/Speech", "On its way. I ran.");
    }

    [Fact]
    public void The_store_opens_with_presents_that_friends_have_sent()
    {
        Send("Sharing", 20, "Gold Coin");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Presents]) == 1, "the present");
        _game.Tap("Shop");
        _game.Tap("ArrivedRows/SharedItem/Take");
    }

    [Fact]
    public void A_present_opens_the_store_by_itself_in_one_run_of_the_game_only()
    {
        foreach (bool isNew in new[] { true, false, true })
        {
            if (isNew)
                Send("Sharing", 20, "Gold Coin");
            UtilityData.bIsStartOrderDone = false; // As in the next run.
            _game.OpenMenu();
            MainMenuOpenPageOrder pages = _game.Find<MainMenuOpenPageOrder>();
            _game.WaitFor(() => pages.IsReady, "the server");
            Assert.Equal(isNew, pages.IsDue);
            if (!isNew)
                continue;
            pages.AutoOpen(); // The menu's queue calls this only if the server has answered within half a second of game time.
            _game.WaitFor(() => _game.Node("StorePage").IsShown, "the presents");
        }
    }

    [Fact]
    public void A_present_that_was_not_sent_before_the_store_was_closed_is_not_offered_again()
    {
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Presents");
        _game.Tap("Receiver/GiveTo");
        _game.Tap("StorePage/Back");
        _game.Tap("UserFriendsPage/Presents");
        _game.Tap("Receiver/GiveTo"); // The panel would cover it.
    }

    [Fact]
    public void A_player_who_gives_a_present_after_the_friendship_has_ended_learns_why_nobody_takes_it()
    {
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Presents");
        _game.Tap("Receiver/GiveTo");
        _bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
        _game.Tap("Amount/ShareButton");
        _game.WaitForWords("StorePage/Speech", "You are no longer friends. You still have everything.");
        _game.WaitFor(() => _game.Node("NoReceivers").IsShown, "the list without Bea");
    }

    [Fact]
    public void When_a_friendship_ends_requests_disappear_but_presents_can_still_be_taken()
    {
        int gold = Purse.GoldCoinCount;
        Send("Requests", 4, "Key");
        Send("Sharing", 20, "Gold Coin");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Presents, PendingKind.Wishes]) == 2, "both");
        _bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Wishes]) == 0, "the end of the request");
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.Find<StorePage>().OpenStorePage(); // With the pennies, as by a counter.
        _game.Tap("Plates/ToFriends");
        _game.Tap("ArrivedRows/SharedItem/Take");
        Assert.Equal(gold + 20, Purse.GoldCoinCount);
        _game.WaitFor(() => _game.Node("NothingCame").IsShown, "the empty list");
    }

    [Fact]
    public void In_a_level_the_shopkeeper_does_not_speak_of_requests_that_only_the_menu_shows()
    {
        Send("Requests", 4, "Key");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Wishes]) == 1, "the request");
        StorePage inMenu = _game.Find<StorePage>();
        inMenu.OpenStorePage();
        Assert.Equal("A friend asks you for help.", _game.Words("StorePage/Speech"));
        inMenu.CloseStorePage();
        _game.Player.App.Scenes.Load("Quor_716");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        _game.Find<StorePage>().OpenStorePage();
        Assert.Equal("Store_Ninepence", _game.Find<StorePage>().Speech!.Key);
    }

    [Fact]
    public void A_friend_who_has_ended_the_friendship_leaves_the_open_list()
    {
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Presents");
        _game.WaitFor(() => _game.Player.FindTouchable("Receiver/GiveTo") != null, "Bea");
        _bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
        _game.WaitFor(() => _game.Node("NoReceivers").IsShown, "the list without Bea");
        _game.Tap("NoReceivers/Next");
        _game.WaitFor(() => _game.Player.Find("FindRows/FindRow/Ask") is { IsShown: true }, "the list of players who could be friends");
        _game.Tap("UserFriendsPage/Back");
        _game.WaitFor(() => _game.Player.FindTouchable("NoReceivers/Next") != null, "the way back to the presents");
    }

    [Fact]
    public void After_a_level_the_store_has_no_button_to_new_friends_because_only_the_menu_has_their_page()
    {
        _bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
        _game.Find<StorePage>().OpenStorePage(StorePageID.EarnedCoins);
        _game.WaitFor(() => _game.Node("NoReceivers").IsShown, "the empty list");
        Assert.False(_game.Player.Find("NoReceivers/Next")!.IsShown);
    }

    /// <summary>Long small games replace the menu. Then the store can open again on the way back, but not the page of friends behind it.</summary>
    [Fact]
    public void After_a_long_small_game_from_the_store_between_friends_there_is_a_way_back_to_the_home_screen()
    {
        _game.Player.App.Assets.Mount(new AssetFolder(Path.Combine(Project.Content, "earnedcoins_p16")));
        _game.FinishLevels(4); // Earlier, the Gazette has only one tab.
        foreach (string door in (string[])["OpenFriends", "UserFriendsPage/Presents", "ToSkips", "ToGazette", "TrendingGamesBtn", "Long6", "PierPlay"])
            _game.Tap(door);
        _game.WaitFor(() => _game.Player.App.Scenes.IsOpen("Quor_EarnedCoins_P16_main"), "the small game");
        new RandomMenuPlayer(_game, 1).GoHome();
    }

    [Fact]
    public void A_player_who_deletes_their_account_first_gets_the_presents_that_wait_for_them()
    {
        int gold = Purse.GoldCoinCount;
        Send("Sharing", 20, "Gold Coin");
        Send("Sharing", 7, "Gold Coin");
        _game.Find<QuorUserProfileManager>().DeletePlayerAccount();
        _game.WaitFor(() => _game.Hub.userData.PlayerID == "", "the end of the account");
        Assert.Equal((gold + 27, 0), (Purse.GoldCoinCount, Purse.Owed.Count));
        Assert.Empty(_game.WaitFor(_bea.Documents.Read($"QuorPlayers/{_bea.Id}/Sharing"))!); // Nothing comes back to the sender besides.
    }

    [Fact]
    public void Two_presents_sent_quickly_one_after_the_other_reach_the_right_friends()
    {
        using var ada = new OtherPlayer(_game, "Ada");
        ada.BeFriends();
        ValuePanel panel = _game.Find<ValuePanel>();
        foreach (OtherPlayer friend in new[] { _bea, ada })
        {
            panel.OpenForShareItems(friend.Id, ""); // The server hasn't answered for the first present when the second is sent.
            panel.share();
        }

        foreach (OtherPlayer friend in new[] { _bea, ada })
            _game.WaitFor(() => _game.WaitFor(friend.Documents.Read($"QuorPlayers/{friend.Id}/Sharing"))!.Count == 1, "a present");
    }

    [Fact]
    public void Restoring_the_account_does_not_bring_back_what_was_given_away()
    {
        _game.WaitFor(GooglePlaySaveManager.Save());
        int gold = Purse.GoldCoinCount;
        Assert.Equal(WriteResult.Done, _game.WaitFor(_game.Hub.Transfers.SendPresent(_bea.Id, PlayerTransfers.GoldCoin, 20)));
        bool? isBack = null;
        GooglePlaySaveManager.LoadGameCallBack(isGood => isBack = isGood);
        _game.WaitFor(() => isBack != null, "the account");
        Assert.Equal((true, gold - 20), (isBack, Purse.GoldCoinCount));
    }

    [Fact]
    public void A_friends_request_for_keys_can_be_granted_once()
    {
        _game.Hub.AddKeyCount(9, 0);
        int keys = Purse.KeyCount;
        Send("Requests", 4, "Key");
        _bea.Notify(NotificationRequestType.Borrow);
        _game.Tap("Notices/Notice");
        _game.Tap("ArrivedRows/RequestItem/Grant");
        _game.Player.Tap(_game.Player.PointOf("Amount/Panel/Close")); // As by a double click: the dialog's cross lies over the button that has opened it.
        _game.Tap("Amount/ShareButton");
        _game.WaitFor(() => _game.WaitFor(HomeServer.Documents!.Read($"{Mine}/Requests"))!.Count == 0);
        Assert.Equal(keys - 4, Purse.KeyCount);
    }

    [Fact]
    public void A_double_click_that_takes_a_present_does_not_decline_the_request_below()
    {
        Send("Sharing", 20, "Gold Coin");
        Send("Requests", 4, "Key");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Presents]) == 1, "the present");
        _game.Tap("Shop");
        _game.Tap("ArrivedRows/SharedItem/Take");
        _game.Player.Tap(_game.Player.PointOf("ArrivedRows/RequestItem/Decline")); // The request has just moved to the place of the present.
        _game.WaitFor(Task.Delay(500));
        Assert.Single(_game.WaitFor(HomeServer.Documents!.Read($"{Mine}/Requests"))!);
    }

    private void Send(string list, int value, string type) => Assert.Equal(
        WriteResult.Done, _bea.Put($"{Mine}/{list}", new() { ["value"] = value, ["type"] = type, ["senderId"] = _bea.Id, ["senderName"] = "" }));
}
