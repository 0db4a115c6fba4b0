using Game.Services;
using Game.Tests.Levels;
using Korb_Mirel;

namespace Game.Tests.Content;

public sealed class WalkthroughTests
{
    [Fact]
    public void A_walkthrough_is_paid_once_and_only_if_it_could_be_shown()
    {
        using var game = new BuiltLevel(716);
        game.Hub.gameData.GoldCoinCount = 100;
        game.Hub.InvokeUIUpdate();
        List<string> links = [];
        game.Player.App.LinkOpened += link => links.Add(link.AbsolutePath);
        while (game.Player.FindTouchable("SettingsButton") == null)
            _ = game.ReadNextLine() || Wait(game);
        int coins = game.Hub.gameData.GoldCoinCount, spent = game.Hub.levelData.GoldCoinsSpent[715];
        game.Player.App.HasProgramsInScript = false;
        Watch(game, "WalkThroughPaid"); // No program can show it, so the money comes back, and the next time it costs the same.
        Assert.Equal((coins, spent), (game.Hub.gameData.GoldCoinCount, game.Hub.levelData.GoldCoinsSpent[715]));
        FailedLinkNotice notice = game.Player.App.Scenes.Find<FailedLinkNotice>()!;
        Assert.Equal(("Share_Film", true), (notice.Words!.Key, notice.Note!.IsShown));

        game.Player.App.HasProgramsInScript = true;
        Watch(game, "WalkThroughPaid");
        int left = game.Hub.gameData.GoldCoinCount;
        Assert.True(left < coins);

        game.Player.App.HasProgramsInScript = false;
        Watch(game, "WalkThroughVideo"); // It was paid for and shown: from now on nothing is taken, nor given back.
        Assert.Equal(left, game.Hub.gameData.GoldCoinCount);
        Assert.Equal(["/walkthrough/716", "/walkthrough/716", "/walkthrough/716"], links);
    }

    [Fact]
    public void Walkthroughs_that_an_older_version_has_made_are_deleted()
    {
        using var game = new HubGame();
        string[] films = [.. new[] { "1", "2" }.Select(version => Path.Combine(game.Folder, HomeServer.WalkthroughCache, version, "walkthrough-716.html"))];
        foreach (string film in films)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(film)!);
            File.WriteAllText(film, "");
        }

        HomeServer.Start(game.Player.App, new Downloads(game.Folder, null) { Walkthroughs = Path.GetDirectoryName(films[1]) });
        game.WaitFor(HomeServer.Ready);
        Assert.Equal([false, true], films.Select(film => Directory.Exists(Path.GetDirectoryName(film))));
    }

    [Theory]
    [InlineData(0, EnumLevelCategory.Quor37, null)]
    [InlineData(1, EnumLevelCategory.Quor37, "716")]
    [InlineData(21, EnumLevelCategory.Quor37, null)] // The chapter has twenty levels.
    [InlineData(1, (EnumLevelCategory)(-1), null)]
    public void The_address_of_a_walkthrough_is_found_by_the_chapter_and_the_levels_number_in_it(int level, EnumLevelCategory chapter, string? page)
    {
        using var game = new BuiltLevel(716);
        Assert.Equal(page, WalkthroughLink.GetLink(level, chapter)?.Split('/')[^1]);
    }

    /// <summary>Asks for the level's walkthrough in the settings, and says yes to the question that comes.</summary>
    private static void Watch(BuiltLevel game, string question)
    {
        game.Player.Tap("SettingsButton");
        game.Player.Tap("Walkthrough");
        game.Player.Tap($"{question}/Yes");
        game.Player.Wait(1);
    }

    private static bool Wait(BuiltLevel game)
    {
        game.Player.Wait(0.5f);
        return true;
    }
}
