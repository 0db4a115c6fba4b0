using Engine;
using Game.Services;
using Server;
using Zeph;

namespace Game.Tests.Social;

/// <summary>The real game in its menu, with its own real server. For pages on which players deal with each other.</summary>
public sealed class SocialGame : TestGame
{
    public SocialGame() : base(Start) => Arrive();

    /// <summary>Opens the menu again, and waits until the player is registered on the server.</summary>
    public void OpenMenu()
    {
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.Until(() => Scene == UtilityData.newMainMenuSceneName);
        WaitFor(() => Hub.userData is { PlayerID: not "", IsPlayerDeviceRegistered: true, IsPlayerAddedToDB: true }, "an account");
        Player.Wait(1);
    }

    /// <summary>The text of the first label in an object.</summary>
    public string Words(string node) => Node(node).Find<Label>()!.Text;

    /// <summary>Waits until an object can be touched, and touches it. In real time, because the server's answer may have to come first.</summary>
    public void Tap(string node)
    {
        WaitFor(() => Player.FindTouchable(node) != null, $"{node} to tap");
        Player.Tap(node);
    }

    /// <summary>Starts a server like that in another player's game.</summary>
    public HarbourServer StartOtherServer() => new(new ServerOptions { Data = Path.Combine(Folder, "elsewhere") });

    /// <summary>Joins a server and signs the player in there, without the pages for that.</summary>
    public void Join(string address)
    {
        WaitFor(Hub.Harbour.Join(address));
        WaitFor(Hub.Account.SignInManually());
    }

    /// <summary>Goes from the home screen to another player's server.</summary>
    /// <param name="address">What is typed: the server's address, or an invitation.</param>
    public void GoToServer(string address)
    {
        Tap("OpenFriends");
        Tap("GoToFriend");
        Player.Press(Key.A, KeyModifiers.Control);
        Player.Type(address);
        Tap("Looking/Go");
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
        // So that no question or gift opens by itself.
        Hub.gameData.StartingWelcomeBonusClaimed = Hub.gameData.IsDifficultSelected = Hub.gameData.WasBrightnessShown = true;
        Hub.gameData.DailyGiftOffer.completed = UtilityData.ONE_TIME_SHOW_DAILY_OFFER_CHECK = true;
        OpenMenu();
    }

    private static App Start(string saves)
    {
        App app = StartBuilt(saves);
        HomeServer.Start(app);
        return app;
    }
}
