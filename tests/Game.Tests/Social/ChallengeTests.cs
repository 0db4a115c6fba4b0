using Engine;
using Korb_Mirel;
using Platform;
using Zeph;

namespace Game.Tests.Social;

/// <summary>Challenges: a player sends a friend the time of a level, and the friend has to be faster.</summary>
public sealed class ChallengeTests : IDisposable
{
    private const int Level = 716;

    private readonly SocialGame _game = new();
    private readonly OtherPlayer _bea;

    public ChallengeTests()
    {
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _game.Find<QuorUserProfileManager>().FriendsHaveChanged();
        _game.WaitFor(() => QuorUserProfileData.PlayerFriends.Count == 1);
    }

    private DataManager Hub => _game.Hub;

    private string Mine => $"QuorPlayerChallenges/{Hub.Account.PlayerId}/Challenges";

    public void Dispose()
    {
        _bea.Dispose();
        _game.Dispose();
    }

    [Theory]
    [InlineData(119, "Victory")]
    [InlineData(120, "Defeat")] // With the same time, the friend keeps the win.
    [InlineData(null, "Defeat")] // The friend's time runs out during the level, whose clock counts whole seconds.
    public void A_challenge_is_won_only_by_a_shorter_time_and_both_players_hear_the_result(int? seconds, string result)
    {
        (int gold, int stars) = (Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount);
        (Hub.gameData.CurrentLevel, Hub.gameData.CurrentLevelCategory) = (720, EnumLevelCategory.Quor37);
        Send(Level, seconds == null ? 120.5 : 120);
        _bea.Notify(NotificationRequestType.ChallengeFriends);
        _game.Tap("Notices/Notice");
        _game.Tap("ReceivedRows/ReceivedRow/Accept");
        _game.Tap("VersusPage/PlayChallenge");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        if (seconds is { } time)
            Finish(time);
        else
            RunOut();
        Assert.Equal(result == "Victory" ? "fanfare" : "tuba-lost", _game.Node("Fanfare").Get<Speaker>()!.Clip?.Name);

        if (result == "Victory")
        {
            _game.Tap("ShareVictory");
            _game.Tap("Sheet/Close");
            _game.Tap("ClaimVictoryRewardButton");
            _game.WaitFor(() => _game.Words("StarPurse") == $"{stars + 3}", "the stars on their counter");
            Assert.Equal($"{gold + 10}", _game.Words("GoldPurse"));
        }

        _game.WaitFor(() => _bea.Ask("getchallenges").Contains(result), "the result over there");
        Assert.Equal(_game.Node(result == "Victory" ? "OurImage" : "ChallengerImage").Position, _game.Node("VictoryEffect").Position);
        _game.Tap("HomeButton");
        _game.WaitFor(() => _game.Scene == UtilityData.newMainMenuSceneName);
        _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        Assert.Empty(_game.WaitFor(Game.Services.HomeServer.Documents!.Read(Mine))!);
        bool isWon = result == "Victory";
        Assert.Equal((isWon ? gold + 10 : gold, isWon ? stars + 3 : stars, 720), (Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount, Hub.gameData.CurrentLevel));
        Assert.Equal(isWon ? "0" : "1", _bea.Ask("getplayerchallengeclaimcount"));
    }

    [Fact]
    public void A_lost_challenge_can_be_played_until_it_is_won_and_rewards_the_friend_once()
    {
        int gold = Hub.gameData.GoldCoinCount;
        Accept(Level, 120);
        foreach (int late in new[] { 130, 120 })
        {
            Finish(late);
            _game.Tap("RetryDefeatChallengeButton");
            _game.WaitFor(() => _game.Scene.Contains("716"), "the level again");
        }

        Finish(100);
        _game.Tap("ClaimVictoryRewardButton");
        _game.Tap("HomeButton");
        _game.WaitFor(() => _game.Scene == UtilityData.newMainMenuSceneName);
        _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        Assert.Equal((gold + 10, "1"), (Hub.gameData.GoldCoinCount, _bea.Ask("getplayerchallengeclaimcount")));
        Assert.Contains("Victory", _bea.Ask("getchallenges"));
        Assert.Empty(_game.WaitFor(Game.Services.HomeServer.Documents!.Read(Mine))!);
    }

