using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

public sealed class DownloadTests
{
    private const int Chapter = 37;

    [Fact]
    public void A_level_is_downloaded_from_the_second_address_if_the_first_fails_and_the_next_level_follows_by_itself()
    {
        using var game = new DownloadGame(717, 718, 719);
        UtilityData.AlternateDownloadUrlInRussia = "http://127.0.0.1:1";
        game.Enter(717);
        game.WaitFor(() => game.Scene == "Quor_717", "the level");
        Assert.Equal("Words", LocalizationManager.Localize("L717_Words"));

        game.WaitFor(() => game.Data.DownloadedQuorLevels.Contains(718), "the next level");
        Assert.Equal([717, 718], game.Data.DownloadedQuorLevels);
        Assert.Empty(game.Data.DownloadingQuorLevels);
        Assert.Equal(game.Cached.Order(), game.Data.levelAndFolders!.Select(level => level.Folder).Order());
        Assert.Equal(AddressableBundleName.BundleName[718], game.Hub.RetrieveDeleteFolderData(718));
    }

    [Fact]
    public void Going_back_to_the_menu_during_a_download_lets_it_finish_without_opening_the_level()
    {
        using var game = new DownloadGame(717);
        game.Enter(717);
        game.Player.Wait(0.1f);
        game.Find<LoadingPage>().unLoadCurrentLoadingScene();
        game.WaitFor(() => game.Data.DownloadedQuorLevels.Contains(717), "the level");
        game.Player.Wait(3);
        Assert.Equal((UtilityData.newMainMenuSceneName, false), (game.Scene, LoadingPage.isLoading));
    }

    [Fact]
    public void A_question_that_opens_while_a_level_is_loading_does_not_close_the_files_of_the_level()
    {
        using var game = new DownloadGame(717);
        game.Enter(717);
        game.WaitFor(() => LevelContent.IsMounted(717), "the files");
        game.Hub.EscapeGame(); // Asks whether to leave the game.
        game.WaitFor(() => game.Player.App.Scenes.IsOpen(UtilityData.popSceneName), "the question");
        game.WaitFor(() => game.Scene == "Quor_717", "the level");
        Assert.True(LevelContent.IsMounted(717));
        game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        game.WaitFor(() => game.Scene == UtilityData.newMainMenuSceneName, "the menu");
        Assert.False(LevelContent.IsMounted(717));
    }

    [Fact]
    public void A_failed_download_of_a_level_can_be_tried_again()
    {
        using var game = new DownloadGame(717);
        game.Hide(717);
        game.Enter(717);
        var page = game.Find<LoadingPage>();
        game.WaitFor(() => page.ErrorDialog!.IsShown, "the trouble");
        Assert.Empty(game.Data.DownloadingQuorLevels);

        game.Hide(717, isHidden: false);
        page.RefreshFunction();
        game.WaitFor(() => game.Scene == "Quor_717", "the level");
        Assert.Equal("Words", LocalizationManager.Localize("L717_Words"));
    }

    [Fact]
    public void A_level_with_damaged_texts_is_downloaded_anew_when_the_player_tries_again()
    {
        using var game = new DownloadGame(717);
        game.PutDamagedTexts(717);
        game.Enter(717);
        var page = game.Find<LoadingPage>();
        game.WaitFor(() => page.ErrorDialog!.IsShown, "the trouble");
        Assert.Single(game.Player.TakeFaults());

        game.Put(717, "Words");
        page.RefreshFunction();
        game.WaitFor(() => game.Scene == "Quor_717", "the level");
        Assert.Equal("Words", LocalizationManager.Localize("L717_Words"));
    }

    [Fact]
    public void The_download_of_a_chapter_goes_on_after_a_restart_unless_it_was_cancelled_and_its_levels_can_be_deleted()
    {
        using var game = new DownloadGame(717, 718, 735);
        game.Downloads.OnStartDownloadQuorChapter(Chapter);
        game.WaitFor(() => game.Data.DownloadedQuorLevels.Contains(717), "the first level");
        game.Restart();
        game.WaitFor(() => game.Data.DownloadedQuorChapters.Contains(Chapter), "the chapter");
        Assert.Equal([717, 718, 735], game.Data.DownloadedQuorLevels.Order());

        game.Downloads.OnStartDownloadQuorChapter(Chapter + 1); // The server has no level of this chapter.
        game.WaitFor(() => game.Downloads.QuorDownloadChapterHandles.Count == 0, "an end");
        Assert.Equal([Chapter], game.Data.DownloadedQuorChapters);

        game.Downloads.DeleteQuorLevel(Chapter, 718);
        Assert.Equal((2, 0), (game.Cached.Count(), game.Data.DownloadedQuorChapters.Count)); // A chapter that isn't complete can be downloaded again.

        game.Downloads.OnStartDownloadQuorChapter(Chapter);
        game.Downloads.CancelQuorChapter(Chapter);
        game.Restart();
        Assert.Empty(game.Downloads.QuorDownloadChapterHandles);

        game.Downloads.OnStartDownloadQuorChapter(Chapter);
        game.WaitFor(() => game.Data.DownloadedQuorChapters.Contains(Chapter), "the chapter again");
        game.Downloads.DeleteQuorLevel(Chapter, 718);
        game.Downloads.OnStartDownloadQuorLevel(Chapter, 718, false);
        game.WaitFor(() => game.Data.DownloadedQuorChapters.Contains(Chapter), "the level that was missing");
        game.Downloads.DeleteQuorChapter(Chapter);
        Assert.Empty(game.Cached);
        Assert.Empty(game.Data.levelAndFolders!);
    }

    [Fact]
    public void A_level_that_has_changed_on_the_server_is_downloaded_again()
    {
        using var game = new DownloadGame(717);
        game.Enter(717);
        game.WaitFor(() => game.Scene == "Quor_717", "the level");
        game.Put(717, "Better");
        game.Restart();
        game.Enter(717);
        game.WaitFor(() => game.Scene == "Quor_717", "the level again");
        Assert.Equal("Better", LocalizationManager.Localize("L717_Words"));
        Assert.Equal("Better", game.Find<Engine.Label>().Text);

        game.Put(717, "Best");
        game.Player.App.Scenes.Load("ReloadAssets");
        game.WaitFor(() => game.Scene == "Quor_717" && game.Find<Engine.Label>().Text == "Best", "the level without leaving it");

        game.Hide(717);
        game.Player.App.Scenes.Load("ReloadAssets");
        game.WaitFor(() => !game.Data.DownloadedQuorLevels.Contains(717), "the level to count as missing"); // Its old files are gone, and no new ones came.
    }
}
