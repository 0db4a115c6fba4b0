using Engine;
using Game.Services;

namespace Game.Tests.Screens;

/// <summary>The real game on its built content, as a new player finds it.</summary>
/// <param name="hasHarbour">With a real server.</param>
public sealed class FreshGame(Func<App, GameWindow>? openWindow = null, bool hasHarbour = false) : TestGame(saves => Start(saves, hasHarbour), openWindow)
{
    private static App Start(string saves, bool hasHarbour)
    {
        App app = StartBuilt(saves);
        if (hasHarbour)
            HomeServer.Start(app);
        return app;
    }
}
