using Engine;
using Game.Services;
using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.Content;

/// <summary>
/// The game as a new player's double click starts it: in its window, with all pictures read before they are shown, and with its own server, which offers all
/// but the first level for download. Only <see cref="AppSettings.IsScripted"/> differs.
/// </summary>
public sealed class FirstTwoLevelsTests() : TestGame(
    static saves => GameStart.Create(Settings(saves, Project.Content) with { PreloadsPictures = true }),
    static app => GameStart.Show(app, downloads: new Downloads(MakeServerFolder(), null)))
{
    private const int Barrow = 13;

    [Fact]
    public void The_second_level_is_downloaded_while_the_first_is_played_and_opens_after_it()
    {
        ReachMenu();
        WaitFor(() => LevelContent.IsAvailable(717), "the catalogue");
        Assert.False(LevelContent.IsMounted(717));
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

        Find<LevelSettingsPage>().OpenSettingsPage();
        Player.Tap("LevelSettingsPage/Panel/Ways/Home");
        Player.Until(() => Scene == UtilityData.newMainMenuSceneName, "the menu");
    }

    [Fact]
    public void Small_games_open_from_the_menu_and_lead_back_to_it()
    {
        ReachMenu();
        Player.Tap("OpenPier");
        Play(1);
        Player.Press(Key.Escape);
        WaitFor(() => SmallGame.Of(Barrow).IsAvailable, "the catalogue");
        Play(Barrow);
        Assert.True(Player.App.Screen.IsPortrait);
        Player.Press(Key.Escape);
        Player.Until(() => Scene == UtilityData.newMainMenuSceneName, "the menu");

        void Play(int game)
        {
            Player.Tap($"Game{game}");
            Player.Tap("PierPlay");
            WaitFor(() => Player.App.Scenes.Find<EarnedCoinsPuzzleManager>()?.EarnCoinManager != null, $"game {game}");
        }
    }

    private static string MakeServerFolder()
    {
        string folder = Project.MakeFolder();
        DownloadGame.PutBuilt(folder, 717, Path.Combine(Project.Content, "717"));
        DownloadGame.PutBuiltBarrow(folder, Barrow);
        return folder;
    }

    private void ReachMenu()
    {
        Player.Press(Key.Escape); // Skips the studio's emblem.
        Player.Tap("Accept");
        Player.Tap("Confirm");
        Player.Tap("DifficultyBeginnerButton");
        Player.Tap("Dusk/Sheet/Done");
    }
}
