using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Social;

/// <summary>The best times of a level: in the level itself, and on the page with its result.</summary>
public sealed class BestTimeTests : IDisposable
{
    private readonly SocialGame _game = new();
    private readonly OtherPlayer _bea;

    public BestTimeTests()
    {
        _bea = new OtherPlayer(_game);
        (Hub.gameData.CurrentLevel, Hub.gameData.CurrentLevelCategory) = (716, EnumLevelCategory.Quor37);
    }

    private DataManager Hub => _game.Hub;

    public void Dispose()
    {
        _bea.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void The_result_page_compares_the_players_time_with_all_others_and_with_friends()
    {
        using var connection = new FaultyConnection(Hub.Harbour.OwnServer);
        _game.Join(connection.Address);
        _bea.PostTime(70);
        Hub.gameData.bestTimeCompletions = [.. new BestTimeCompletion[715], new() { initialCheck = true, bestTimeCompletion = 95 }];
        Hub.levelData[EnumLevelCategory.Quor37]!.HintRewardGiven[0] = true; // So that no dialog with coins comes.
        _game.Player.App.Scenes.Load(UtilityData.congratulationPage);
        _game.Tap("ShowLeaderboardBtn");
        Assert.Equal(("2", "00:01:10"), (_game.Words("PlayerRankText"), _game.Player.UntilTouchable("TimeRows/TimeRow").Get<BoardRow>()!.Score!.Text));

        LeaderBoardEffect board = _game.Find<LeaderBoardEffect>();
        board.ShowFriends();
        _game.WaitFor(() => board.Times!.Shown.Count == 1, "the friends");
        Assert.False(board.OnlyYou!.IsOn); // The text for a player who is the only one on the board isn't shown, because another player has a time, too.

        connection.Current = FaultyConnection.Fault.RequestLost;
        board.ShowAll();
        _game.WaitFor(() => board.Times is { Busy.IsOn: false }, "the failure");
        Assert.Empty(board.Times!.Shown); // The friends aren't all players.
    }

    [Fact]
    public void After_a_skipped_level_the_best_times_are_shown_but_no_own_time_is_posted()
    {
        _bea.PostTime(70);
        _game.Player.App.Scenes.Load("Quor_716");
        _game.WaitFor(() => _game.Scene.Contains("716"), "the level");
        _game.Find<GameManager>().LoadCongratulationsPage(1, 70);
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result");
        _game.WaitFor(() => _game.Node("ShowLeaderboardBtn").IsShown, "the times");
        Assert.False(_game.Node("LeaderboardPage/Own").IsOn);
        Assert.Null(_game.WaitFor(Hub.GetPlayerScore("Quor37_Level_1")));

        GameLink.Open("game:minigame/1");
        _game.Player.UntilTouchable("PierPlay");
        _game.Player.Press(Key.Escape); // Leads back to the result.
        _game.WaitFor(() => _game.Scene == UtilityData.congratulationPage, "the result again");
        _game.WaitFor(() => _game.Node("ShowLeaderboardBtn").IsShown, "the times again");
    }

    [Fact]
    public void The_best_times_can_be_opened_in_a_level_and_pause_it()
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
    public void The_three_best_times_of_a_level_lead_to_the_list_of_all()
    {
        _bea.PostTime(70);
        foreach (string name in new[] { "Ada", "Lull", "Stint" })
        {
            using var other = new OtherPlayer(_game, name);
            other.PostTime(80);
        }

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
}
