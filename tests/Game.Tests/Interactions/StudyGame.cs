using Engine;
using Engine.SceneFiles;
using Korb_Mirel;
using Quor_Common;
using Xunit;

namespace Game.Tests.Interactions;

/// <summary>A game that is in a small level with one of everything, written in Study/room.scene with the templates that all levels use.</summary>
public sealed class StudyGame : IDisposable
{
    private const string Room = "room.scene";

    private static readonly string Study = Path.Combine(AppContext.BaseDirectory, "Interactions", "Study");
    private static readonly SceneTypes Types = new(typeof(DataManager).Assembly);

    private readonly string _folder = Directory.CreateTempSubdirectory("study").FullName;

    /// <param name="more">Lines that are added to the level's files.</param>
    /// <param name="content">Built pictures, for those who want to look at it.</param>
    public StudyGame(string more = "", string? content = null)
    {
        string saves = Path.Combine(_folder, "saves");
        WriteScene(more);
        Player = new ScriptedPlayer(() =>
        {
            App app = HubGame.Start(saves);
            foreach (string bundle in content == null ? [] : Directory.GetDirectories(content))
                app.Assets.Mount(new AssetFolder(bundle));
            app.Assets.Mount(new AssetFolder(_folder));
            app.Scenes.Source = new SceneStore(app.Assets, Types);
            return app;
        });
        Enter();
    }

    /// <summary>With all that lies beside the room: one of everything that a level can have.</summary>
    public static StudyGame Gallery(bool withPictures = false)
    {
        IEnumerable<string> files = Directory.GetFiles(Study).Where(file => Path.GetFileName(file) != Room).Order(StringComparer.Ordinal);
        var game = new StudyGame(string.Join('\n', files.Select(File.ReadAllText)), withPictures ? BuiltContent : null);
        game.Player.Tap("Told"); // The story comes first.
        return game;
    }

    /// <summary>Null if it wasn't built.</summary>
    private static string? BuiltContent
    {
        get
        {
            string? folder = AppContext.BaseDirectory;
            while (folder != null && !File.Exists(Path.Combine(folder, "Adventure.slnx")))
                folder = Path.GetDirectoryName(folder);
            string content = Path.Combine(folder ?? "", "build", "content");
            return Directory.Exists(content) ? content : null;
        }
    }

    public ScriptedPlayer Player { get; }

    public BaseLevelManager Level => Find<BaseLevelManager>();

    /// <summary>Mistakes in the scene, as an author would read them.</summary>
    public static IReadOnlyList<string> Check(string more) => [.. Compile(more).Mistakes.Select(mistake => mistake.Text)];

    public T Find<T>() where T : class => Player.App.Scenes.Active.Find<T>()!;

    public Node Node(string path) => Player.App.Scenes.Active.Find(path)!;

    /// <summary>Quits, as if the power failed, and comes back to the level.</summary>
    public void Restart()
    {
        Player.Restart(isKilled: true);
        Enter();
    }

    /// <summary>Nothing moves and nothing holds off the player's touches.</summary>
    public bool IsFree => Level is { CanShowHint: true } && !Level.FullScreenCanvas!.IsOn && !Level.AnimationCanvas!.IsOn && !Level.InventoryCanvas!.IsOn;

    public void UntilFree() => Player.Until(() => IsFree, "the player to be free");

    public void Dispose()
    {
        Player.Dispose();
        Assert.Empty(Player.TakeFaults());
        Directory.Delete(_folder, true);
    }

    private void Enter()
    {
        Player.Wait(0.5f); // The game knows its player by then.
        Player.App.Scenes.Load("Study");
        Player.Until(() => Player.App.Scenes.IsOpen("Study"), "the level");
        Player.Frame();
    }

    private void WriteScene(string more)
    {
        (SceneModel scene, Mistakes mistakes) = Compile(more);
        Assert.Empty(mistakes);
        Directory.CreateDirectory(Path.Combine(_folder, "scenes"));
        File.WriteAllBytes(Path.Combine(_folder, "scenes", "Study.pack"), SceneCompiler.Pack(scene));
    }

    private static (SceneModel Scene, Mistakes Mistakes) Compile(string more)
    {
        var mistakes = new Mistakes();
        var compiler = new SceneCompiler(Types);
        foreach (string file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Templates")))
            compiler.AddShared(Path.GetFileName(file), File.ReadAllText(file), mistakes);
        string room = File.ReadAllText(Path.Combine(Study, Room));
        return (compiler.Compile("Study", "study", [(Room, room), ("more.scene", $"scene Study\n{more}")], mistakes), mistakes);
    }
}
