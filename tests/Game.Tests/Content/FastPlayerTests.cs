using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

/// <summary>A player who skips the studio's emblem is in the menu before the game's own server knows which levels there are.</summary>
public sealed class FastPlayerTests : TestGame
{
    public FastPlayerTests()
        : base(Start)
    {
        GameData data = Hub.gameData;
        data.IsDifficultSelected = data.WasBrightnessShown = data.StartingWelcomeBonusClaimed = true;
        (data.CurrentLevelCategory, data.CurrentLevel) = (EnumLevelCategory.Quor37, 716);
        Hub.UpdateLevelStateOnComplete();
    }

    [Fact]
    public void Play_waits_for_the_server_and_opens_the_level()
    {
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.UntilTouchable("Play");
        StartServer();
        Player.Tap("Play");
        WaitFor(() => Scene == "Quor_717", "the second level");
    }

    [Fact]
    public void Friends_waits_for_the_server_and_does_not_open_over_another_page()
    {
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.UntilTouchable("OpenFriends");
        StartServer();
        Player.Tap("OpenFriends");
        Player.Tap(Player.PointOf("OpenChapters"));
        WaitFor(() => Find<HarbourPage>().Page!.IsShown, "the page on which the player can join others");
        Assert.False(Node("Chapters").IsOn);
        Node page = Find<HarbourPage>().Page!; // The player is alone there.
        WaitFor(() => page.FindNode("Ranks")!.FindNode("Words")!.Get<Label>()!.Text == "Achievements", "the button's name");
        Player.Tap(page.Name + "/Ranks");
        WaitFor(() => Node("AchievementsPage").IsShown, "the achievements");
    }

    [Fact]
    public void After_a_level_the_button_leads_to_the_next_one_as_soon_as_the_server_offers_it()
    {
        StartServer();
        Player.App.Scenes.Load(UtilityData.congratulationPage);
        Player.Until(() => Scene == UtilityData.congratulationPage);
        WaitFor(() => Player.FindTouchable("NextInternet") != null || Player.FindTouchable("CommonClaimRewardObject/Panel/Yes") != null);
        WaitFor(LevelContent.CatalogueLoaded);
        Player.Wait(0.1f);
        Assert.Equal((true, false), (Node("NextInternet").IsOn, Node("LastInternet").IsOn));
    }

    private static App Start(string saves)
    {
        App app = GameStart.Create(Settings(saves, Project.Content));
        GameStart.Open(app, GameStart.FirstScene, onlyIncludedLevels: true);
        return app;
    }

    private void StartServer() => HomeServer.Start(Player.App, new Downloads(DownloadGame.MakeServerFolder(717), null));
}
