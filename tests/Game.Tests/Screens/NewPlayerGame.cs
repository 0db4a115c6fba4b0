using Engine;
using Game.Services;

namespace Game.Tests.Screens;

/// <summary>The real game at its first start, as a new player finds it.</summary>
/// <param name="hasServer">Whether the game has its own real server.</param>
/// <param name="languages">The languages that the player's system prefers, the best first.</param>
public sealed class NewPlayerGame(Func<App, GameWindow>? openWindow = null, bool hasServer = false, params string[] languages)
    : TestGame(saves => Start(saves, hasServer, languages), openWindow)
{
    private static App Start(string saves, bool hasServer, string[] languages)
    {
        App app = StartBuilt(saves, languages: languages);
        if (hasServer)
            HomeServer.Start(app);
        return app;
    }
}
