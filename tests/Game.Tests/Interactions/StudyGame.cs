using Engine;
using Engine.SceneFiles;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>A game that is in a small level with one of everything, written in Study/room.scene with the templates that all levels use.</summary>
public sealed class StudyGame : TestGame
{
    private const string Room = "room.scene";

    private static readonly string _study = Path.Combine(Project.Folder, "tests/Game.Tests/Interactions/Study");
    private static readonly Dictionary<string, string> _built = []; // The folder of each study, by the lines that it has more.

    /// <param name="more">Lines that are added to the level's files.</param>
    /// <param name="withPictures">For those who want to look at it.</param>
    public StudyGame(string more = "", bool withPictures = false)
        : base(saves => Start(saves, more, withPictures)) => Arrive();

    public BaseLevelManager Level => Find<BaseLevelManager>();

    /// <summary>Nothing moves and nothing holds off the player's touches.</summary>
    public bool IsFree => Level is { CanShowHint: true } && !Level.FullScreenCanvas!.IsOn && !Level.AnimationCanvas!.IsOn && !Level.InventoryCanvas!.IsOn;

    /// <summary>With all that lies beside the room: one of everything that a level can have.</summary>
    public static StudyGame Gallery(bool withPictures = false, string more = "")
    {
        IEnumerable<string> files = Directory.GetFiles(_study).Where(file => Path.GetFileName(file) != Room).Order(StringComparer.Ordinal);
        var game = new StudyGame(string.Join('\n', files.Select(File.ReadAllText).Append(more)), withPictures);
        game.Player.Tap("Told"); // The story comes first.
        return game;
    }

    /// <summary>Mistakes in the scene, as an author would read them.</summary>
    public static IReadOnlyList<string> Check(string more)
    {
        var mistakes = new Mistakes();
        TestScenes.Compiler(mistakes).Compile("Study", "study", Files(more), mistakes);
        return [.. mistakes.Select(mistake => mistake.Text)];
    }

    public void UntilFree() => Player.Until(() => IsFree, "the player to be free");

    protected override void Arrive()
    {
        Player.Wait(0.5f); // The game knows its player by then.
        Player.App.Scenes.Load("Study");
        Player.Until(() => Player.App.Scenes.IsOpen("Study"), "the level");
        Player.Frame();
    }

    private static App Start(string saves, string more, bool withPictures)
    {
        if (!_built.TryGetValue(more, out string? study))
            TestScenes.Build(_built[more] = study = Project.MakeFolder(), "Study", "study", Files(more));
        App app = StartHub(saves, study);
        foreach (string bundle in withPictures ? Directory.GetDirectories(Project.Content) : [])
            app.Assets.Mount(new AssetFolder(bundle));
        return app;
    }

    private static (string File, string Text)[] Files(string more) => [(Room, File.ReadAllText(Path.Combine(_study, Room))), ("more.scene", $"scene Study\n{more}")];
}
