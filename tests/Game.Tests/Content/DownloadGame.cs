using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

/// <summary>A menu that can load levels, and small levels on the game's real server.</summary>
public sealed class DownloadGame : TestGame
{
    private const string Menu = """
        scene NewMainMenu
        Loading: +hidden LoadingPage ErrorDialog=Loading/Trouble
          Trouble: +hidden
        """;

    private const string Reload = """
        scene ReloadAssets
        Again: ReloadAssets loadingPage=Loading
        Loading: +hidden LoadingPage
        """;

    private static readonly string _content = MakeContent();
    private readonly string _shelf;

    public DownloadGame(params int[] levels)
        : this(MakeShelf(levels)) { }

    private DownloadGame(string shelf)
        : base(saves => Start(saves, shelf))
    {
        _shelf = shelf;
        Arrive();
    }

    public AddressableDownloadManager Downloads => AddressableDownloadManager.Instance!;

    public GameData Data => Hub.gameData;

    public IEnumerable<string> Cached => Directory.Exists(Cache) ? Directory.GetDirectories(Cache).Select(folder => Path.GetFileName(folder)) : [];

    private string Cache => Path.Combine(Folder, HomeServer.LevelCache);

    /// <summary>As the map does it.</summary>
    public void Enter(int level) => Find<LoadingPage>().EnterLevel(level);

    /// <summary>A new level, or another form of it.</summary>
    public void Put(int level, string text) => Put(_shelf, level, text);

    /// <summary>Takes a file off the server, and puts it there again.</summary>
    public void Hide(int level, bool isHidden = true)
    {
        string file = Path.Combine(_shelf, UtilityClass.GetQuorAddressableBundleName(level));
        File.Move(isHidden ? file : file + ".hidden", isHidden ? file + ".hidden" : file);
    }

    protected override void Arrive()
    {
        Player.Until(() => Scene == UtilityData.newMainMenuSceneName);
        WaitFor(() => LevelContent.IsAvailable(717), "the catalogue");
    }

    /// <summary>What a server has to offer.</summary>
    public static string MakeShelf(params int[] levels)
    {
        string shelf = Project.MakeFolder();
        foreach (int level in levels)
            Put(shelf, level, "Words");
        return shelf;
    }

    private static void Put(string shelf, int level, string text)
    {
        string built = Project.MakeFolder(), texts = Path.Combine(built, LevelContent.PathOfTexts(level));
        TestScenes.Build(built, UtilityClass.GetCurrentSceneName(level), "", [("level.scene", $"scene Quor_{level}\nRoom: Label text={text}")]);
        var words = new LanguageData();
        words.AddLanguageData(1, new() { [$"L{level}_Words"] = text });
        Directory.CreateDirectory(Path.GetDirectoryName(texts)!);
        File.WriteAllBytes(texts, LevelContent.WriteTexts(level, words));
        PutBuilt(shelf, level, built);
    }

    /// <param name="built">Its folder, as it is packed.</param>
    public static void PutBuilt(string shelf, int level, string built) =>
        Add(shelf, Pack($"{level}", UtilityClass.GetQuorAddressableBundleName(level), built, shelf));

    /// <summary>The news as the authors have made them.</summary>
    public void PutNews() => PutNewsOn(_shelf);

    public static void PutNewsOn(string shelf) =>
        Add(shelf, Pack(BundleEntry.News, "fullpromotionimages", Path.Combine(Project.Content, BundleEntry.News), shelf));

    /// <summary>News that only announce something.</summary>
    public void PutNews(string list)
    {
        string built = Project.MakeFolder();
        Directory.CreateDirectory(Path.Combine(built, "pages"));
        File.WriteAllText(Path.Combine(built, "pages/NewsPageNewRelease.xml"), list);
        Add(_shelf, Pack(BundleEntry.News, "fullpromotionimages", built, _shelf));
    }

    public string OnShelf(string file) => Path.Combine(_shelf, file);

    /// <summary>A small game that is fetched by itself.</summary>
    public void PutBarrow(int number, string scene, string text = "Here") => PutBarrowOn(_shelf, number, scene, text);

    public static void PutBarrowOn(string shelf, int number, string scene, string text = "Here")
    {
        string built = Project.MakeFolder(), name = BarrowContent.NameOf(number);
        TestScenes.Build(built, scene, "", [("barrow.scene", $"scene {scene}\nRoom: Label text={text}")]);
        Add(shelf, Pack(name, name, built, shelf));
    }

    private static void Add(string shelf, params BundleEntry[] made)
    {
        string catalogue = Path.Combine(shelf, BundleEntry.Catalogue);
        BundleEntry[] known = File.Exists(catalogue) ? JsonSerializer.Deserialize<BundleEntry[]>(File.ReadAllBytes(catalogue))! : [];
        File.WriteAllBytes(catalogue, JsonSerializer.SerializeToUtf8Bytes(known.Where(entry => !Array.Exists(made, one => one.Name == entry.Name)).Concat(made)));
    }

    private static App Start(string saves, string shelf)
    {
        App app = StartHub(saves, _content);
        HomeServer.Start(app, new Downloads(shelf, null));
        app.Scenes.Active.Add("Downloads").Add(new AddressableDownloadManager());
        app.Scenes.Load(UtilityData.newMainMenuSceneName);
        return app;
    }

    private static string MakeContent()
    {
        string folder = Project.MakeFolder();
        TestScenes.Build(folder, UtilityData.newMainMenuSceneName, "", [("menu.scene", Menu)]);
        TestScenes.Build(folder, "ReloadAssets", "", [("reload.scene", Reload)]);
        return folder;
    }

    private static BundleEntry Pack(string name, string file, string folder, string shelf)
    {
        string path = Path.Combine(shelf, file);
        File.Delete(path);
        ZipFile.CreateFromDirectory(folder, path);
        byte[] bytes = File.ReadAllBytes(path);
        return new BundleEntry(name, file, bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes)));
    }
}
