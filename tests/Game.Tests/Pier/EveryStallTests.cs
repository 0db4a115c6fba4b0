using System.Globalization;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Pier;

/// <summary>Tests that every small game has to pass. Only some levels of each are played here; <c>workbench stalls check</c> plays them all.</summary>
public sealed class EveryStallTests
{
    private const int LevelsPerGame = 5;

    public static TheoryData<int> Games =>
        [.. SmallGame.All.Where(game => File.Exists(Path.Combine(Project.Content, "common", "scenes", $"{game.SceneName}.pack"))).Select(game => game.Number)];

    public static TheoryData<int> GamesAndBarrows => [.. SmallGame.All.Select(game => game.Number)];

    /// <summary>Games that let the player see for a moment that the level is won, before the win panel opens. Two more have no solutions.</summary>
    public static TheoryData<int> GamesThatShowTheLastMove => [1, 2, 3, 4, 5, 10, 11, 12, 13, 16, 19];

    [Theory]
    [MemberData(nameof(Games))]
    public void Levels_of_the_game_can_be_won_by_their_solutions(int number)
    {
        using var game = new StallGame(number);
        if (game.Stall is not { LevelCount: > 0 } stall)
            return; // This game has no levels.
        var player = new SolutionPlayer(game.Player);
        IEnumerable<int> levels = Enumerable.Range(0, LevelsPerGame).Select(part => 1 + (part * (stall.LevelCount - 1) / (LevelsPerGame - 1))).Distinct();
        Assert.All(levels, level => Assert.Null(player.Win(level)));
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void A_won_level_comes_again_after_a_restart_until_its_stars_are_taken(int number)
    {
        using var game = new StallGame(number);
        if (game.Stall is not { LevelCount: > 0, Level: var level })
            return;
        new SolutionPlayer(game.Player).Play();
        game.Player.Until(() => game.Manager.HasWon);
        game.Player.Wait(2); // By then, the next level may already be open behind the panel.
        game.Restart();
        Assert.Equal((0, level), (game.Hub.gameData.TotalStarCount, game.Stall.Level));

        new SolutionPlayer(game.Player).Play();
        game.Player.Tap("collect");
        game.Player.Tap(game.Manager.Home!.Node.WorldPosition); // The stars are still flying.
        game.Player.Until(() => !LoadingPage.HasOpenSmallGame);
        game.Open(number);
        Assert.Equal((true, level + 1), (game.Hub.gameData.TotalStarCount > 0, game.Stall.Level));
    }

    [Theory]
    [MemberData(nameof(GamesAndBarrows))]
    public void A_level_whose_stars_were_flying_when_the_game_was_killed_does_not_pay_again(int number)
    {
        using var game = new StallGame(number);
        if (game.Stall is not { LevelCount: > 0, Level: var level })
            return;
        new SolutionPlayer(game.Player).Play();
        game.Player.Until(() => game.Manager.HasWon);
        game.Player.Tap("collect");
        game.Player.Wait(0.5f);
        int stars = game.Hub.gameData.TotalStarCount;
        game.Restart();
        game.Player.Wait(0.1f);
        Assert.Equal((stars, level + 1), (game.Hub.gameData.TotalStarCount, game.Stall.Level));
        game.Restart();
        Assert.Equal(level + 1, game.Stall.Level);
    }

    [Theory]
    [MemberData(nameof(GamesAndBarrows))]
    public void A_player_who_closes_the_game_while_the_win_panel_is_open_gets_the_stars_and_the_next_level(int number)
    {
        using var game = new StallGame(number);
        if (game.Stall is not { LevelCount: > 0, Level: var level })
            return;
        new SolutionPlayer(game.Player).Play();
        game.Player.Until(() => game.Manager.HasWon);
        game.Restart(isKilled: false);
        Assert.Equal((true, level + 1), (game.Hub.gameData.TotalStarCount > 0, game.Stall.Level));
    }

    [Theory]
    [MemberData(nameof(GamesThatShowTheLastMove))]
    public void A_win_is_not_lost_by_buttons_that_are_pressed_before_its_panel_opens(int number)
    {
        using var game = new StallGame(number);
        string reward = PlayLastMove(game);
        if (number is not (1 or 5)) // These have no such button.
            game.Player.Tap(game.Player.PointOf("Replay"));
        game.Player.Press(Key.Escape);
        game.Player.Until(() => game.Manager.HasWon);
        Assert.Equal(reward, game.Manager.oldCoinText!.Text);
    }

    [Theory]
    [MemberData(nameof(GamesThatShowTheLastMove))]
    public void A_player_who_closes_the_game_after_the_last_touch_but_before_the_win_panel_opens_gets_the_stars_and_the_next_level(int number)
    {
        using var game = new StallGame(number);
        int level = game.Stall.Level, stars = 0;
        foreach (Func<StallGame, string> play in new[] { PlayLastTouch, PlayLastMove })
        {
            stars += int.Parse(play(game), CultureInfo.InvariantCulture);
            game.Restart(isKilled: false);
            Assert.Equal((stars, ++level), (game.Hub.gameData.TotalStarCount, game.Stall.Level));
        }
    }

    /// <summary>In these games, the level isn't won yet when the last touch ends. In the others, the way home is blocked by then.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(12)]
    [InlineData(13)]
    [InlineData(16)]
    [InlineData(19)]
    public void A_player_who_goes_home_right_after_the_last_touch_gets_the_stars_and_the_next_level(int number)
    {
        using var game = new StallGame(number);
        int level = game.Stall.Level, stars = 0;
        foreach (Action leave in new[] { () => game.Player.Press(Key.Escape), () => game.Player.Tap("Home") })
        {
            stars += int.Parse(PlayLastTouch(game), CultureInfo.InvariantCulture);
            leave();
            game.Player.Until(() => game.Scene == UtilityData.newMainMenu && !LoadingPage.HasOpenSmallGame);
            game.Open(number);
            Assert.Equal((stars, ++level), (game.Hub.gameData.TotalStarCount, game.Stall.Level));
        }
    }

    [Theory]
    [MemberData(nameof(GamesAndBarrows))]
    public void After_random_touches_the_game_can_still_be_left_and_won(int number)
    {
        using var game = new StallGame(number);
        var player = new RandomSmallGamePlayer(game, number, number);
        player.Play(60);
        player.GoHome();
        PurseLog.Check(game);
        game.Open(number);
        if (game.Stall is { LevelCount: > 0 } stall)
            Assert.Null(new SolutionPlayer(game.Player).Win(stall.Level));
    }

    /// <summary>Wins the open level, then begins it again and plays it until it is won, but the win panel isn't open yet.</summary>
    /// <returns>How many stars the win panel shows.</returns>
    private static string PlayLastMove(StallGame game)
    {
        string reward = PlayLastTouch(game);
        game.Player.Until(() => game.Manager.BeforeWin!.IsOn);
        return reward;
    }

    /// <summary>Wins the open level, then begins it again, and plays it until right after the last touch.</summary>
    /// <returns>How many stars the win panel has shown.</returns>
    private static string PlayLastTouch(StallGame game)
    {
        var solution = new SolutionPlayer(game.Player);
        int level = game.Stall.Level, touches = 0;
        solution.Touching += _ => touches++;
        solution.Play();
        game.Player.Until(() => game.Manager.HasWon);
        game.Manager.winPanel!.Hide();
        game.Stall.OpenLevel(level);
        solution.Play(touches);
        return game.Manager.oldCoinText!.Text;
    }
}
