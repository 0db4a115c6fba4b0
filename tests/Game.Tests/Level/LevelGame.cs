using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;
using Engine.SceneFiles;
using Korb_Mirel;
using Quor_Common;
using SkiaSharp;
using Xunit;
using Zeph;

namespace Game.Tests.Level;

/// <summary>The real game with a small level, its menu and its result page, played by pointer.</summary>
public sealed partial class LevelGame : IDisposable
{
    internal static readonly SceneTypes Types = new(typeof(DataManager).Assembly, typeof(LevelGame).Assembly);
    private const string PlainMenu = "scene \"Quor Main Menu\"\nMenu: QuorMainMenu levelName=Trial LoadButton=Play\n  Play: Picture art=test/button Button";
    private const string ResultPage = """
        scene CongratulationPage
        Result: ChallengeFriendsCongratulationsPage wire
        HomeButton: at=-3,0 Picture art=test/button Button
        ClaimVictoryRewardButton: Picture art=test/button Button
        ChallengeResultText: Label
        """;
    private static readonly string _content = MakeContent();

    public LevelGame()
    {
        Player = new ScriptedPlayer(Start);
        Hub.gameData.GoldCoinCount = 100;
        Hub.SaveGameData();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("level").FullName;
    public ScriptedPlayer Player { get; }
    public DataManager Hub => DataManager.Instance;
    public string Scene => Player.App.Scenes.Active.Name;
    public int Room => Find<BaseLevelManager>().CurrentBGIndex;

    private static string[] Templates => Directory.GetFiles(Path.Combine(ProjectFolder, "content/templates"), "*.scene");

    private static string ProjectFolder
    {
        get
        {
            string folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Adventure.slnx")))
                folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }

    public T Find<T>() where T : class => Player.App.Scenes.Active.Find<T>()!;

    public Node Node(string name) => Player.App.Scenes.Active.Find(name)!;

    /// <summary>As the menu does it.</summary>
    public void Enter(EnumLevelCategory chapter = EnumLevelCategory.Quor37, int level = 716)
    {
        Hub.gameData.CurrentLevelCategory = chapter;
        Hub.gameData.CurrentLevel = level;
        Hub.gameData.isPlayerInLevel = 1;
        Scene? before = Player.App.Scenes.Active;
        Player.App.Scenes.Load(UtilityClass.GetCurrentSceneName(level));
        Player.Until(() => Player.App.Scenes.Active != before, "the level");
        Player.Wait(0.1f);
    }

    /// <summary>Ends the game, perhaps by a pulled plug, and comes back to the level.</summary>
    public void ComeBack(bool isKilled)
    {
        Player.Restart(isKilled);
        Enter();
    }

    public void Dispose()
    {
        Player.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    private App Start()
    {
        App app = HubGame.Start(Folder);
        app.Assets.Mount(new AssetFolder(_content));
        app.Scenes.Source = new SceneStore(app.Assets, Types);
        app.BeginFrame(1 / 60f); // The hub's start-up chooses a chapter; levels come after it.
        app.EndFrame();
        return app;
    }

    /// <summary>Knows the templates that all levels use.</summary>
    internal static SceneCompiler Compiler(Mistakes mistakes)
    {
        var compiler = new SceneCompiler(Types);
        foreach (string file in Templates)
            compiler.AddShared(file, File.ReadAllText(file), mistakes);
        return compiler;
    }

    /// <summary>Packs the scenes, with the templates that all levels use. Every picture is a white square.</summary>
    private static string MakeContent()
    {
        string folder = Directory.CreateTempSubdirectory("content").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        string level = ReadScene("Cellar"), plain = ReadScene("Plain");
        var mistakes = new Mistakes();
        SceneCompiler compiler = Compiler(mistakes);
        Directory.CreateDirectory(Path.Combine(folder, "scenes"));
        foreach (string text in (string[])[level, OtherChapter(level), plain, PlainMenu, "scene NewMainMenu\nMenu: QuorUserProfileManager", ResultPage])
        {
            string name = text.Split('\n')[0]["scene ".Length..].Trim('"');
            SceneModel model = compiler.Compile(name, "", [($"{name}.scene", text)], mistakes);
            Assert.Empty(mistakes);
            File.WriteAllBytes(Path.Combine(folder, "scenes", $"{name}.pack"), SceneCompiler.Pack(model));
        }

        using var picture = SKSurface.Create(new SKImageInfo(96, 96));
        picture.Canvas.Clear(SKColors.White);
        using (SKData png = picture.Snapshot().Encode(SKEncodedImageFormat.Png, 100))
            File.WriteAllBytes(Path.Combine(folder, "white.png"), png.ToArray());
        IEnumerable<string> names = Templates.Select(File.ReadAllText).Append(level).Append(plain).SelectMany(text => PictureName().Matches(text)).Select(match => match.Value).Distinct();
        File.WriteAllText(
            Path.Combine(folder, "pictures.json"),
            JsonSerializer.Serialize(names.Select(name => new ArtEntry { Name = name, File = "white.png", Width = 96, Height = 96, Scale = 96 })));
        return folder;
    }

    private static string ReadScene(string name) => File.ReadAllText(Path.Combine(ProjectFolder, $"tests/Game.Tests/Level/{name}.scene"));

    private static string OtherChapter(string level) => level.Replace("scene Quor_716", "scene Quor_1").Replace("CurrentLevelName=Cellar", "CurrentLevelName=Attic");

    [GeneratedRegex(@"\b[\w-]+/[\w-]+\b")]
    private static partial Regex PictureName();
}
