using System.Reflection;
using System.Text.Json;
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

    /// <summary>The name by which Linux desktops match the game's window with its entry in the list of programs.</summary>
    public const string Id = "the-long-ebb";

    public const string FirstScene = "MirelAnimation";

    /// <summary>
    /// Creates the game without a window, and begins to load a scene. For tests and tools, which run the frames by a <see cref="ScriptedPlayer"/>.
    /// </summary>
    /// <param name="scene">The name of the scene to begin with.</param>
    public static App Begin(AppSettings settings, string scene = FirstScene)
    {
        App app = Create(settings);
        Open(app, scene);
        return app;
    }

    /// <summary>
    /// Opens the game's window. Meanwhile, loads the first scene on another thread, because both take long. The game's own server starts after the first scene
    /// is loaded.
    /// </summary>
    /// <param name="scene">The name of a scene to open after the first one, as developers do.</param>
    /// <param name="noOpenGl">Whether to draw without the graphics card.</param>
    /// <param name="downloads">Where the server finds the levels that players download. Null if all levels are in the content folder.</param>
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

    /// <summary>Creates the game without loading a scene. Call <see cref="Show"/> or <see cref="Open"/> next.</summary>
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
    /// Opens a scene directly, as developers do. The first scene must be loaded already, because it creates the objects that all others need. For a level or
    /// small game, also sets it as the one that the player is playing.
    /// </summary>
    /// <param name="scene">The scene's name, such as "Quor_716".</param>
    public static void Enter(App app, string scene)
    {
        DataManager hub = DataManager.Instance;
        hub.gameData.WasBrightnessShown = true; // Skips the page for the screen's brightness, which new players see before the first level.
        if (scene.StartsWith(UtilityData.sceneName, StringComparison.Ordinal) && int.TryParse(scene.AsSpan(UtilityData.sceneName.Length), out int level))
        {
            hub.gameData.CurrentLevel = level;
            hub.gameData.isPlayerInLevel = 1;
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
    /// Whether to leave out the levels that players download. Then they are downloaded in this game, too, even if they lie in the content folder.
    /// </param>
    public static SceneLoad Open(App app, string scene, bool onlyIncludedLevels = false)
    {
        string[] alongside = ["common", .. UtilityData.offlineLevels.Select(LevelContent.NameOf)];
        string[] bundles = Directory.GetDirectories(app.Settings.ContentFolder);
        foreach (string bundle in bundles.Where(bundle => !onlyIncludedLevels || alongside.Contains(Path.GetFileName(bundle))).Order(StringComparer.Ordinal))
            Mount(app, bundle);
        TroublePage.AddTo(app);
        app.Scenes.Source = new SceneStore(app.Assets, new SceneTypes(Assembly.GetExecutingAssembly()));
        GameCursor.AddTo(app);
        SceneLoad load = app.Scenes.Load(scene);
        load.Done += _ =>
        {
            if (!load.HasFailed && LocalizationManager.DictionaryList.Count == 0) // Otherwise all pages would be without words.
                TroublePage.Open(app, TroubleTexts.File, $"{UtilityData.maincontainerCsv}.json", endsGame: true);
        };
        return load;
    }

    /// <summary>Makes the content in a folder available. If its list of pictures is damaged, none of it is: its scenes then count as missing.</summary>
    private static void Mount(App app, string folder)
    {
        try
        {
            app.Assets.Mount(new AssetFolder(folder));
        }
        catch (Exception trouble) when (trouble is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Write($"{folder} can't be used: {trouble.Message}");
        }
    }
}
