using System.Reflection;
using Engine;
using Engine.SceneFiles;

namespace Game;

/// <summary>Starts the game as a player's double click does; the window, tests and tools all begin here.</summary>
public static class GameStart
{
    public const string Title = "The Long Ebb";
    public const string FirstScene = "MirelAnimation";

    /// <param name="scene">Another scene to begin with, for authors and tests.</param>
    public static App Begin(AppSettings settings, string scene = FirstScene)
    {
        Statics.Reset(Assembly.GetExecutingAssembly()); // Another game may have been played in this process.
        Directory.CreateDirectory(settings.SaveFolder);
        var app = new App(settings with { Title = Title });
        foreach (string bundle in Directory.GetDirectories(settings.ContentFolder).Order(StringComparer.Ordinal))
            app.Assets.Mount(new AssetFolder(bundle));
        app.Scenes.Source = new SceneStore(app.Assets, new SceneTypes(Assembly.GetExecutingAssembly()));
        GameCursor.Follow(app);
        app.Scenes.Load(scene);
        return app;
    }
}
