using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using Engine;
using Game.Services;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Content;

/// <summary>A game whose menu has only the page that loads levels, with a real server that offers small levels and other bundles for download.</summary>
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
    private readonly string _serverFolder;

    /// <param name="levels">Numbers of the levels that the server offers from the start.</param>
    public DownloadGame(params int[] levels)
        : this(MakeServerFolder(levels)) { }

    private DownloadGame(string serverFolder)
        : base(saves => Start(saves, serverFolder))
    {
        _serverFolder = serverFolder;
        Arrive();
    }

    public AddressableDownloadManager Downloads => AddressableDownloadManager.Instance!;

    public GameData Data => Hub.gameData;

    /// <summary>Names of the folders of all levels that were downloaded.</summary>
    public IEnumerable<string> Cached => Directory.Exists(Cache) ? Directory.GetDirectories(Cache).Select(folder => Path.GetFileName(folder)) : [];

    private string Cache => Path.Combine(Folder, HomeServer.LevelCache);

    /// <summary>Opens a level as the map does: it is downloaded first if it isn't there.</summary>
    public void Enter(int level) => Find<LoadingPage>().EnterLevel(level);

    /// <summary>Offers a level that has one label with this text, in place of an earlier version.</summary>
    public void Put(int level, string text) => Put(_serverFolder, level, text);

    /// <summary>Offers a level whose file with texts can't be read, in place of an earlier version.</summary>
    public void PutDamagedTexts(int level) => Put(_serverFolder, level, "Words", hasDamagedTexts: true);

    /// <summary>Takes a level off the server, or puts it back there.</summary>
    public void Hide(int level, bool isHidden = true)
    {
        string file = Path.Combine(_serverFolder, UtilityClass.GetQuorAddressableBundleName(level));
        File.Move(isHidden ? file : file + ".hidden", isHidden ? file + ".hidden" : file);
    }

    protected override void Arrive()
    {
        Player.Until(() => Scene == UtilityData.newMainMenuSceneName);
        WaitFor(() => LevelContent.IsAvailable(717), "the catalogue");
    }

    /// <summary>Makes a folder with small levels and their catalogue, for a server to offer.</summary>
    public static string MakeServerFolder(params int[] levels)
    {
        string serverFolder = Project.MakeFolder();
        foreach (int level in levels)
            Put(serverFolder, level, "Words");
        return serverFolder;
    }

    private static void Put(string serverFolder, int level, string text, bool hasDamagedTexts = false)
    {
        string built = Project.MakeFolder(), texts = Path.Combine(built, LevelContent.PathOfTexts(level));
        TestScenes.Build(built, UtilityClass.GetCurrentSceneName(level), "", [("level.scene", $"scene Quor_{level}\nRoom: Label text={text}")]);
        var words = new LanguageData();
        words.AddLanguageData(1, new() { [$"L{level}_Words"] = text });
        Directory.CreateDirectory(Path.GetDirectoryName(texts)!);
        File.WriteAllBytes(texts, hasDamagedTexts ? "{"u8.ToArray() : LevelContent.WriteTexts(level, words));
        PutBuilt(serverFolder, level, built);
    }

    /// <summary>Adds a level to what a server offers.</summary>
    /// <param name="built">The folder that <c>workbench build</c> has made for the level.</param>
    public static void PutBuilt(string serverFolder, int level, string built) =>
        Add(serverFolder, Pack($"{level}", UtilityClass.GetQuorAddressableBundleName(level), built, serverFolder));

    /// <summary>Offers the real news of this game.</summary>
    public void PutNews() => PutNewsOn(_serverFolder);

    public static void PutNewsOn(string serverFolder) =>
        Add(serverFolder, Pack(BundleEntry.News, "fullpromotionimages", Path.Combine(Project.Content, BundleEntry.News), serverFolder));

    /// <summary>Offers news that have nothing but this list of announcements.</summary>
    public void PutNews(string list)
    {
        string built = Project.MakeFolder();
        Directory.CreateDirectory(Path.Combine(built, "pages"));
        File.WriteAllText(Path.Combine(built, "pages/NewsPageNewRelease.xml"), list);
        Add(_serverFolder, Pack(BundleEntry.News, "fullpromotionimages", built, _serverFolder));
    }

    /// <summary>Path of a file that the server offers.</summary>
    public string PathOnServer(string file) => Path.Combine(_serverFolder, file);

    /// <summary>Offers a barrow, which is a small game that players download. Its scene has one label with this text.</summary>
    public void PutBarrow(int number, string scene, string text = "Here") => PutBarrowOn(_serverFolder, number, scene, text);

    public static void PutBarrowOn(string serverFolder, int number, string scene, string text = "Here")
    {
        string built = Project.MakeFolder(), name = BarrowContent.NameOf(number);
        TestScenes.Build(built, scene, "", [("barrow.scene", $"scene {scene}\nRoom: Label text={text}")]);
        Add(serverFolder, Pack(name, name, built, serverFolder));
    }

    /// <summary>Adds the real small game of this number to what a server offers.</summary>
    public static void PutBuiltBarrow(string serverFolder, int number)
    {
        string name = BarrowContent.NameOf(number);
        Add(serverFolder, Pack(name, name, Path.Combine(Project.Content, name), serverFolder));
    }

    private static void Add(string serverFolder, params BundleEntry[] made)
    {
        string catalogue = Path.Combine(serverFolder, BundleEntry.Catalogue);
        BundleEntry[] known = File.Exists(catalogue) ? JsonSerializer.Deserialize<BundleEntry[]>(File.ReadAllBytes(catalogue))! : [];
        File.WriteAllBytes(catalogue, JsonSerializer.SerializeToUtf8Bytes(known.Where(entry => !Array.Exists(made, one => one.Name == entry.Name)).Concat(made)));
    }

    private static App Start(string saves, string serverFolder)
    {
        App app = StartHub(saves, _content);
        HomeServer.Start(app, new Downloads(serverFolder, null));
        app.Scenes.Active.Add("Downloads").Add(new AddressableDownloadManager());
        app.Scenes.Load(UtilityData.newMainMenuSceneName);
        return app;
    }

    private static string MakeContent()
    {
        string folder = Project.MakeFolder();
        TestScenes.Build(folder, UtilityData.newMainMenuSceneName, "", [("menu.scene", Menu)]);
        TestScenes.Build(folder, "ReloadAssets", "", [("reload.scene", Reload)]);
        TestScenes.Build(folder, UtilityData.popSceneName, "", [("questions.scene", $"scene {UtilityData.popSceneName}\nQuestions:")]);
        return folder;
    }

    private static BundleEntry Pack(string name, string file, string folder, string serverFolder)
    {
        string path = Path.Combine(serverFolder, file);
        File.Delete(path);
        ZipFile.CreateFromDirectory(folder, path);
        byte[] bytes = File.ReadAllBytes(path);
        return new BundleEntry(name, file, bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes)));
    }
}
