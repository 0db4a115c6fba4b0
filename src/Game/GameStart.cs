using System.Reflection;
using Engine;
using Engine.SceneFiles;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game;

/// <summary>Starts the game as a player's double click does; the window, tests and tools all begin here.</summary>
public static class GameStart
{
    public const string Title = "The Long Ebb";

    /// <summary>The name by which a desktop finds out that a window is this game's.</summary>
    public const string Id = "the-long-ebb";

    public const string FirstScene = "MirelAnimation";

    /// <param name="scene">Another scene to begin with, for authors and tests.</param>
    public static App Begin(AppSettings settings, string scene = FirstScene)
    {
        App app = Create(settings);
        Open(app, scene);
        return app;
    }

    /// <summary>Opens the game while its window is made: both take long. Its server starts when there is something to look at.</summary>
    /// <param name="downloads">Null if nothing is to be downloaded: then all levels lie in the content's folder.</param>
    /// <param name="hasServer">False to measure a start without the server.</param>
    /// <exception cref="NoWindowException">There is no desktop.</exception>
    public static GameWindow Show(App app, string scene = FirstScene, bool noOpenGl = false, Downloads? downloads = null, bool hasServer = true)
    {
        _ = Task.Run(App.PrepareTexts);
        Task<SceneLoad> opening = Task.Run(() => Open(app, FirstScene, onlyWhatComesAlong: downloads is { Walkthroughs: null }));
        try
        {
            return new GameWindow(app, noOpenGl);
        }
        finally
        {
            SceneLoad load = opening.GetAwaiter().GetResult();
            if (scene != FirstScene)
                load.Done += _ => Enter(app, scene);
            if (hasServer)
                load.Done += _ => HomeServer.Start(app, downloads);
        }
    }

    /// <summary>Only what a window needs. <see cref="Show"/> or <see cref="Open"/> follows.</summary>
    public static App Create(AppSettings settings)
    {
        if (settings.IsScripted)
            Statics.Reset(Assembly.GetExecutingAssembly()); // Another game may have been played in this process.
        Directory.CreateDirectory(settings.SaveFolder);
        string pictures = Path.Combine(settings.ContentFolder, "common", "pictures", "ui");
        return new App(settings with
        {
            Title = Title,
            DesktopName = Id,
            Icon = Path.Combine(pictures, "app-icon.png"),
            SmallIcon = Path.Combine(pictures, "app-icon-small.png"),
        });
    }

    /// <summary>Goes from the first scene, which brings what all others need, straight to another one.</summary>
    public static void Enter(App app, string scene)
    {
        DataManager hub = DataManager.Instance;
        hub.gameData.WasBrightnessShown = true; // That is for the first way into the game.
        if (scene.StartsWith(UtilityData.sceneName, StringComparison.Ordinal) && int.TryParse(scene.AsSpan(UtilityData.sceneName.Length), out int level))
        {
            hub.gameData.CurrentLevel = level;
            app.Post(() => hub.gameData.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(level)); // The hub, which may just be starting, sets the usual one.
            hub.Run(LocalizationManager.LoadDictionaryCoroutine(Math.Max(1, hub.gameData.currentLanguage), level));
        }

        if (SmallGame.InScene(scene) is { } game)
        {
            UtilityData.dailyPuzzleState = game.Number;
            app.Screen.IsPortrait = SmallGame.IsBarrow(game.Number);
        }

        app.Scenes.Load(scene);
    }

    /// <param name="onlyWhatComesAlong">Other levels are downloaded, though they may lie in the folder.</param>
    public static SceneLoad Open(App app, string scene, bool onlyWhatComesAlong = false)
    {
        string[] alongside = ["common", .. UtilityData.offlineLevels.Select(LevelContent.NameOf)];
        string[] bundles = Directory.GetDirectories(app.Settings.ContentFolder);
        foreach (string bundle in bundles.Where(bundle => !onlyWhatComesAlong || alongside.Contains(Path.GetFileName(bundle))).Order(StringComparer.Ordinal))
            app.Assets.Mount(new AssetFolder(bundle));
        app.Scenes.Source = new SceneStore(app.Assets, new SceneTypes(Assembly.GetExecutingAssembly()));
        GameCursor.AddTo(app);
        return app.Scenes.Load(scene);
    }
}
