using Engine;
using Game.Services;

namespace Game.Tests.Content;

/// <summary>The real game, with a server that offers the real news.</summary>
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
        string serverFolder = DownloadGame.MakeServerFolder();
        DownloadGame.PutNewsOn(serverFolder);
        App app = StartBuilt(saves);
        HomeServer.Start(app, new Downloads(serverFolder, null));
        return app;
    }
}