    [Fact]
    public void More_challenges_after_one_that_ended_without_the_server_open_as_soon_as_it_answers()
    {
        using var connection = new FaultyConnection(Hub.Harbour.OwnServer);
        _game.WaitFor(Hub.Harbour.Join(connection.Address));
        _game.OpenMenu();
        Accept(Level, 120);
        connection.Current = FaultyConnection.Fault.RequestLost;
        Finish(100);
        _game.WaitFor(() => Hub.Harbour.State == HarbourState.Away, "the failure");
        _game.Tap("MoreChallengesButton");
        _game.WaitFor(() => _game.Player.FindTouchable("NoAnswer/Yes") != null, "the message that the server doesn't answer");
        connection.Current = FaultyConnection.Fault.None;
        Assert.Equal(0, PendingCounts.Count([PendingKind.Challenges])); // The server still has the challenge, but it is over.
        _game.Tap("NoAnswer/Yes");
        _game.WaitFor(() => _game.Node("ChallengesPage").IsShown, "the page of challenges");
    }

    /// <summary>Plays a chapter's last level, which usually ends with another page.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_reward_of_a_won_challenge_is_paid_once_although_the_game_ends_before_the_player_takes_it(bool isKilled)
    {
        Accept(735, 120);
        Finish(100);
        _game.WaitFor(() => _game.Player.FindTouchable("ClaimVictoryRewardButton") != null, "the reward");
        int gold = Hub.gameData.GoldCoinCount;
        _game.Restart(isKilled);
        Assert.Equal(gold + 10, Hub.gameData.GoldCoinCount);
        _game.WaitFor(() => Hub.Account.IsSignedIn && Hub.gameData.Owed.Count == 0);
        Assert.Empty(_game.WaitFor(Game.Services.HomeServer.Documents!.Read(Mine))!); // Otherwise it could be won again.
    }

