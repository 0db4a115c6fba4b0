using Korb_Mirel;

namespace Game.Tests.Pier;

/// <summary>The board of the day is a level of a small game. It is another one each day, can be won once, and is opened from the map.</summary>
public sealed class BoardOfTheDayTests : IDisposable
{
    private static readonly DateTime _first = new(2026, 5, 4, 12, 0, 0);

    private readonly StallGame _game = new(1);

    public void Dispose() => _game.Dispose();

    /// <summary>In five days, each game that has boards of the day comes once.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void The_board_of_the_day_can_be_won_once_and_does_not_change_the_players_own_level_in_that_game(int day)
    {
        TestGame.Today = _first.AddDays(day);
        int number = BoardOfTheDay.Game.Number;
        _game.Manager.OpenHomePage();
        _game.Open(number);
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(1);
        _game.Manager.OpenHomePage();
        _game.Open(number);
        (int, int) place = Place();
        _game.Manager.OpenHomePage();

        OpenBoard();
        Assert.Equal(BoardOfTheDay.Board, _game.Stall.Level);
        Assert.DoesNotContain(_game.Player.Touchable(), thing => thing.Name == "LevelSign"); // In Crazy Paving, it usually opens the list of levels.
        TestGame.Today = _first.AddDays(day).Date.AddHours(23.9);
        WinBoard();
        _game.Player.Until(() => !_game.Player.App.Scenes.IsOpen(StallGame.SceneOf(number)), "the way back to the map");
        Assert.InRange(_game.Hub.gameData.TotalStarCount, 1, 3);

        _game.Restart();
        _game.Manager.OpenHomePage();
        _game.Player.App.Scenes.Active.Find("Map")!.Show();
        _game.Player.Wait(0.1f);
        Assert.Equal("00:06:00", _game.Find<DailyPuzzle>().timeLeftText!.Text);
        Assert.False(_game.Find<DailyPuzzle>().dailyPuzzleBtn!.Interactable);
        TestGame.Today = _first.AddDays(day + 1).Date;
        _game.Player.Wait(0.1f);
        Assert.True(_game.Find<DailyPuzzle>().dailyPuzzleBtn!.Interactable);
        _game.Open(number);
        Assert.Equal(place, Place());

        (int State, int Level) Place() => (_game.Host.GetCurrentEarnedCoinsPuzzleState(), _game.Stall.Level);
    }

    [Fact]
    public void At_midnight_the_ticket_on_an_open_map_shows_the_next_game()
    {
        _game.Manager.OpenHomePage();
        _game.Player.App.Scenes.Active.Find("Map")!.Show();
        _game.Player.Frame();
        TestGame.Today = _first.AddDays(1).Date;
        _game.Player.Frame();
        Assert.Equal(BoardOfTheDay.Game.Picture, _game.Find<DailyPuzzle>().Card!.Art);
    }

    [Fact]
    public void A_board_that_is_opened_just_before_midnight_stays_that_of_its_day()
    {
        _game.Manager.OpenHomePage();
        _game.Player.App.Scenes.Active.Find("Map")!.Show();
        (string scene, int board) = (BoardOfTheDay.Game.SceneName, BoardOfTheDay.Board);
        _game.Player.Tap("Daily");
        TestGame.Today = _first.AddDays(1).Date;
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen(scene));
        _game.Player.Wait(0.1f);
        Assert.Equal(board, _game.Stall.Level);
    }

    /// <param name="areTaken">Whether the player has taken the stars, which still fly. Otherwise, the win panel is open.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_board_counts_as_won_although_the_window_is_closed_before_the_stars_have_arrived(bool areTaken)
    {
        _game.Manager.OpenHomePage();
        OpenBoard();
        WinBoard(areTaken);
        _game.Player.Wait(0.3f);
        _game.Restart(isKilled: false);
        Assert.True(BoardOfTheDay.IsWon);
        Assert.InRange(_game.Hub.gameData.TotalStarCount, 1, 3);
    }

    [Fact]
    public void A_player_who_leaves_while_the_stars_fly_comes_back_to_the_map()
    {
        _game.Manager.OpenHomePage();
        OpenBoard();
        WinBoard();
        _game.Player.Wait(1);
        _game.Player.Tap(_game.Manager.Home!.Node.WorldPosition);
        _game.Player.Wait(3);
        Assert.True(_game.Node("Map").IsShown);
    }

    [Fact]
    public void A_player_who_has_never_played_the_game_is_shown_the_first_touch()
    {
        _game.Manager.OpenHomePage();
        TestGame.Today = _first.AddDays(7);
        OpenBoard();
        Assert.NotEqual(1, _game.Stall.Level);
        _game.Player.Until(() => _game.Player.App.Scenes.Find<FirstTouchHint>()!.Glove!.IsOn, "the glove");
    }

    private void OpenBoard()
    {
        _game.Player.App.Scenes.Active.Find("Map")!.Show();
        _game.Player.Tap("Daily");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen(BoardOfTheDay.Game.SceneName) && _game.Host.EarnCoinManager != null);
        _game.Player.Frame();
    }

    private void WinBoard(bool takesStars = true)
    {
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        if (takesStars)
            _game.Player.Tap("collect");
    }
}
