using Engine;
using Game.Services;
using Korb_Mirel;

namespace Game.Tests;

/// <summary>A game without pages: it has only the data hub, <c>DataManager</c>, and its own real server, where the player is signed in.</summary>
public sealed class ServerGame : TestGame
{
    public ServerGame() : base(Start) => Arrive();

    protected override void Arrive()
    {
        Hub.SignInSilently();
        WaitFor(() => Hub.Account.IsSignedIn);
    }

    private static App Start(string saves)
    {
        App app = StartHub(saves, server: "");
        HomeServer.Start(app);
        _ = DataManager.Instance.Harbour; // On slow machines, this is always read before the server has started, so it has to work then, too.
        return app;
    }
}