    [Fact]
    public void After_a_kill_during_a_challenge_it_can_be_played_again_and_the_players_own_level_is_unchanged()
    {
        (Hub.gameData.CurrentLevel, Hub.gameData.CurrentLevelCategory) = (720, EnumLevelCategory.Quor37);
        Send(Level, 120);
        _bea.PostTime(70);
        _game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        _game.Player.Wait(1);
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("ReceivedRows/ReceivedRow/Accept");
        _game.Tap("VersusPage/PlayChallenge");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        LevelSettingsPage menu = _game.Find<LevelSettingsPage>();
        menu.OpenSettingsPage();
        Assert.False(menu.Node.FindNode("Again")!.IsShown); // This button would start the player's own level again.
        Assert.Single(_game.WaitFor(Hub.GetScoresPlayers(Hub.GetLevelBoard()))!.Entries);
        _game.Player.Wait(0.5f);
        Assert.False(menu.Node.FindNode("ToBestThree")!.IsShown); // The challenge's clock would stand still while the times are shown.
        menu.AskToGoHome();
        _game.Tap("LevelQuitPanel/No"); // The question says that leaving loses the challenge.
        _game.Restart();
        Assert.Equal((720, false), (Hub.gameData.CurrentLevel, CurrentActiveChallenge.IsInChallenge));
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Challenges]) == 1);
    }

    [Fact]
    public void A_friend_can_be_challenged_only_once_to_each_level()
    {
        Hub.gameData.AllCompletedLevels = [new() { LevelNo = 716, LevelTime = 90 }, new() { LevelNo = 717, LevelTime = 80 }];
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("LevelRows/LevelRow");
        _game.Tap("NewPanel/Challenge");
        IReadOnlyList<Document> hers = [];
        _game.WaitFor(() => (hers = _game.WaitFor(_bea.Documents.Read($"QuorPlayerChallenges/{_bea.Id}/Challenges"))!).Count > 0, "the challenge");
        Assert.Equal((717d, 80d), (hers.Single().Fields["LevelNo"], hers.Single().Fields["TargetTimer"]));
        _game.WaitFor(() => _game.Player.FindTouchable("NewPanel/Challenge")!.Find<Label>()!.Text == "Sent", "the answer");

        _game.WaitFor(_bea.Documents.Remove($"QuorPlayerChallenges/{_bea.Id}/Challenges", hers.Single().Id)); // Bea declines.
        _bea.Notify(NotificationRequestType.DeclineChallengeFriends);
        _game.WaitFor(() => _game.Player.FindTouchable("NewPanel/Challenge")!.Find<Label>()!.Text != "Sent", "the button to challenge her again");

        FriendsToChallenge friends = _game.Find<FriendsToChallenge>();
        Assert.Equal("Neap", friends.List!.Shown.Single().Place!.Text);
        friends.Offer(ChallengeFriends.Make(716, 90));
        friends.OpenScope(PlayerScope.World); // Reads which challenges Bea has.
        Assert.True(_game.WaitFor(friends.Challenge(_bea.Id))); // The new challenge is added to that list.
        _game.Player.Wait(0.5f);
        Assert.False(_game.WaitFor(friends.Challenge(_bea.Id)));
    }

    [Fact]
    public void A_challenge_is_called_sent_only_when_the_server_has_it()
    {
        using var connection = new FaultyConnection(Hub.Harbour.OwnServer);
        _game.WaitFor(Hub.Harbour.Join(connection.Address));
        _game.OpenMenu();
        Hub.gameData.AllCompletedLevels = [new() { LevelNo = Level, LevelTime = 90 }];
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("LevelRows/LevelRow");
        ChallengeLevelFriendsItem bea = _game.Player.FindTouchable("NewPanel/Challenge")!.FindAbove<ChallengeLevelFriendsItem>()!;
        connection.Current = FaultyConnection.Fault.Delayed;
        _game.Tap("NewPanel/Challenge");
        Assert.Equal((false, "Quor_C_Challenge"), (bea.ChallengeButton!.Interactable, bea.Status!.Key));
        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.WaitFor(() => _game.Player.FindTouchable("NoAnswer/Yes") != null, "the message that the server doesn't answer");
        Assert.Equal((true, "Quor_C_Challenge"), (bea.ChallengeButton.Interactable, bea.Status.Key));
    }

    [Fact]
    public void In_the_list_of_levels_a_search_finds_the_exact_number_first()
    {
        Hub.gameData.AllCompletedLevels = [.. Enumerable.Range(Level, 12).Select(level => new LevelCompletionData { LevelNo = level, LevelTime = 90 })];
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("LevelSearch");
        _game.Player.Type("1"); // The numbers 10, 11 and 12 also contain a 1.
        Assert.Equal(Level, _game.Player.FindTouchable("LevelRows/LevelRow")!.Get<ChallengeLevelItem>()!.LevelNo);
    }

    [Fact]
    public void The_list_of_sent_challenges_shows_a_friends_result_as_soon_as_it_comes_and_leads_to_their_present_stars()
    {
        string id = Document.NewId();
        Assert.Equal(WriteResult.Done, _game.WaitFor(Game.Services.HomeServer.Documents!.Put(
            $"QuorPlayerChallenges/{_bea.Id}/Challenges", id, new Dictionary<string, object?> { ["ChallengerID"] = Hub.Account.PlayerId, ["LevelNo"] = Level, ["TargetTimer"] = 90 })));
        WinStars(3);
        _game.Tap("OpenFriends");
        _game.WaitFor(() => QuorUserProfileData.Friends.Single().Stars == 3, "the friend's stars");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("ToSent");
        _game.WaitFor(() => Result() == "Quor_C_B339", "a friend who hasn't played yet");
        _bea.Ask("updatechallenge", ("ChallengeID", id), ("ChallengeStatus", "Victory"));
        _bea.Notify(NotificationRequestType.ChallengeFriendsVictory);
        _game.WaitFor(() => Result() == "Quor_C_B50", "the result");
        WinStars(6);
        _game.Tap("SentRows/SentRow");
        _game.WaitForWords("CardStars", "6");

        void WinStars(int stars) => _bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", $"{stars}"));
        string? Result() => _game.Find<ChallengeFriendsMainMenu>().SentList!.Shown is [var row] ? row.Node.Get<ChallengeHistoryListItem>()!.Result!.Key : null;
    }

    [Fact]
    public void All_tabs_show_the_present_country_and_stars_of_friends_who_were_loaded_before()
    {
        Hub.gameData.AllCompletedLevels = [new() { LevelNo = Level, LevelTime = 90 }];
        ChallengeFriendsMainMenu page = _game.Find<ChallengeFriendsMainMenu>();
        page.OpenChallengeLevelList();
        Move("Austria", 6);
        _game.Tap("ToReceived");
        Send(Level, 120); // The page loads it as soon as it comes.
        _game.WaitFor(() => page.ReceivedList!.Shown is [{ Player.Country: "Austria" }], "her country beside her challenge");
        Move("Egypt", 12);
        _game.Tap("ToNew");
        _game.WaitFor(() => page.FriendsToChallenge!.List!.Shown is [{ Player: { Country: "Egypt", Stars: 12 } }], "her stars in the list of friends");
        _game.Tap("LevelRows/LevelRow");
        _game.Tap("NewPanel/Challenge");
        _game.WaitFor(() => _game.Player.FindTouchable("NewPanel/Challenge")!.Find<Label>()!.Text == "Sent", "the answer");
        Move("Austria", 15);
        _game.Tap("ToSent");
        _game.WaitFor(() => page.SentList!.Shown is [{ Player.Country: "Austria" }], "her country beside the sent challenge");

        void Move(string country, int stars)
        {
            _bea.Ask("updateplayerlocation", ("PlayerCountry", country), ("PlayerCountryVisibility", "1"));
            _bea.Ask("updateplayer", ("PlayerUserName", "Bea"), ("PlayerStarCount", $"{stars}"));
        }
    }

    /// <param name="isTakenElsewhere">Whether the player takes the reward on another computer while the message about it is open here.</param>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 0)]
    public void A_challenge_that_a_friend_has_lost_pays_once_on_the_page_of_challenges(bool isTakenElsewhere, int reward)
    {
        string id = Document.NewId();
        Assert.Equal(WriteResult.Done, _game.WaitFor(Game.Services.HomeServer.Documents!.Put(
            $"QuorPlayerChallenges/{_bea.Id}/Challenges", id, new Dictionary<string, object?> { ["ChallengerID"] = Hub.Account.PlayerId, ["LevelNo"] = Level, ["TargetTimer"] = 90 })));
        _bea.Ask("updatechallenge", ("ChallengeID", id), ("ChallengeStatus", "Defeat"));
        int gold = Hub.gameData.GoldCoinCount;
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.WaitFor(() => _game.Player.FindTouchable("TakeWins") != null, "the message");
        string stars = _game.Words("ChallengesPage/Left/You/Stars");
        if (isTakenElsewhere)
            _game.WaitFor(Hub.Harbour.Ask(DatabaseLink.URLUpdatePlayerChallengeClaimCountInDB, [new("PlayerID", Hub.Account.PlayerId), new("SetCount", "Reset")], default));
        _game.Tap("TakeWins");
        if (!isTakenElsewhere)
            _game.WaitFor(() => _game.Node("ChallengesPage/HeldFlight").IsShown, "the coins");
        Assert.Equal($"{gold}", _game.Words("ChallengesPage/Gold"));
        _game.Player.Wait(5);
        Assert.Equal(($"{gold + reward}", false), (_game.Words("ChallengesPage/Gold"), _game.Node("ChallengesPage/HeldFlight").IsShown));
        Assert.Equal((!isTakenElsewhere, stars), (_game.Node("ChallengesPage/HeldStars").IsShown, _game.Words("ChallengesPage/Left/You/Stars")));
    }

    /// <summary>Sends the player a challenge from Bea, with her time in a level.</summary>
    private void Send(int level, double seconds) => Assert.Equal(
        WriteResult.Done, _bea.Put(Mine, new() { ["ChallengerID"] = _bea.Id, ["LevelNo"] = level, ["TargetTimer"] = seconds }));

    /// <summary>Sends the player a challenge, as <see cref="Send"/> does, and lets them accept it and enter the level.</summary>
    private void Accept(int level, double seconds)
    {
        Send(level, seconds);
        _bea.Notify(NotificationRequestType.ChallengeFriends);
        _game.Tap("Notices/Notice");
        _game.Tap("ReceivedRows/ReceivedRow/Accept");
        _game.Tap("VersusPage/PlayChallenge");
        _game.WaitFor(() => _game.Scene.Contains($"{level}"), "the level");
    }

    /// <summary>Waits until the friend's time has run out.</summary>
    private void RunOut()
    {
        _game.Find<GameManager>().ChallengeTime = 120.4f;
        _game.WaitFor(() =>
        {
            _game.Find<Quor_Common.TimerManager>()?.StopTimer(false); // During dialogues, the level's clock stands still.
            return _game.Scene == UtilityData.congratulationPage;
        }, "the result");
    }

    /// <summary>Ends the level with this time.</summary>
    private void Finish(int seconds)
    {
        _game.Find<GameManager>().LoadCongratulationsPage(0, seconds);
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
    }
}
