using Korb_Mirel;

namespace Game.Tests.Pier;

public sealed class BoardOfTheDayTests : IDisposable
{
    private static readonly DateTime _first = new(2026, 5, 4, 12, 0, 0);

    private readonly StallGame _game = new(1);

    public void Dispose() => _game.Dispose();

    /// <summary>Five days, and with them each game that has its turn.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void It_is_won_once_from_the_map_and_leaves_the_players_place_alone(int day)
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

        OpenIt();
        Assert.Equal(BoardOfTheDay.Board, _game.Stall.Level);
        TestGame.Today = _first.AddDays(day).Date.AddHours(23.9);
        WinIt();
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
    public void Whoever_closes_the_window_while_the_stars_fly_has_won_it()
    {
        _game.Manager.OpenHomePage();
        OpenIt();
        WinIt();
        _game.Player.Wait(0.3f);
        _game.Restart(isKilled: false);
        Assert.True(BoardOfTheDay.IsWon);
        Assert.InRange(_game.Hub.gameData.TotalStarCount, 1, 3);
    }

    [Fact]
    public void Whoever_comes_to_a_game_by_its_board_of_the_day_is_shown_the_first_touch()
    {
        _game.Manager.OpenHomePage();
        TestGame.Today = _first.AddDays(7);
        OpenIt();
        Assert.NotEqual(1, _game.Stall.Level);
        _game.Player.Until(() => _game.Player.App.Scenes.Find<FirstTouchHint>()!.Glove!.IsOn, "the glove");
    }

    private void OpenIt()
    {
        _game.Player.App.Scenes.Active.Find("Map")!.Show();
        _game.Player.Tap("Daily");
        _game.Player.Until(() => _game.Player.App.Scenes.IsOpen(BoardOfTheDay.Game.SceneName) && _game.Host.EarnCoinManager != null);
        _game.Player.Frame();
    }

    private void WinIt()
    {
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Tap("collect");
    }
}
