using Engine;
using Engine.SceneFiles;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>A game in a small level with one of everything. It is written in the folder <c>SampleLevel</c> with the templates that all levels use.</summary>
public sealed class SampleLevelGame : TestGame
{
    private const string Room = "room.scene";

    private static readonly string _folder = Path.Combine(Project.Folder, "tests/Game.Tests/Interactions/SampleLevel");
    private static readonly Dictionary<string, string> _built = []; // Folders of the built scenes, by the lines that were added to the level.

    /// <summary>Opens the level with its room alone. <see cref="CreateFull"/> has everything else.</summary>
    /// <param name="more">Lines that are added to the level's scene.</param>
    /// <param name="withPictures">Whether the game's pictures are loaded. Few tests need them.</param>
    public SampleLevelGame(string more = "", bool withPictures = false)
        : base(saves => Start(saves, more, withPictures)) => Arrive();

    public BaseLevelManager Level => Find<BaseLevelManager>();

    /// <summary>Whether the player can touch everything: nothing moves, and nothing holds off touches.</summary>
    public bool IsFree => Level is { CanShowHint: true } && !Level.FullScreenCanvas!.IsOn && !Level.AnimationCanvas!.IsOn && !Level.InventoryCanvas!.IsOn;

    /// <summary>Names of the things in the inventory, from its first slot on.</summary>
    public IEnumerable<string> ThingsInTray => Find<InventoryManager>().InventorySlots
        .Where(static slot => slot.CurrentSlotIndex != -1).OrderBy(static slot => slot.CurrentSlotIndex).Select(static slot => slot.Node.Name);

    /// <summary>Opens the level with all its files: bag, dialogues, puzzles, searches and tasks.</summary>
    public static SampleLevelGame CreateFull(bool withPictures = false, string more = "")
    {
        IEnumerable<string> files = Directory.GetFiles(_folder).Where(file => Path.GetFileName(file) != Room).Order(StringComparer.Ordinal);
        var game = new SampleLevelGame(string.Join('\n', files.Select(File.ReadAllText).Append(more)), withPictures);
        game.Player.Tap("Told"); // Closes the text that is told before the level.
        return game;
    }

    /// <summary>The mistakes that authors would read if the level had these lines, too.</summary>
    public static IReadOnlyList<string> Check(string more)
    {
        var mistakes = new Mistakes();
        TestScenes.Compiler(mistakes).Compile("Study", "study", Files(more), mistakes);
        return [.. mistakes.Select(mistake => mistake.Text)];
    }

    /// <summary>Sets how much gold the player has.</summary>
    public static void SetGold(int gold)
    {
        DataManager hub = DataManager.Instance;
        hub.AddGoldCoinCount(gold - hub.gameData.GoldCoinCount, 0);
        hub.InvokeUIUpdate();
    }

    public void UntilFree() => Player.Until(() => IsFree, "the player to be free");

    protected override void Arrive()
    {
        Player.Wait(0.5f); // By then, the game has loaded the player's records.
        GameData player = DataManager.Instance.gameData;
        player.StartingWelcomeBonusClaimed = true; // No coins come by themselves.
        player.IsDifficultSelected = true; // New players are offered an hour of free help in place of the first one that they would pay for.
        Player.App.Scenes.Load("Study");
        Player.Until(() => Player.App.Scenes.IsOpen("Study"), "the level");
        Player.Frame();
    }

    private static App Start(string saves, string more, bool withPictures)
    {
        if (!_built.TryGetValue(more, out string? built))
            TestScenes.Build(_built[more] = built = Project.MakeFolder(), "Study", "study", Files(more));
        App app = StartHub(saves, built);
        foreach (string bundle in withPictures ? Directory.GetDirectories(Project.Content) : [])
            app.Assets.Mount(new AssetFolder(bundle));
        return app;
    }

    private static (string File, string Text)[] Files(string more) =>
        [(Room, File.ReadAllText(Path.Combine(_folder, Room))), ("more.scene", $"scene Study\n{more}")];
}
