using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

/// <summary>The game as a new player has it: only the first level is included, and a server offers the others.</summary>
public sealed class FirstTwoLevelsTests() : TestGame(Start)
{
    [Fact]
    public void The_second_level_is_downloaded_while_the_first_is_played_and_opens_after_it()
    {
        Player.Wait(0.2f);
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        WaitFor(() => LevelContent.IsAvailable(717), "the catalogue");
        Assert.False(LevelContent.IsMounted(717));
        Player.Tap("DifficultyBeginnerButton");
        Player.Tap("Dusk/Sheet/Done");
        Player.Tap("Play");
        Player.Until(() => Scene == "Quor_716");
        string walkthrough = Path.Combine(Project.Folder, "content/levels/716/walkthrough.play");
        PlayScript.Read(walkthrough).Play(Player, Path.GetDirectoryName(walkthrough)!);
        WaitFor(() => Hub.gameData.DownloadedQuorLevels.Contains(717), "the second level");

        Player.Tap("NextInternet");
        WaitFor(() => Scene == "Quor_717", "the second level to open");
        Player.Wait(2);
        Assert.NotNull(Player.App.Assets.FindArt("717/deck"));
        Assert.StartsWith("The Gut", LocalizationManager.Localize("L717_Dia_0"), StringComparison.Ordinal);

        Find<LevelSettingsPage>().OpenSettingsPage(); // While the first cut-scene plays.
        Player.Tap("LevelSettingsPage/Panel/Ways/Again");
        Player.Tap("ReloadAssetsButton");
        WaitFor(() => Scene == "ReloadAssets", "the old files to go");
        WaitFor(() => Scene == "Quor_717", "the level to come anew");
        Assert.NotNull(Player.App.Assets.FindArt("717/deck"));
    }

    private static App Start(string saves)
    {
        string serverFolder = Project.MakeFolder();
        DownloadGame.PutBuilt(serverFolder, 717, Path.Combine(Project.Content, "717"));
        App app = GameStart.Create(Settings(saves, Project.Content));
        GameStart.Open(app, GameStart.FirstScene, onlyIncludedLevels: true);
        HomeServer.Start(app, new Downloads(serverFolder, null));
        return app;
    }
}
