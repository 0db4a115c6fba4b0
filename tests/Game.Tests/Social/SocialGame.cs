using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Social;

/// <summary>The real game in its menu, with a real server: for the pages between players.</summary>
public sealed class SocialGame : TestGame
{
    public SocialGame() : base(Start) => Arrive();

    public void OpenMenu()
    {
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.Until(() => Scene == UtilityData.newMainMenuSceneName);
        WaitFor(() => Hub.userData is { PlayerID: not "", IsPlayerDeviceRegistered: true, IsPlayerAddedToDB: true }, "an account");
        Player.Wait(1);
    }

    /// <summary>As the first label in that object says it.</summary>
    public string Words(string node) => Node(node).Find<Label>()!.Text;

    /// <summary>Answers of the server take as long as they take.</summary>
    public void Tap(string node)
    {
        WaitFor(() => Player.FindTouchable(node) != null, $"{node} to tap");
        Player.Tap(node);
    }

    public void WaitForWords(string node, string words)
    {
        for (int i = 0; i < 400 && !(Node(node) is { IsShown: true } && Words(node) == words); i++)
        {
            Thread.Sleep(5);
            Player.Frame();
        }

        Assert.Equal((true, words), (Node(node).IsShown, Words(node)));
    }

    protected override void Arrive()
    {
        WaitFor(HomeServer.Ready);
        Hub.gameData.StartingWelcomeBonusClaimed = Hub.gameData.IsDifficultSelected = Hub.gameData.WasBrightnessShown = true; // Nothing else comes in between.
        Hub.gameData.DailyGiftOffer.completed = UtilityData.ONE_TIME_SHOW_DAILY_OFFER_CHECK = true;
        OpenMenu();
    }

    private static App Start(string saves)
    {
        QuorUserProfileData.Clear(); // A new process knows nobody.
        App app = StartBuilt(saves);
        HomeServer.Start(app);
        return app;
    }
}
