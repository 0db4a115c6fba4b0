using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

public sealed class NewsTests
{
    [Fact]
    public void News_are_announced_once_and_their_pictures_are_downloaded_from_the_second_address_and_kept()
    {
        using var game = new DownloadGame(717);
        game.PutNews();
        game.Data.newPromotionIndex = UtilityData.lastPromotionIndex; // The player has seen an older announcement.
        game.Restart(isKilled: false);
        game.WaitFor(() => game.Data.currentScenarioGameID > 0, "the news");
        Assert.Equal((0, "game:minigame/1"), (game.Data.newPromotionIndex, UtilityData.defaultPromotionImgUrl));
        UtilityData.UseServer(game.Hub.Harbour.OwnServer, "http://127.0.0.1:1"); // As when the player has joined another player's server.
        Assert.Equal("game:minigame/1", UtilityData.defaultPromotionImgUrl);
        Assert.Contains("Write to us", game.WaitFor(game.Player.App.Web.Get(UtilityData.rateUsUrl)).Text, StringComparison.Ordinal);

        UtilityData.bundleURL = "http://127.0.0.1:1";
        Art before = game.Player.App.Scenes.Active.Add("Tile").Add(new Picture { Art = Square() }).Art!;
        Assert.Same(before, Show(game, "nothing.png", isThere: false));
        Assert.Equal("news/chapter-37", Show(game, "chapter-37.png", isThere: true).Name);

        game.Data.newPromotionIndex = UtilityData.lastPromotionIndex;
        game.Restart(isKilled: false);
        game.Player.App.Scenes.Active.Add("Tile").Add(new Picture { Art = Square() });
        UtilityData.bundleURL = UtilityData.bundleURL1 = "http://127.0.0.1:1";
        Assert.Equal("news/chapter-37", Show(game, "chapter-37.png", isThere: true).Name);
        Assert.Equal(UtilityData.lastPromotionIndex, game.Data.newPromotionIndex);
    }

    /// <summary>Of all that the lists name, only a chapter can be played here, so the tiles leave out the small games.</summary>
    [Fact]
    public void Tiles_show_what_their_lists_name_and_the_lists_are_downloaded_again_when_their_number_changes()
    {
        using var game = new DownloadGame(717);
        game.PutNews();
        game.Restart(isKilled: false);
        game.Player.App.Scenes.Active.Add("Tile").Add(new Picture { Art = Square() });
        var news = game.Player.App.Scenes.Active.Add("News").Add(new AllPromotionManager());
        game.WaitFor(() => game.Data.newAdvancedGamePromotionID > 0, "the number of the lists");
        GamePromotion slot = game.Data.newAdvancedGamePromotion;
        Assert.True(Load());
        Assert.Equal(("news/chapter-37", "game:chapter/37"), (Tile().Art!.Name, UtilityData.currentNewAdvancedFullPromotionLink));
        Assert.Equal((FullPromotionType.NewReleaseGame, 1), (slot.currentType, slot.currentIndexLatestGame));
        Assert.False(Load());
        Assert.Equal("news/chapter-37", Tile().Art!.Name);

        string kept = Path.Combine(game.Folder, "AdvancedCustomSprites/game_lists.xml");
        File.WriteAllText(kept, "<GameLists><Lat"); // Cut short, as on a full disk.
        slot.currentType = FullPromotionType.LatestGame;
        game.Data.newAdvancedGamePromotionID = 0;
        news.OpenNewPromotion();
        game.WaitFor(() => game.Data.newAdvancedGamePromotionID > 0 && File.Exists(kept) && GameLists.Read(File.ReadAllText(kept)) != null, "the lists");
        Assert.True(Load());

        Picture Tile() => game.Player.App.Scenes.Active.Find("Tile")!.Get<Picture>()!;
        bool Load()
        {
            bool? end = null;
            news.LoadGame(Tile(), slot, isGood => end = isGood);
            game.WaitFor(() => end != null, "the tile");
            return end == true;
        }
    }

    /// <summary>Each tile takes its recommendation from the next of the four lists.</summary>
    [Fact]
    public void No_two_tiles_in_a_row_recommend_the_same()
    {
        GameLists lists = GameLists.Read(File.ReadAllText(Path.Combine(Project.Folder, "content/news/game_lists.xml")))!;
        int rounds = Enum.GetValues<FullPromotionType>().Min(type => lists[type].Games.Count);
        string[] shown = [.. Enumerable.Range(0, rounds).SelectMany(round => Enum.GetValues<FullPromotionType>().Select(type => lists[type].Games[round].Link))];
        Assert.DoesNotContain(shown.Zip(shown.Skip(1)), static pair => pair.First == pair.Second);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<news><link>http://half")]
    [InlineData("<!DOCTYPE news [<!ENTITY file SYSTEM 'file:///etc/hostname'>]><news><link>&file;</link></news>")]
    [InlineData("<news><fullpromotiongameid>soon</fullpromotiongameid><offerId/></news>")]
    public void Damaged_news_change_nothing(string text)
    {
        using var game = new HubGame();
        (string, int, int) Known() => (game.Hub.gameData.linkText, game.Hub.gameData.currentScenarioGameID, UtilityData.newDownload);
        var before = Known();
        game.Hub.ParseXML(text);
        Assert.Equal(before, Known());
    }

    [Theory]
    [InlineData("<a><b><version>99999999</version></b><version>1</version></a>", true)]
    [InlineData("<a><version>1</version></a>", false)]
    [InlineData("<a><version>soon</version></a>", false)]
    public void A_newer_version_of_the_game_is_announced_once(string text, bool isNewer)
    {
        using var game = new HubGame();
        Mirel.PlayStoreUpdate.ParseXML(text);
        Assert.Equal(isNewer, game.Hub.gameData.ischeckUpdate);
        game.Restart(isKilled: true);
        Assert.False(game.Hub.gameData.ischeckUpdate);
    }

    private static Art Square() => new("square", SkiaSharp.SKImage.Create(new SkiaSharp.SKImageInfo(4, 4)));

    /// <summary>Shows a picture of the news on the tile, and returns what is on the tile afterwards.</summary>
    /// <param name="isThere">Whether the picture must be found.</param>
    private static Art Show(DownloadGame game, string name, bool isThere)
    {
        Picture tile = game.Player.App.Scenes.Active.Find("Tile")!.Get<Picture>()!;
        bool? end = null;
        game.Hub.LoadOrDownloadSprite(name, tile, isGood => end = isGood);
        game.WaitFor(() => end != null, name);
        Assert.Equal(isThere, end);
        return tile.Art!;
    }
}
