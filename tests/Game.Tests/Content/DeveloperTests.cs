using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

/// <summary>Components that only developers put into their trial scenes.</summary>
public sealed class DeveloperTests
{
    [Fact]
    public void A_scene_is_loaded_from_any_address_and_a_downloaded_file_that_is_no_bundle_is_deleted()
    {
        using var game = new DownloadGame(717, 736);
        string server = game.Hub.Harbour.OwnServer, kept = Path.Combine(game.Folder, "scene_bundle");
        File.WriteAllText(kept, "half a bund");
        AssetBundleLoader.Begin(game.Player.App, "http://127.0.0.1:1/file", "Quor_736");
        game.WaitFor(() => !File.Exists(kept), "the bad file to go");
        Assert.Equal(UtilityData.newMainMenuSceneName, game.Scene);

        game.Player.Frame();
        AssetBundleLoader.Instance!.assetBundleUrl = $"{server}/vespary/{UtilityClass.GetQuorAddressableBundleName(736)}";
        AssetBundleLoader.Instance.Run(AssetBundleLoader.Instance.DownloadAndLoadAssetBundle("Quor_736"));
        game.WaitFor(() => game.Scene == "Quor_736", "the scene");
        Assert.Equal("Words", LocalizationManager.Localize("L736_Words"));
        Assert.Equal((736, EnumLevelCategory.Quor38), (game.Data.CurrentLevel, game.Data.CurrentLevelCategory));
    }

    [Fact]
    public void One_call_downloads_a_whole_chapter_and_a_level_is_downloaded_again_when_the_news_ask_for_it()
    {
        using var game = new DownloadGame(5, 6, 717);
        game.Player.App.Scenes.Active.Add("Trial").Add<AdsForADBlockUser>().Download();
        game.WaitFor(() => game.Data.DownloadedQuorLevels.Count == 2, "both levels");
        Assert.Equal(2, game.Cached.Count());

        game.PutNews("<news><Level>1</Level><Level>1</Level><Level>1</Level><Level>1</Level><Level>3</Level></news>");
        string old = Path.Combine(game.Folder, HomeServer.LevelCache, game.Hub.RetrieveDeleteFolderData(5), "old");
        File.WriteAllText(old, "");
        game.Data.CurrentLevel = 5;
        game.Find<LoadingPage>().MainLoadScene();
        game.WaitFor(() => game.Scene == "Quor_5", "the level");
        Assert.Equal((3, 2), (game.Data.currentint[4], game.Cached.Count()));
        Assert.False(File.Exists(old));
    }
}
