using System.Reflection;
using Engine;
using Engine.SceneFiles;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game;

/// <summary>Starts the game: with a window for players (<see cref="Show"/>), or without one for tests and tools (<see cref="Begin"/>).</summary>
public static class GameStart
{
    public const string Title = "The Long Ebb";

    /// <summary>Name by which desktops on Linux match the game's window with its entry in the menu of programs.</summary>
    public const string Id = "the-long-ebb";

    public const string FirstScene = "MirelAnimation";

    /// <summary>Starts the game without a window.</summary>
    /// <param name="scene">The scene to begin with.</param>
    public static App Begin(AppSettings settings, string scene = FirstScene)
    {
        App app = Create(settings);
        Open(app, scene);
        return app;
    }

    /// <summary>
    /// Starts the game in a window. Loads the first scene on another thread while the window is created, because both take long. The game's own server starts
    /// after the first picture is shown.
    /// </summary>
    /// <param name="downloads">Where the server gets levels that players download. Null if all levels are in the content folder.</param>
    /// <param name="hasServer">False to measure a start without the server.</param>
    /// <exception cref="NoWindowException">There is no desktop to open a window on.</exception>
    public static GameWindow Show(App app, string scene = FirstScene, bool noOpenGl = false, Downloads? downloads = null, bool hasServer = true)
    {
        _ = Task.Run(App.PrepareTexts);
        Task<SceneLoad> opening = Task.Run(() => Open(app, FirstScene, onlyIncludedLevels: downloads is { Walkthroughs: null }));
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

    /// <summary>Creates the game without loading a scene. Call <see cref="Show"/> or <see cref="Open"/> after this.</summary>
    public static App Create(AppSettings settings)
    {
        if (settings.IsScripted)
            Statics.Reset(Assembly.GetExecutingAssembly()); // A test may have run another game in this process before.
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

    /// <summary>
    /// Opens a scene directly, as developers do. The first scene must be loaded already, because it creates the objects that all others need. For a level or a
    /// small game, also sets which one the player is in.
    /// </summary>
    public static void Enter(App app, string scene)
    {
        DataManager hub = DataManager.Instance;
        hub.gameData.WasBrightnessShown = true; // Skips the page for the screen's brightness, which new players see before the first level.
        if (scene.StartsWith(UtilityData.sceneName, StringComparison.Ordinal) && int.TryParse(scene.AsSpan(UtilityData.sceneName.Length), out int level))
        {
            hub.gameData.CurrentLevel = level;
            // In the next frame, because DataManager may set the default chapter in this one.
            app.Post(() => hub.gameData.CurrentLevelCategory = UtilityClass.GetCategoryFromLevelNumber(level));
            hub.Run(LocalizationManager.LoadDictionaryCoroutine(Math.Max(1, hub.gameData.currentLanguage), level));
        }

        if (SmallGame.InScene(scene) is { } game)
        {
            UtilityData.dailyPuzzleState = game.Number;
            app.Screen.IsPortrait = SmallGame.IsBarrow(game.Number);
        }

        app.Scenes.Load(scene);
    }

    /// <summary>Makes the built content available to the game, and loads a scene.</summary>
    /// <param name="onlyIncludedLevels">
    /// True to leave out all levels but those that come with the game. Players download the others, and should do so in this game, too, even if they are in
    /// the content folder.
    /// </param>
    public static SceneLoad Open(App app, string scene, bool onlyIncludedLevels = false)
    {
        string[] alongside = ["common", .. UtilityData.offlineLevels.Select(LevelContent.NameOf)];
        string[] bundles = Directory.GetDirectories(app.Settings.ContentFolder);
        foreach (string bundle in bundles.Where(bundle => !onlyIncludedLevels || alongside.Contains(Path.GetFileName(bundle))).Order(StringComparer.Ordinal))
            app.Assets.Mount(new AssetFolder(bundle));
        app.Scenes.Source = new SceneStore(app.Assets, new SceneTypes(Assembly.GetExecutingAssembly()));
        GameCursor.AddTo(app);
        return app.Scenes.Load(scene);
    }
}
