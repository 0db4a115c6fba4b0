using Korb_Mirel;

namespace Game.Tests.Pier;

/// <summary>Some levels of each small game that has any are won by pointer; <c>workbench stalls check</c> plays them all.</summary>
public sealed class EveryStallTests
{
    private const int Some = 5;

    public static TheoryData<int> Games =>
        [.. SmallGame.All.Where(game => File.Exists(Path.Combine(Project.Content, "common", "scenes", $"{game.SceneName}.pack"))).Select(game => game.Number)];

    public static TheoryData<int> GamesAndBarrows => [.. SmallGame.All.Select(game => game.Number)];

    [Theory]
    [MemberData(nameof(Games))]
    public void Its_levels_can_be_won(int number)
    {
        using var game = new StallGame(number);
        if (game.Stall is not { LevelCount: > 0 } stall)
            return; // It goes on for ever.
        var player = new SolutionPlayer(game.Player);
        IEnumerable<int> levels = Enumerable.Range(0, Some).Select(part => 1 + (part * (stall.LevelCount - 1) / (Some - 1))).Distinct();
        Assert.All(levels, level => Assert.Null(player.Win(level)));
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void Whoever_leaves_finds_the_same_board_until_its_stars_are_taken(int number)
    {
        using var game = new StallGame(number);
        if (game.Stall is not { LevelCount: > 0, Level: var level })
            return;
        new SolutionPlayer(game.Player).Play();
        game.Player.Until(() => game.Manager.HasWon);
        game.Player.Wait(2); // The next board may lie behind the panel already.
        game.Restart();
        Assert.Equal((0, level), (game.Hub.gameData.TotalStarCount, game.Stall.Level));

        new SolutionPlayer(game.Player).Play();
        game.Player.Tap("collect");
        game.Manager.OpenHomePage(); // While they fly.
        game.Open(number);
        Assert.Equal((true, level + 1), (game.Hub.gameData.TotalStarCount > 0, game.Stall.Level));
    }

    [Theory]
    [MemberData(nameof(GamesAndBarrows))]
    public void Whoever_has_touched_anything_can_still_win_and_go_home(int number)
    {
        using var game = new StallGame(number);
        var wanderer = new RandomSmallGamePlayer(game, number, number);
        wanderer.Play(60);
        wanderer.GoHome();
        PurseLog.Check(game);
        game.Open(number);
        if (game.Stall is { LevelCount: > 0 } stall)
            Assert.Null(new SolutionPlayer(game.Player).Win(stall.Level));
    }
}
