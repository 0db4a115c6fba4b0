using System.Net;
using System.Net.Sockets;
using Engine;
using Game.Services;
using Game.Tests.Screens;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

public sealed class MapDownloadTests
{
    [Fact]
    public void A_chapter_can_be_downloaded_and_deleted_on_the_map()
    {
        using MenuGame game = Begin();
        game.Open("NewMainMenu");
        game.Player.Tap("OpenChapters");
        game.Player.Tap("Continue");

        game.Player.Tap("DownloadChapterButton");
        game.Player.Tap("AddressableDownloadChapter/Panel/DontAsk/Switch");
        game.Player.Tap("AddressableDownloadChapter/Panel/Yes");
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorChapters.Contains(37), "the chapter");
        Assert.Null(game.Player.FindTouchable("DownloadChapterButton"));

        game.Player.Tap("RemoveChapterButton");
        game.Player.Tap("AddressableDeleteChapter/Panel/Yes");
        Assert.Empty(game.Hub.gameData.DownloadedQuorLevels);

        game.Player.Tap("DownloadChapterButton"); // The player has chosen not to be asked again.
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorChapters.Contains(37), "the chapter again");

        game.Player.Tap("RemoveChapterButton");
        game.Player.Tap("AddressableDeleteChapter/Panel/Yes");
        AddressableDownloadManager.Instance!.OnStartDownloadQuorLevel(37, 718, false);
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorLevels.Contains(718), "a single level");
        game.Player.Tap("RemoveChapterButton"); // A chapter of which only one level is there can be deleted, too.
        game.Player.Tap("AddressableDeleteChapter/Panel/Yes");
        Assert.Empty(game.Hub.gameData.levelAndFolders!);
        Assert.Null(game.Player.FindTouchable("RemoveChapterButton"));
    }

    [Fact]
    public void A_single_level_can_be_downloaded_and_deleted_on_the_map()
    {
        using MenuGame game = Begin();
        game.Open("NewMainMenu");
        game.Player.Tap("OpenChapters");
        game.Player.Tap("Continue");
        Assert.Null(game.Player.FindTouchable("Level2/Room/Offer/Fetch"));
        game.Player.Tap("RoomDoor");
        Assert.Null(game.Player.FindTouchable("Level1/Room/Offer/Fetch")); // The first level comes with the game.

        game.Player.Tap("Level2/Room/Offer/Fetch");
        game.Player.Tap("AddressableDownloadLevel/Panel/DontAsk/Switch");
        game.Player.Tap("AddressableDownloadLevel/Panel/Yes");
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorLevels.Contains(717), "the level");

        game.Player.Tap("Level3/Room/Offer/Fetch"); // The player has chosen not to be asked again.
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorLevels.Contains(718), "the next one");
        game.Player.Tap("Level2/Room/Offer/Bin");
        game.Player.Tap("AddressableDeleteLevel/Panel/Yes");
        Assert.Equal([718], game.Hub.gameData.DownloadedQuorLevels);
    }

    [Fact]
    public void A_download_that_has_begun_before_the_map_opens_is_not_shown_as_complete()
    {
        using MenuGame game = Begin();
        using var silent = new TcpListener(IPAddress.Loopback, 0); // Never answers.
        silent.Start();
        UtilityData.AlternateDownloadUrlInRussia = $"http://{silent.LocalEndpoint}";
        AddressableDownloadManager.Instance!.OnStartDownloadQuorLevel(37, 717, false);
        game.Open("NewMainMenu");
        game.Player.Tap("OpenChapters");
        game.Player.Tap("Continue");
        game.Player.Wait(1);
        Node progress = game.Node("Level2").FindNode("Part")!;
        Assert.Equal((true, 0), (progress.IsShown, progress.Get<Picture>()!.Fill));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_finished_level_is_deleted_when_the_player_goes_on_unless_they_have_downloaded_the_whole_chapter(bool isWhole)
    {
        using MenuGame game = Begin();
        AddressableDownloadManager.Instance!.OnStartDownloadQuorChapter(37);
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorChapters.Contains(37), "the chapter");
        if (!isWhole)
            game.Hub.gameData.DownloadedQuorChapters.Clear();
        game.Hub.gameData.CurrentLevel = 717;
        game.Hub.gameData.congratulationPageId = 1; // The level counts as skipped, so there is no reward to collect first.
        game.Open("CongratulationPage");
        game.Player.Tap("NextInternet");
        game.Player.Until(() => game.Scene == "Quor_718");
        Assert.Equal(isWhole, game.Hub.gameData.DownloadedQuorLevels.Contains(717));
        Assert.Equal(isWhole, game.Hub.gameData.levelAndFolders!.Any(level => level.Level == 717));
    }

    [Fact]
    public void Only_a_barrow_that_the_server_offers_shows_that_it_can_be_downloaded()
    {
        string serverFolder = DownloadGame.MakeServerFolder(717);
        DownloadGame.PutBarrowOn(serverFolder, 13, "EarnedCoins_P13_Init");
        using MenuGame game = Begin(serverFolder);
        game.Open("NewMainMenu");
        game.Find<MainMenuPage>().LoadPierPanel();
        game.Player.Wait(1);
        Assert.Equal((true, false), (game.Node("Game13").FindNode("Bring")!.IsShown, game.Node("Game14").FindNode("Bring")!.IsShown));
    }

    [Theory]
    [InlineData("OpenChapters Continue DownloadChapterButton AddressableDownloadChapter/Panel/Yes", "quor1level717_scenes_all.bundle")]
    [InlineData("OpenChapters Continue RoomDoor Level2/Room/Offer/Fetch AddressableDownloadLevel/Panel/Yes", "quor1level717_scenes_all.bundle")]
    [InlineData("OpenPier Game13/Bring CommonDownloadBtn", "earnedcoins_p13")]
    public void The_player_is_told_when_a_download_fails_that_they_have_asked_for(string taps, string bundle)
    {
        string serverFolder = DownloadGame.MakeServerFolder(717);
        DownloadGame.PutBarrowOn(serverFolder, 13, "EarnedCoins_P13_Init");
        using MenuGame game = Begin(serverFolder);
        File.Delete(Path.Combine(serverFolder, bundle));
        game.Open("NewMainMenu");
        foreach (string button in taps.Split(' '))
            game.Player.Tap(button);
        game.WaitFor(() => game.Player.FindTouchable("DownloadQuestions/Trouble/Panel/Yes") != null, "the message");
    }

    [Fact]
    public void The_button_to_download_a_barrow_does_not_delete_it_if_it_has_arrived_meanwhile()
    {
        string serverFolder = DownloadGame.MakeServerFolder(717), bundle = BarrowContent.NameOf(13);
        DownloadGame.PutBarrowOn(serverFolder, 13, "EarnedCoins_P13_Init");
        using MenuGame game = Begin(serverFolder);
        game.Open("NewMainMenu");
        game.Player.Tap("OpenPier");
        game.Player.Tap("Game13/Bring");
        game.Hub.DownloadCustomGamesAssetBundle(bundle, 13);
        game.WaitFor(() => File.Exists(BarrowContent.PathOf(bundle)), "the barrow");
        game.Player.Tap("CommonDownloadBtn");
        Assert.True(File.Exists(BarrowContent.PathOf(bundle)));
    }

    [Fact]
    public void A_level_cannot_be_deleted_while_its_chapter_is_being_downloaded()
    {
        using MenuGame game = Begin();
        AddressableDownloadManager downloads = AddressableDownloadManager.Instance!;
        downloads.OnStartDownloadQuorLevel(37, 717, false);
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorLevels.Contains(717), "the level");
        game.Open("NewMainMenu");
        foreach (string button in (string[])["OpenChapters", "Continue", "RoomDoor"])
            game.Player.Tap(button);
        Assert.True(IsBinShown());
        downloads.OnStartDownloadQuorChapter(37);
        Assert.False(IsBinShown());
        downloads.CancelQuorChapter(37);
        Assert.True(IsBinShown());

        bool IsBinShown() => game.Node("Level2").FindNode("Bin")!.IsShown;
    }

    private static MenuGame Begin(string? serverFolder = null)
    {
        var game = new MenuGame();
        HomeServer.Start(game.Player.App, new Downloads(serverFolder ?? DownloadGame.MakeServerFolder(717, 718), null));
        var hub = new Node("Downloads");
        game.Player.App.Scenes.Active.Add(hub);
        hub.Add(new AddressableDownloadManager());
        game.Player.App.Scenes.Keep(hub);
        game.WaitFor(() => game.Hub.Content?.Offers("717") == true, "the catalogue");
        return game;
    }
}
