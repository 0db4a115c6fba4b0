using Engine;
using Game.Services;

namespace Game.Tests.Content;

/// <summary>The real game, with the news of the authors on its server.</summary>
internal sealed class NewsGame() : TestGame(Start)
{
    public void Open(string scene)
    {
        Player.App.Scenes.Load(scene);
        Player.Until(() => Scene == scene);
        Player.Wait(1);
    }

    private static App Start(string saves)
    {
        string shelf = DownloadGame.MakeShelf();
        DownloadGame.PutNewsOn(shelf);
        App app = StartBuilt(saves);
        HomeServer.Start(app, new Downloads(shelf, null));
        return app;
    }
}
