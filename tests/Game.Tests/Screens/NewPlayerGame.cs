using Engine;
using Game.Services;

namespace Game.Tests.Screens;

/// <summary>The real game on its built content, as a new player finds it.</summary>
/// <param name="hasHarbour">With a real server.</param>
/// <param name="languages">Of the player's system.</param>
public sealed class NewPlayerGame(Func<App, GameWindow>? openWindow = null, bool hasHarbour = false, params string[] languages)
    : TestGame(saves => Start(saves, hasHarbour, languages), openWindow)
{
    private static App Start(string saves, bool hasHarbour, string[] languages)
    {
        App app = StartBuilt(saves, languages: languages);
        if (hasHarbour)
            HomeServer.Start(app);
        return app;
    }
}
