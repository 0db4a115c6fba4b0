using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Pier;

/// <summary>What all small games share, tried in the simplest of them.</summary>
public sealed class StallTests : IDisposable
{
    private readonly StallGame _game = new(1);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_win_pays_once_and_only_who_takes_it_goes_on()
    {
        GameData data = _game.Hub.gameData;
        var player = new SolutionPlayer(_game.Player);
        player.Play();
        Assert.True(_game.Manager.HasWon);
        _game.Restart();
        Assert.Equal((0, 1), (_game.Hub.gameData.TotalStarCount, _game.Stall.Level));

        new SolutionPlayer(_game.Player).Play();
        (data = _game.Hub.gameData).memoryGameData.EarnedCoins3X = data.SubcriptionType4x = true; // What was bought counts before what was lent.
        _game.Player.Tap("collect");
        _game.Player.Wait(1.5f);
        _game.Player.Press(Engine.Key.Escape); // Stars are flying; whoever can't wait goes on, not home.
        _game.Player.Wait(0.1f);
        Assert.Equal((15, 2), (data.TotalStarCount, _game.Stall.Level));
        _game.Restart();
        Assert.Equal((15, 2), (_game.Hub.gameData.TotalStarCount, _game.Stall.Level));
    }

    [Fact]
    public void What_the_stars_would_be_with_a_pass_leads_to_the_pass_and_they_wait()
    {
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Tap("WithoutPass/Twice");
        _game.Player.Tap("Offer2x/Buy");
        _game.Player.Tap("Till/Panel/Yes");
        _game.Player.UntilTouchable("collect");
        Assert.Equal((0, false), (_game.Hub.gameData.TotalStarCount, _game.Manager.WithoutPass!.IsShown));
        _game.Player.Tap("collect");
        Assert.Equal(10, _game.Hub.gameData.TotalStarCount);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Boards_of_every_stall_are_counted(int number)
    {
        _game.Manager.OpenHomePage();
        _game.Open(number);
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        Assert.Equal(1, _game.Hub.LevelsOf(SmallGame.Of(number)).Won);
    }

    [Fact]
    public void Boards_that_were_won_before_they_were_counted_are_known_by_the_games_place()
    {
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(7);
        _game.Hub.gameData.HasBoardsOfPlaces = false;
        _game.Hub.SaveGameData();
        _game.Restart();
        Assert.Equal((6, 0), (_game.Hub.LevelsOf(SmallGame.Of(1)).Won, _game.Hub.LevelsOf(SmallGame.Of(5)).Won));
    }

    [Fact]
    public void Home_leads_back_to_the_menu_as_it_was()
    {
        _game.Player.Tap("Question");
        Assert.Equal(0, _game.Player.App.Time.Scale);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.Wait(0.1f);
        Assert.Equal(1, _game.Player.App.Time.Scale);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.UntilTouchable("OpenChapters");
        _game.Player.Frame();
        Assert.False(_game.Player.App.Scenes.IsOpen(StallGame.SceneOf(1)));
    }

    [Fact]
    public void Cards_and_tickets_lead_into_the_games_that_are_here()
    {
        _game.Hub.gameData.KnownSmallGames = [1];
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        Assert.Null(_game.Player.FindTouchable("EarnedCoinsBtn5")); // Nobody goes straight into a game that they have never seen.
        _game.Player.Tap("Game5");
        _game.Player.Tap("PierPlay");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen(StallGame.SceneOf(5)));
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.UntilTouchable("EarnedCoinsBtn5");
        _game.Player.Tap("EarnedCoinsBtn1");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen(StallGame.SceneOf(1)));
        Assert.Equal(4, _game.Hub.gameData.MiniGameIndex); // The card that was chosen last, by the number in players' records.
        Assert.All(SmallGame.All.Where(game => _game.Player.App.Scenes.Source!.Has(StallGame.SceneOf(game.Number))), game => Assert.NotNull(_game.Player.App.Assets.FindArt($"pier/cards/{game.Number}")));
    }

    [Fact]
    public void There_is_no_way_straight_in_without_tickets()
    {
        _game.Hub.gameData.KnownSmallGames = [2];
        _game.Hub.gameData.EarnCoinsP2OnceCompleted = true; // This ticket is used up.
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        _game.Player.UntilTouchable("Game2");
        Assert.False(_game.Player.Find("Straight")!.IsShown);
        _game.Hub.gameData.KnownSmallGames = [2, 5];
        _game.Hub.InvokeUIUpdate();
        Assert.Equal((true, false), (_game.Player.Find("EarnedCoinsBtn5")!.IsShown, _game.Player.Find("EarnedCoinsBtn2")!.IsShown));
    }

    [Theory]
    [InlineData("Game2", true)]
    [InlineData("Game10", true)]
    [InlineData("Game3", false)]
    [InlineData("EarnedCoinsBtn2", false)]
    public void A_sponsors_board_hangs_on_the_awnings_of_some_games_that_were_chosen_by_card(string way, bool isThere)
    {
        _game.Hub.gameData.KnownSmallGames = [1, 2];
        _game.Manager.OpenHomePage();
        _game.Player.Tap("OpenPier");
        _game.Player.Tap(way);
        if (way.StartsWith("Game", StringComparison.Ordinal))
            _game.Player.Tap("PierPlay");
        _game.Player.Wait(8);
        Assert.Equal(isThere, AdProvider.Instance!.Banner!.Node.IsOn);
        _game.Player.Press(Engine.Key.Escape);
        _game.Player.UntilTouchable("EarnedCoinsBtn1");
        Assert.False(AdProvider.Instance.Banner.Node.IsOn);
    }

    [Fact]
    public void Hints_that_were_paid_for_reach_the_next_game_that_takes_some()
    {
        _game.Manager.OpenHomePage();
        _game.Player.Wait(0.1f);
        MyIAPManager.GetInstance.CheckReward(MyIAPManager.ProductIdEarnedCoins10Hint);
        _game.Restart();
        Assert.Single(_game.Hub.gameData.OwedToSmallGames); // The floats have no hints.

        int given = 0;
        _game.Manager.OpenHomePage();
        _game.Player.App.Scenes.Loaded += _ => _game.Host.GiveHintsPurchase.Add(() => given++);
        _game.Open(1);
        _game.Player.Wait(0.1f);
        Assert.Equal((1, 0), (given, _game.Hub.gameData.OwedToSmallGames.Count));
    }

    /// <summary>The game that was open last is the one that matters: its place is still in memory.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_friends_challenge_leaves_the_place_in_a_small_game_alone(int number)
    {
        _game.Manager.OpenHomePage();
        _game.Open(number);
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(3);
        _game.Manager.OpenHomePage();
        _game.Open(number);
        int level = _game.Stall.Level;
        _game.Manager.OpenHomePage();

        CurrentActiveChallenge.IsInChallenge = true;
        SaveManager.BeginVisit("Quor37", "Quor37_Cellar");
        CurrentActiveChallenge.Clear();
        _game.Open(number);
        Assert.Equal((3, level), (_game.Host.GetCurrentEarnedCoinsPuzzleState(), _game.Stall.Level));
        Assert.InRange(level, 3, 4);
    }

    [Fact]
    public void Each_game_keeps_its_place_though_a_file_is_damaged()
    {
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(7);
        _game.Manager.OpenHomePage();
        _game.Open(5);
        Assert.Equal(1, _game.Stall.Level);
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(3);
        foreach (string file in Directory.GetFiles(Path.Combine(_game.Folder, "Earned Coins"), "Sister*"))
            File.WriteAllText(file, "?");
        _game.Restart();
        Assert.Equal(3, _game.Stall.Level); // From the good copy.
        _game.Manager.OpenHomePage();
        _game.Open(1);
        Assert.Equal(7, _game.Stall.Level);
    }
}
