using Engine;
using Game.Services;
using Korb_Mirel;

namespace Game.Tests;

/// <summary>A game with the data hub and its own real server.</summary>
public sealed class HarbourGame : TestGame
{
    public HarbourGame() : base(Start) => Arrive();

    protected override void Arrive()
    {
        Hub.SignInSilently();
        WaitFor(() => Hub.Account.IsSignedIn);
    }

    private static App Start(string saves)
    {
        App app = StartHub(saves, server: "");
        HomeServer.Start(app);
        _ = DataManager.Instance.Harbour; // On a slow machine, something always asks for it before the server is up.
        return app;
    }
}
