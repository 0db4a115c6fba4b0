using Engine;
using Engine.SceneFiles;
using Korb_Mirel;
using Zeph;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)] // The game has static state, so there can be only one in a process.

namespace Game.Tests;

/// <summary>
/// Base for all games that tests start. Each has a save folder and a clock of its own, and is played by <see cref="Player"/>.
/// An exception anywhere in the game's code fails the test when the game is disposed.
/// </summary>
public abstract class TestGame : IDisposable
{
    /// <summary>When the game was built. It takes any earlier date of the machine's clock for wrong.</summary>
    public static readonly DateTime Built = new(2020, 1, 1);

    private const string NoServer = "http://localhost:1"; // At this address, no server answers.

    static TestGame() => Log.Write = WriteToTestOutput;

    /// <summary>What the clock of the player's machine shows.</summary>
    public static DateTime Today { get; set; }

    /// <param name="start">Starts the game with this save folder. Called again at each restart.</param>
    protected TestGame(Func<string, App> start, Func<App, GameWindow>? openWindow = null)
    {
        Today = new DateTime(2026, 5, 4, 12, 0, 0);
        Player = new ScriptedPlayer(() => start(Folder), openWindow);
    }

    /// <summary>The folder with the player's save files.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("saves").FullName;

    public ScriptedPlayer Player { get; }
    public DataManager Hub => DataManager.Instance;

    /// <summary>The name of the active scene, such as <c>NewMainMenu</c>.</summary>
    public string Scene => Player.App.Scenes.Active.Name;

    /// <summary>The first component of this type in the active scene.</summary>
    public T Find<T>() where T : class => Player.App.Scenes.Active.Find<T>()!;

    /// <summary>The object with this name or path in the active scene.</summary>
    public Node Node(string path) => Player.App.Scenes.Active.Find(path)!;

    /// <summary>Whether the level's record has this flag.</summary>
    public static bool HasFlag(string flag) => Quor_Common.SaveManager.LevelData.customSave.Contains(flag);

    /// <summary>Marks the first levels of a chapter as finished, but doesn't save that. Players who have finished only a few levels don't see everything yet.</summary>
    public void FinishLevels(int count, EnumLevelCategory chapter = EnumLevelCategory.Quor37) =>
        Array.Fill(Hub.levelData[chapter]!.LevelCompleted, UtilityData.COMPLETED_STATE, 0, count);

    /// <summary>
    /// Plays frames in real time until something is so, at most for about ten seconds. Answers from a server need real time, while the game's own clock is
    /// faster.
    /// </summary>
    public void WaitFor(Func<bool> isSo, string what = "what was expected")
    {
        for (int i = 0; i < 2000 && !isSo(); i++)
        {
            Thread.Sleep(5);
            Player.Frame();
        }

        Assert.True(isSo(), what);
    }

    public void WaitFor(Task task) => WaitFor(() => task.IsCompleted);

    public T WaitFor<T>(Task<T> answer)
    {
        WaitFor((Task)answer);
        return answer.Result;
    }

    /// <summary>Ends the game, starts it again with the same files, and leads to where its tests begin.</summary>
    /// <param name="isKilled">Whether it ends as if its process were killed. Otherwise it ends as when the player closes the window.</param>
    /// <param name="keepsOpening">
    /// Whether a level's opening that isn't over stays so, and begins anew. Otherwise it counts as over, so that tests can save flags of later steps at once.
    /// </param>
    public void Restart(bool isKilled = true, bool keepsOpening = false)
    {
        if (!keepsOpening)
            Quor_Common.SaveManager.EndOpening();
        Player.Frame(); // A level's record is written when the frame is over.
        Player.Restart(isKilled);
        Arrive();
    }

    /// <summary>Deletes the player's save files and restarts the game.</summary>
    public void LoseSaves()
    {
        Player.App.Ended += () =>
        {
            Directory.Delete(Folder, recursive: true);
            Directory.CreateDirectory(Folder);
        };
        Restart();
    }

    public void Dispose()
    {
        Player.Dispose();
        Directory.Delete(Folder, recursive: true);
        if (Directory.Exists(Folder + "-harbour"))
            Directory.Delete(Folder + "-harbour", recursive: true);
        GC.SuppressFinalize(this);
        Assert.Empty(Player.TakeFaults());
    }

    /// <summary>Leads from the start of the game to where its tests begin. Called after each restart; constructors call it themselves.</summary>
    protected virtual void Arrive() { }

    protected static AppSettings Settings(string saves, string content) =>
        new() { Built = Built, SaveFolder = saves, ContentFolder = content, IsScripted = true, PreloadsPictures = false, Seed = 1, Today = static () => Today };

    /// <summary>Starts the whole game on its built content.</summary>
    protected static App StartBuilt(string saves, string scene = GameStart.FirstScene, params string[] languages)
    {
        App app = GameStart.Begin(Settings(saves, Project.Content) with { Languages = languages }, scene);
        UtilityData.UseServer(NoServer);
        return app;
    }

    /// <summary>Starts a game that has only the data hub. All static fields are as in a new process.</summary>
    /// <param name="content">A folder with scenes for the game, or null.</param>
    internal static App StartHub(string saves, string? content = null, string server = NoServer)
    {
        Statics.Reset(typeof(DataManager).Assembly);
        UtilityData.UseServer(server);
        var app = new App(Settings(saves, content ?? saves));
        AddSplash(app);
        if (content != null)
        {
            app.Assets.Mount(new AssetFolder(content));
            app.Scenes.Source = new SceneStore(app.Assets, TestScenes.Types);
        }

        return app;
    }

    /// <summary>Opens a scene with the data hub, as the game's real first scene has it.</summary>
    internal static void AddSplash(App app)
    {
        var scene = new Scene(GameStart.FirstScene, app);
        Node hub = scene.Add("Data hub");
        Node notice = hub.AddChild("Notice");
        notice.Hide();
        hub.Add(new DataManager { notifyObj = notice, notifyText = notice.Add<Label>() });
        app.Scenes.Enter(scene);
    }

    /// <summary>
    /// Adds the game's log to the output of the test, which is shown if the test fails. Leaves out that there is no server, which each restart would repeat.
    /// </summary>
    private static void WriteToTestOutput(string message)
    {
        if (message.StartsWith(new Uri(NoServer).Authority, StringComparison.Ordinal))
            return;
        try
        {
            TestContext.Current.TestOutputHelper?.WriteLine(message);
        }
        catch (InvalidOperationException)
        {
            // The test is over. Only an answer to a request has still come.
        }
    }
}
