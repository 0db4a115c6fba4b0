using Engine;
using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.Pier;

/// <summary>The small game The Long Wall, a game of pairs against the clock, with its list of levels and its result page.</summary>
public sealed class LongWallTests : IDisposable
{
    private readonly StallGame _game = new(15);

    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_won_level_has_its_stars_in_the_list_and_the_next_one_can_be_chosen()
    {
        Assert.False(_game.Player.Find("Wall2")!.Get<Button>()!.Interactable);
        Data.memoryGameData.EarnedCoins4X = true;
        _game.Player.Tap("Wall1"); // Does the same as the button "Play".
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Scene == "MinigameCongratulationPage");
        Assert.False(_game.Player.App.Screen.IsPortrait);
        Assert.Equal((1, 3, 12, 1),
            (Data.LastCompletedMinigame!.LevelNumber, Data.LastCompletedMinigame.star, Data.TotalStarCount, _game.Hub.GetLevelCompletedTileMatchGame()));
        _game.Player.Tap("HomePageButton");
        _game.Player.Until(() => _game.Scene == UtilityData.newMainMenu);

        Data.miniGames.Add(new MiniGamesData { minigameName = MiniGameType.MiniGameName.CardBox, LevelNumber = 41, star = 3 }); // This level isn't in the list.
        Data.miniGames.Add(new MiniGamesData { minigameName = MiniGameType.MiniGameName.EyesBlaster, LevelNumber = 2, star = 3 }); // A level of another game.
        // This level was played without winning a star.
        Data.miniGames.Add(new MiniGamesData { minigameName = MiniGameType.MiniGameName.CardBox, LevelNumber = 3 });
        _game.Open(15);
        Assert.Equal([(true, 3), (true, 0), (true, 0), (false, 0)], new[] { "Wall1", "Wall2", "Wall3", "Wall4" }.Select(card =>
            (_game.Player.Find(card)!.Get<Button>()!.Interactable, _game.Player.Find(card)!.FindNode("Won")!.Children.Count(star => star.IsOn))));
        _game.Player.Tap("Choice/Play");
        Assert.Equal(2, _game.Stall.Level);

        _game.Player.App.Scenes.Load(EarnedCoinsPuzzleManager.ResultScene);
        _game.Player.Until(() => _game.Scene == EarnedCoinsPuzzleManager.ResultScene);
        _game.Player.Tap("NextButton");
        _game.Player.Until(() => _game.Scene == StallGame.SceneOf(15) && _game.Player.App.Screen.IsPortrait);
        _game.Player.Frame();
        Assert.False(_game.Player.Find("Choice")!.IsShown); // The button for the next level opens it without the list.
    }

    [Fact]
    public void A_player_who_closes_the_game_right_after_the_last_touch_gets_the_stars_and_the_next_level()
    {
        _game.Player.Tap("Wall1");
        new SolutionPlayer(_game.Player).Play(_game.Stall.Solve().Count());
        _game.Restart(isKilled: false);
        _game.Player.Tap("Choice/Play");
        Assert.Equal((3, 2), (Data.TotalStarCount, _game.Stall.Level));
    }

    [Theory]
    [InlineData(307, "00:05:07")]
    [InlineData(3725, "01:02:05")]
    [InlineData(90000, "01:00:00")]
    public void The_result_shows_the_time_in_hours_minutes_and_seconds(int seconds, string told)
    {
        Data.LastCompletedMinigame = new MiniGamesData { Timing = seconds };
        _game.Player.App.Scenes.Load("MinigameCongratulationPage");
        _game.Player.Until(() => _game.Scene == "MinigameCongratulationPage");
        _game.Player.Frame();
        Assert.Equal(told, _game.Player.Find("timerText")!.Get<Label>()!.Text);
    }
}
