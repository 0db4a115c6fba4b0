using Engine;

namespace Game.Tests.Levels.Level716;

/// <summary>A game that has only the three puzzles of the first level, each in a window of its own, without the rest of the level.</summary>
public sealed class PuzzleGame : TestGame
{
    private const string Scene716 = "Quor_716";

    private static readonly string[] _parts = ["ducks.scene", "breakfast.scene", "fruit.scene"];
    private static readonly string _content = MakeContent();

    public PuzzleGame()
        : base(Start) => Player.Frame();

    /// <summary>Whether touches are held off.</summary>
    public bool IsBlocked => Node("Cover").IsOn;

    private static App Start(string saves)
    {
        App app = StartHub(saves, _content);
        app.Scenes.Load(Scene716);
        return app;
    }

    private static string MakeContent()
    {
        string folder = Project.MakeFolder();
        string frames = Path.Combine(Project.Folder, "tests/Game.Tests/Levels/Level716/hosts.scene");
        TestScenes.Build(folder, Scene716, "716", Directory.GetFiles(Path.Combine(Project.Folder, "content/levels/716"), "*.scene").Append(frames)
            .Select(file => (File: Path.GetFileName(file), Text: File.ReadAllText(file)))
            .Where(file => _parts.Contains(file.File) || file.File == Path.GetFileName(frames) || file.Text.StartsWith("template", StringComparison.Ordinal)));
        return folder;
    }
}
