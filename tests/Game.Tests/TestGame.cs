using Engine;
using Engine.SceneFiles;
using Korb_Mirel;
using Zeph;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)] // There is one game in a process.

namespace Game.Tests;

/// <summary>
/// A game on a virtual clock and with a save folder of its own, and somebody who plays it.
/// A fault anywhere in the game's code fails the test.
/// </summary>
public abstract class TestGame : IDisposable
{
    /// <summary>No clock is right that tells an earlier time.</summary>
    public static readonly DateTime Built = new(2020, 1, 1);

    private const string NoServer = "http://localhost:1"; // Nobody listens there.

    static TestGame() => Log.Write = Tell;

    /// <summary>What the player's machine takes for the date.</summary>
    public static DateTime Today { get; set; }

    /// <param name="start">Gets the save folder. Called again whenever the player comes back.</param>
    protected TestGame(Func<string, App> start, Func<App, GameWindow>? openWindow = null)
    {
        Today = new DateTime(2026, 5, 4, 12, 0, 0);
        Player = new ScriptedPlayer(() => start(Folder), openWindow);
    }

    /// <summary>The player's files.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("saves").FullName;

    public ScriptedPlayer Player { get; }
    public DataManager Hub => DataManager.Instance;

    /// <summary>The name of the scene in which the player is.</summary>
    public string Scene => Player.App.Scenes.Active.Name;

    public T Find<T>() where T : class => Player.App.Scenes.Active.Find<T>()!;

    public Node Node(string path) => Player.App.Scenes.Active.Find(path)!;

    /// <summary>For answers of the network, which keeps its own time, whatever the game's clock says.</summary>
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

    /// <summary>Ends the game and comes back to where its tests begin.</summary>
    /// <param name="isKilled">By a pulled plug; else as players leave.</param>
    public void Restart(bool isKilled = true)
    {
        Player.Frame(); // A level's record is written when the frame is over.
        Player.Restart(isKilled);
        Arrive();
    }

    /// <summary>Deletes the player's files, as somebody who tidies up does.</summary>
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

    /// <summary>Leads from the start of the game to where its tests begin.</summary>
    protected virtual void Arrive() { }

    protected static AppSettings Settings(string saves, string content) =>
        new() { Built = Built, SaveFolder = saves, ContentFolder = content, IsScripted = true, Seed = 1, Today = static () => Today };

    /// <summary>Starts the whole game on its built content.</summary>
    protected static App StartBuilt(string saves, string scene = GameStart.FirstScene, params string[] languages)
    {
        App app = GameStart.Begin(Settings(saves, Project.Content) with { Languages = languages }, scene);
        UtilityData.UseServer(NoServer);
        return app;
    }

    /// <summary>Starts a game that has only the data hub, as the first scene does, from the state in which a new process finds itself.</summary>
    /// <param name="content">A folder with scenes for it.</param>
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

    /// <summary>The first scene, as far as it is needed.</summary>
    internal static void AddSplash(App app)
    {
        var scene = new Scene(GameStart.FirstScene, app);
        Node hub = scene.Add("Data hub");
        Node notice = hub.AddChild("Notice");
        notice.Hide();
        hub.Add(new DataManager { notifyObj = notice, notifyText = notice.Add<Label>() });
        app.Scenes.Enter(scene);
    }

    /// <summary>What the game tells its developers is shown with a test that fails.</summary>
    private static void Tell(string message)
    {
        try
        {
            TestContext.Current.TestOutputHelper?.WriteLine(message);
        }
        catch (InvalidOperationException)
        {
            // The test is over; only a request was still on its way.
        }
    }
}
