using Engine;
using Game.Services;
using Game.Tests.Screens;
using Korb_Mirel;

namespace Game.Tests.Content;

public sealed class MapDownloadTests
{
    [Fact]
    public void The_map_brings_a_chapter_and_gives_its_room_back()
    {
        using BuiltGame game = Begin();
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

        game.Player.Tap("DownloadChapterButton"); // Without another question.
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorChapters.Contains(37), "the chapter again");

        game.Player.Tap("RemoveChapterButton");
        game.Player.Tap("AddressableDeleteChapter/Panel/Yes");
        AddressableDownloadManager.Instance!.OnStartDownloadQuorLevel(37, 718, false);
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorLevels.Contains(718), "a single level");
        game.Player.Tap("RemoveChapterButton"); // It takes room, too.
        game.Player.Tap("AddressableDeleteChapter/Panel/Yes");
        Assert.Empty(game.Hub.gameData.levelAndFolders!);
        Assert.Null(game.Player.FindTouchable("RemoveChapterButton"));
    }

    [Fact]
    public void The_map_brings_one_level_and_gives_its_room_back()
    {
        using BuiltGame game = Begin();
        game.Open("NewMainMenu");
        game.Player.Tap("OpenChapters");
        game.Player.Tap("Continue");
        Assert.Null(game.Player.FindTouchable("Level2/Room/Offer/Fetch"));
        game.Player.Tap("RoomDoor");
        Assert.Null(game.Player.FindTouchable("Level1/Room/Offer/Fetch")); // It comes with the game.

        game.Player.Tap("Level2/Room/Offer/Fetch");
        game.Player.Tap("AddressableDownloadLevel/Panel/DontAsk/Switch");
        game.Player.Tap("AddressableDownloadLevel/Panel/Yes");
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorLevels.Contains(717), "the level");

        game.Player.Tap("Level3/Room/Offer/Fetch"); // Without another question.
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorLevels.Contains(718), "the next one");
        game.Player.Tap("Level2/Room/Offer/Bin");
        game.Player.Tap("AddressableDeleteLevel/Panel/Yes");
        Assert.Equal([718], game.Hub.gameData.DownloadedQuorLevels);
    }

    [Fact]
    public void A_finished_level_gives_its_room_back_when_the_player_goes_on()
    {
        using BuiltGame game = Begin();
        AddressableDownloadManager.Instance!.OnStartDownloadQuorChapter(37);
        game.WaitFor(() => game.Hub.gameData.DownloadedQuorChapters.Contains(37), "the chapter");
        game.Hub.gameData.CurrentLevel = 717;
        game.Hub.gameData.congratulationPageId = 1; // Skipped: nothing is to be collected first.
        game.Open("CongratulationPage");
        game.Player.Tap("NextInternet");
        game.Player.Until(() => game.Scene == "Quor_718");
        Assert.Equal([718], game.Hub.gameData.DownloadedQuorLevels);
        Assert.Equal([718], game.Hub.gameData.levelAndFolders!.Select(level => level.Level));
    }

    [Fact]
    public void Only_a_barrow_that_can_be_fetched_offers_to_come()
    {
        string shelf = DownloadGame.MakeShelf(717);
        DownloadGame.PutBarrowOn(shelf, 13, "EarnedCoins_P13_Init");
        using BuiltGame game = Begin(shelf);
        game.Open("NewMainMenu");
        game.Find<MainMenuPage>().LoadPierPanel();
        game.Player.Wait(1);
        Assert.Equal((true, false), (game.Node("Game13").FindNode("Bring")!.IsShown, game.Node("Game14").FindNode("Bring")!.IsShown));
    }

    private static BuiltGame Begin(string? shelf = null)
    {
        var game = new BuiltGame();
        HomeServer.Start(game.Player.App, new Downloads(shelf ?? DownloadGame.MakeShelf(717, 718), null));
        var hub = new Node("Downloads");
        game.Player.App.Scenes.Active.Add(hub);
        hub.Add(new AddressableDownloadManager());
        game.Player.App.Scenes.Keep(hub);
        game.WaitFor(() => game.Hub.Content?.Offers("717") == true, "the catalogue");
        return game;
    }
}
