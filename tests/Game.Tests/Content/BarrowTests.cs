using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

/// <summary>Barrows are small games that are downloaded when the player opens them, and are played on an upright screen.</summary>
public sealed class BarrowTests : IDisposable
{
    private const string Scene = "EarnedCoins_P13_Init";

    private readonly DownloadGame _game = new(717);
    private readonly string _name = BarrowContent.NameOf(13);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_barrow_is_downloaded_once_and_the_screen_is_upright_until_the_player_leaves()
    {
        _game.PutBarrow(13, Scene);
        var told = new List<string>();
        _game.Hub.MiniGamesDownloadStatusChecker += () => told.Add("checked");
        _game.Hub.DownloadCompleted += (game, _) => told.Add($"{game} ended");
        _game.Hub.DownloadCustomGamesAssetBundle(_name, 13);
        _game.Hub.DownloadCustomGamesAssetBundle(_name, 13);
        _game.WaitFor(() => told.Count > 0);
        Assert.Equal(["checked", "13 ended"], told);
        Assert.Equal([_name], Directory.GetFiles(Path.GetDirectoryName(BarrowContent.PathOf(_name))!).Select(file => Path.GetFileName(file)));

        SmallGame.Of(13).Open(_game.Find<LoadingPage>());
        _game.WaitFor(() => _game.Scene == Scene);
        Assert.True(_game.Player.App.Screen.IsPortrait);
        _game.Player.App.Scenes.Active.Add("Manager").Add<EarnCoinManager>().GoHome();
        _game.WaitFor(() => _game.Scene == UtilityData.newMainMenuSceneName);
        Assert.False(_game.Player.App.Screen.IsPortrait);
        Assert.False(_game.Player.App.Scenes.Source!.Has(Scene));
    }

    [Fact]
    public void A_new_version_replaces_a_downloaded_barrow_which_plays_on_if_the_download_fails()
    {
        string file = BarrowContent.PathOf(_name);
        _game.PutBarrow(13, Scene);
        _game.Hub.DownloadCustomGamesAssetBundle(_name, 13);
        _game.WaitFor(() => File.Exists(file));

        _game.PutBarrow(13, Scene, "New");
        SmallGame.Of(13).Open(_game.Find<LoadingPage>());
        _game.WaitFor(() => _game.Scene == Scene);
        Assert.Equal("New", _game.Find<Label>().Text);
        _game.Player.App.Scenes.Active.Add("Manager").Add<EarnCoinManager>().GoHome();
        _game.WaitFor(() => _game.Scene == UtilityData.newMainMenuSceneName);

        _game.PutBarrow(13, Scene, "Newer");
        File.Delete(_game.PathOnServer(_name));
        SmallGame.Of(13).Open(_game.Find<LoadingPage>());
        _game.WaitFor(() => _game.Scene == Scene);
        Assert.Equal("New", _game.Find<Label>().Text);
    }

    [Fact]
    public void A_download_that_cannot_be_stored_ends_and_can_be_tried_again()
    {
        _game.PutBarrow(13, Scene);
        string obstacle = Directory.CreateDirectory(BarrowContent.PathOf(_name)).FullName;
        SmallGame.Of(13).Open(_game.Find<LoadingPage>());
        _game.WaitFor(() => _game.Node("Loading/Trouble").IsShown);

        Directory.Delete(obstacle);
        _game.Find<LoadingPage>().RefreshFunction();
        _game.WaitFor(() => _game.Scene == Scene);
    }

    [Fact]
    public void A_failed_download_leaves_no_file_behind_and_can_be_tried_again()
    {
        SmallGame.Of(13).Open(_game.Find<LoadingPage>());
        _game.WaitFor(() => _game.Node("Loading/Trouble").IsShown);
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(BarrowContent.PathOf(_name))!));

        File.WriteAllText(BarrowContent.PathOf(_name), "no archive"); // A damaged file is deleted and downloaded again.
        _game.Find<LoadingPage>().RefreshFunction();
        _game.WaitFor(() => !File.Exists(BarrowContent.PathOf(_name)));
        _game.PutBarrow(13, Scene);
        _game.Find<LoadingPage>().RefreshFunction();
        _game.WaitFor(() => _game.Scene == Scene);
    }

    [Fact]
    public void A_barrow_that_cannot_be_opened_is_deleted_and_downloaded_again()
    {
        _game.PutBarrow(13, "Something_else");
        SmallGame.Of(13).Open(_game.Find<LoadingPage>());
        _game.WaitFor(() => _game.Node("Loading/Trouble").IsShown, "the trouble");
        Assert.Single(_game.Player.TakeFaults());
        Assert.Equal((false, false), (_game.Player.App.Screen.IsPortrait, File.Exists(BarrowContent.PathOf(_name))));
        _game.PutBarrow(13, Scene);
        _game.Find<LoadingPage>().RefreshFunction();
        _game.WaitFor(() => _game.Scene == Scene, "the right one");
    }

    [Fact]
    public void Giving_up_a_barrow_while_it_loads_keeps_the_players_current_level()
    {
        _game.Enter(717);
        _game.WaitFor(() => _game.Scene == "Quor_717", "the level");
        _game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        _game.WaitFor(() => _game.Scene == UtilityData.newMainMenuSceneName);
        SmallGame.Of(13).Open(_game.Find<LoadingPage>());
        _game.WaitFor(() => _game.Node("Loading/Trouble").IsShown, "the trouble");
        _game.Find<LoadingPage>().unLoadCurrentLoadingScene();
        Assert.Equal((717, 717), (_game.Data.CurrentLevel, _game.Hub.levelData[EnumLevelCategory.Quor37]!.CurrentLevel));
    }
}
