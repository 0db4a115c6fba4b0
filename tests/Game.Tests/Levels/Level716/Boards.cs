using Engine;
using Engine.SceneFiles;
using Korb_Mirel;
using Quor_Common;
using Xunit;

namespace Game.Tests.Levels.Level716;

/// <summary>The level's three boards as players get them, each in its frame, without the rest of the level.</summary>
public sealed class Boards : IDisposable
{
    private static readonly SceneTypes Types = new(typeof(DataManager).Assembly);
    private static readonly string[] Parts = ["ducks.scene", "breakfast.scene", "fruit.scene"];

    private readonly string _folder = Directory.CreateTempSubdirectory("boards").FullName;

    public Boards()
    {
        WriteScene();
        Player = new ScriptedPlayer(() =>
        {
            App app = HubGame.Start(_folder);
            app.Assets.Mount(new AssetFolder(_folder));
            app.Scenes.Source = new SceneStore(app.Assets, Types);
            app.Scenes.Load("Quor_716");
            return app;
        });
        Player.Frame();
    }

    public ScriptedPlayer Player { get; }

    public bool IsBlocked => Node("Cover").IsOn;

    public T Find<T>() where T : class => Player.App.Scenes.Active.Find<T>()!;

    public Node Node(string path) => Player.App.Scenes.Active.Find(path)!;

    public static bool Remembers(string flag) => SaveManager.LevelData.customSave.Contains(flag);

    public void Dispose()
    {
        Player.Dispose();
        Assert.Empty(Player.TakeFaults());
        Directory.Delete(_folder, true);
    }

    private void WriteScene()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "Level716");
        var mistakes = new Mistakes();
        SceneModel scene = new SceneCompiler(Types).Compile("Quor_716", "716", Directory.GetFiles(folder)
            .Select(file => (File: Path.GetFileName(file), Text: File.ReadAllText(file)))
            .Where(file => Parts.Contains(file.File) || file.File == "hosts.scene" || file.Text.StartsWith("template", StringComparison.Ordinal)), mistakes);
        Assert.Empty(mistakes);
        Directory.CreateDirectory(Path.Combine(_folder, "scenes"));
        File.WriteAllBytes(Path.Combine(_folder, "scenes", "Quor_716.pack"), SceneCompiler.Pack(scene));
    }
}
