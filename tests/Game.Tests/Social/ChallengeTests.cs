using Engine;
using Korb_Mirel;
using Platform;
using Zeph;

namespace Game.Tests.Social;

/// <summary>Friends' times, to be beaten: both sides of it, by pointer.</summary>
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
    [InlineData(120, "Defeat")] // The first one keeps it.
    [InlineData(null, "Defeat")] // The friend's time runs out. The level's clock knows whole seconds only.
    public void A_challenge_is_played_to_its_end(int? seconds, string result)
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

        if (result == "Victory")
        {
            _game.Tap("ShareVictory");
            _game.Tap("Sheet/Close");
            _game.Tap("ClaimVictoryRewardButton");
            _game.WaitFor(() => _game.Words("StarTotal") == $"{stars + 3}", "the stars on their counter");
        }

        _game.WaitFor(() => _bea.Ask("getchallenges").Contains(result), "the result over there");
        _game.Tap("HomeButton");
        _game.WaitFor(() => _game.Scene == UtilityData.newMainMenuSceneName);
        _game.WaitFor(() => Hub.gameData.Owed.Count == 0);
        Assert.Empty(_game.WaitFor(Game.Services.HomeServer.Documents!.Read(Mine))!);
        bool isWon = result == "Victory";
        Assert.Equal((isWon ? gold + 10 : gold, isWon ? stars + 3 : stars, 720), (Hub.gameData.GoldCoinCount, Hub.gameData.TotalStarCount, Hub.gameData.CurrentLevel));
        Assert.Equal(isWon ? "0" : "1", _bea.Ask("getplayerchallengeclaimcount"));
    }

    /// <summary>Also on a chapter's last level, whose end belongs to who has come there.</summary>
    [Fact]
    public void Whoever_wins_and_closes_the_window_has_won_all_the_same()
    {
        Send(735, 120);
        _bea.Notify(NotificationRequestType.ChallengeFriends);
        _game.Tap("Notices/Notice");
        _game.Tap("ReceivedRows/ReceivedRow/Accept");
        _game.Tap("VersusPage/PlayChallenge");
        _game.WaitFor(() => _game.Scene.Contains("735"), "the level");
        Finish(100);
        _game.WaitFor(() => _game.Player.FindTouchable("ClaimVictoryRewardButton") != null, "the reward");
        int gold = Hub.gameData.GoldCoinCount;
        _game.Restart(isKilled: false);
        Assert.Equal(gold + 10, Hub.gameData.GoldCoinCount);
    }

    [Fact]
    public void A_pulled_plug_leaves_the_challenge_and_the_players_place()
    {
        (Hub.gameData.CurrentLevel, Hub.gameData.CurrentLevelCategory) = (720, EnumLevelCategory.Quor37);
        Send(Level, 120);
        PostTime();
        _game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        _game.Player.Wait(1);
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("ReceivedRows/ReceivedRow/Accept");
        _game.Tap("VersusPage/PlayChallenge");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        LevelSettingsPage menu = _game.Find<LevelSettingsPage>();
        menu.OpenSettingsPage();
        Assert.False(menu.Node.FindNode("Again")!.IsShown); // It would begin the player's own game.
        Assert.Single(_game.WaitFor(Hub.GetScoresPlayers(Hub.GetLevelBoard()))!.Entries);
        _game.Player.Wait(0.5f);
        Assert.False(menu.Node.FindNode("ToBestThree")!.IsShown); // The clock would stand still while they are read.
        menu.AskToGoHome();
        _game.Tap("LevelQuitPanel/No"); // Whoever leaves has lost.
        _game.Restart();
        Assert.Equal((720, false), (Hub.gameData.CurrentLevel, CurrentActiveChallenge.IsInChallenge));
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Challenges]) == 1);
    }

    [Fact]
    public void A_friend_is_challenged_once_to_each_level()
    {
        Hub.gameData.AllCompletedLevels = [new() { LevelNo = 716, LevelTime = 90 }, new() { LevelNo = 717, LevelTime = 80 }];
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("LevelRows/LevelRow");
        _game.Tap("NewPanel/Challenge");
        IReadOnlyList<Document> hers = [];
        _game.WaitFor(() => (hers = _game.WaitFor(_bea.Documents.Read($"QuorPlayerChallenges/{_bea.Id}/Challenges"))!).Count > 0, "the challenge");
        Assert.Equal((717d, 80d), (hers.Single().Fields["LevelNo"], hers.Single().Fields["TargetTimer"]));
        Assert.Equal("Sent", _game.Player.FindTouchable("NewPanel/Challenge")!.Find<Label>()!.Text);

        FriendsToChallenge friends = _game.Find<FriendsToChallenge>();
        friends.Offer(ChallengeFriends.Make(716, 90));
        friends.OpenScope(0); // Asks what she has,
        Assert.True(_game.WaitFor(friends.Challenge(_bea.Id))); // and hears it when she has more.
        _game.Player.Wait(0.5f);
        Assert.False(_game.WaitFor(friends.Challenge(_bea.Id)));
    }

    [Fact]
    public void A_level_is_found_by_its_number()
    {
        Hub.gameData.AllCompletedLevels = [.. Enumerable.Range(Level, 12).Select(level => new LevelCompletionData { LevelNo = level, LevelTime = 90 })];
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("LevelSearch");
        _game.Player.Type("1"); // Ten, eleven and twelve have one, too.
        Assert.Equal(Level, _game.Player.FindTouchable("LevelRows/LevelRow")!.Get<ChallengeLevelItem>()!.LevelNo);
    }

    [Fact]
    public void Times_are_compared_after_a_level()
    {
        PostTime();
        (Hub.gameData.CurrentLevel, Hub.gameData.CurrentLevelCategory) = (Level, EnumLevelCategory.Quor37);
        Hub.gameData.bestTimeCompletions = [.. new BestTimeCompletion[Level - 1], new() { initialCheck = true, bestTimeCompletion = 95 }];
        Hub.levelData[EnumLevelCategory.Quor37]!.HintRewardGiven[0] = true; // No coins come in between.
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.Tap("ShowLeaderboardBtn");
        Assert.Equal(("2", "00:01:10"), (_game.Words("PlayerRankText"), _game.Player.FindTouchable("TimeRows/TimeRow")!.Get<BoardRow>()!.Score!.Text));

        _bea.Ask("removefriend", ("FriendPlayerID", Hub.Account.PlayerId));
        LeaderBoardEffect board = _game.Find<LeaderBoardEffect>();
        board.ShowFriends();
        _game.WaitFor(() => board.Times!.Shown.Count == 1, "the friends");
        Assert.False(board.OnlyYou!.IsOn); // Second, and alone among friends.
    }

    [Fact]
    public void Whoever_has_challenged_a_friend_sees_how_it_stands_now()
    {
        string id = Document.NewId();
        Assert.Equal(WriteResult.Done, _game.WaitFor(Game.Services.HomeServer.Documents!.Put(
            $"QuorPlayerChallenges/{_bea.Id}/Challenges", id, new Dictionary<string, object?> { ["ChallengerID"] = Hub.Account.PlayerId, ["LevelNo"] = Level, ["TargetTimer"] = 90 })));
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("ToSent");
        _game.WaitFor(() => Result() == "Quor_C_B339", "a friend who hasn't played yet");
        _bea.Ask("updatechallenge", ("ChallengeID", id), ("ChallengeStatus", "Victory"));
        _bea.Notify(NotificationRequestType.ChallengeFriendsVictory);
        _game.WaitFor(() => Result() == "Quor_C_B50", "the result");

        string? Result() => _game.Find<ChallengeFriendsMainMenu>().SentList!.Shown is [var row] ? row.Node.Get<ChallengeHistoryListItem>()!.Result!.Key : null;
    }

    [Fact]
    public void A_time_that_was_held_is_paid_where_it_is_seen()
    {
        string id = Document.NewId();
        Assert.Equal(WriteResult.Done, _game.WaitFor(Game.Services.HomeServer.Documents!.Put(
            $"QuorPlayerChallenges/{_bea.Id}/Challenges", id, new Dictionary<string, object?> { ["ChallengerID"] = Hub.Account.PlayerId, ["LevelNo"] = Level, ["TargetTimer"] = 90 })));
        _bea.Ask("updatechallenge", ("ChallengeID", id), ("ChallengeStatus", "Defeat"));
        int gold = Hub.gameData.GoldCoinCount;
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Challenges");
        _game.Tap("TakeWins");
        Assert.True(_game.Node("ChallengesPage/HeldFlight").IsShown);
        _game.Player.Wait(5);
        Assert.Equal(($"{gold + 5}", false), (_game.Words("ChallengesPage/Gold"), _game.Node("ChallengesPage/HeldFlight").IsShown));
    }

    [Fact]
    public void Whoever_skips_a_level_sees_the_times_and_posts_none()
    {
        PostTime();
        (Hub.gameData.CurrentLevel, Hub.gameData.CurrentLevelCategory) = (Level, EnumLevelCategory.Quor37);
        _game.Player.App.Scenes.Load("Quor_716");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        _game.Find<GameManager>().LoadCongratulationsPage(1, 70);
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
        _game.WaitFor(() => _game.Node("ShowLeaderboardBtn").IsShown, "the times");
        Assert.False(_game.Node("LeaderboardPage/Own").IsOn);
        Assert.Null(_game.WaitFor(Hub.GetPlayerScore("Quor37_Level_1")));
    }

    [Fact]
    public void A_level_can_show_its_best_times_by_itself()
    {
        _game.Player.App.Scenes.Load("Quor_716");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        GetTopInLeaderBoard times = _game.Find<GetTopInLeaderBoard>();
        times.Loadtop3Player();
        _game.Player.Wait(1);
        Assert.Equal((true, 0f), (times.LeaderBoardPopUp!.IsShown, _game.Player.App.Time.Scale));
        _game.Player.Press(Key.Escape);
        Assert.Equal((false, 1f), (times.Node.IsShown, _game.Player.App.Time.Scale));
    }

    [Fact]
    public void The_best_three_of_a_level_lead_to_all_others()
    {
        PostTime();
        foreach (string name in new[] { "Ada", "Lull", "Stint" })
        {
            using var other = new OtherPlayer(_game, name);
            _game.WaitFor(other.Harbour.Ask(other.Harbour.Address + "/boards/Quor37_Level_1", [new("Score", "80000")], default));
        }

        (Hub.gameData.CurrentLevel, Hub.gameData.CurrentLevelCategory) = (Level, EnumLevelCategory.Quor37);
        _game.Player.App.Scenes.Load("Quor_716");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        GetTopInLeaderBoard times = _game.Find<GetTopInLeaderBoard>();
        times.Node.Show();
        _game.Tap("ToBestThree");
        Assert.Equal(3, times.Times!.Shown.Count);
        _game.Tap("BestThree/ToAll");
        _game.WaitFor(() => times.Times.Shown.Count == 4, "all four");
        Assert.False(times.AllTimes!.IsOn);
    }

    /// <summary>Bea's, of the first level.</summary>
    private void PostTime() => _game.WaitFor(_bea.Harbour.Ask(_bea.Harbour.Address + "/boards/Quor37_Level_1", [new("Score", "70000")], default));

    /// <summary>From Bea, who has played that level.</summary>
    private void Send(int level, double seconds) => Assert.Equal(
        WriteResult.Done, _bea.Put(Mine, new() { ["ChallengerID"] = _bea.Id, ["LevelNo"] = level, ["TargetTimer"] = seconds }));

    private void RunOut()
    {
        _game.Find<GameManager>().ChallengeTime = 120.4f;
        _game.WaitFor(() =>
        {
            _game.Find<Quor_Common.TimerManager>()?.StopTimer(false); // Nobody talks any more.
            return _game.Scene == UtilityData.congratulationPage;
        }, "the result");
    }

    private void Finish(int seconds)
    {
        _game.Find<GameManager>().LoadCongratulationsPage(0, seconds);
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
    }
}
