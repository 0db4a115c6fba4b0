using Engine;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Services;

/// <summary>Where this game's own server finds the levels that players download.</summary>
/// <param name="Folder">The folder with packed levels.</param>
/// <param name="BuildTool">
/// The program that packs a level if it is asked for and isn't in the folder yet. Null if there is none, so that such a level can't be downloaded.
/// </param>
public sealed record Downloads(string Folder, string? BuildTool)
{
    /// <summary>
    /// The folder in which walkthroughs are cached: pages that show how a level is solved. Only set in a published game, which has all levels; null
    /// otherwise.
    /// </summary>
    public string? Walkthroughs { get; init; }
}

/// <summary>
/// Starts the server that runs within this game, and creates all that the game needs to talk to it. When the player joins another player's server,
/// <see cref="Harbour"/>, <see cref="Documents"/> and <see cref="Pushes"/> lead there.
/// </summary>
public static class HomeServer
{
    /// <summary>The folder of downloaded levels, as a path relative to the folder of saves.</summary>
    public static readonly string LevelCache = Path.Combine("TamberCache", "Shared");

    /// <summary>
    /// The folder in which a published game caches walkthroughs; a path relative to the folder of saves. In it, each version of the game makes a folder of
    /// its own, because updates change levels.
    /// </summary>
    public static readonly string WalkthroughCache = Path.Combine("TamberCache", "Films");

    /// <summary>
    /// The connection to the server on which the player is. Null until <see cref="Ready"/> completes, and in games without a server, as in tests.
    /// </summary>
    public static IHarbour? Harbour { get; private set; }

    /// <summary>Downloads levels from this game's own server. Null until the server has started, and in games without one.</summary>
    public static IContentStore? Content { get; private set; }

    /// <summary>
    /// The documents that players exchange on the server, such as chat messages and presents. Null until the server has started, and in games without one.
    /// </summary>
    public static IDocuments? Documents { get; private set; }

    /// <summary>The notifications that players send each other. Null until the server has started, and in games without one.</summary>
    public static IPushes? Pushes { get; private set; }

    /// <summary>
    /// Completes when the server has started and <see cref="Harbour"/>, <see cref="Content"/> and the like are set, a moment after the game's start. Already
    /// complete in games without a server.
    /// </summary>
    public static Task Ready { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// Identifies this installation of the game, and stays the same after its saves were deleted. It isn't secret: other players may know it. Null until the
    /// server has started, and in games without one.
    /// </summary>
    public static string? DeviceId { get; private set; }

    /// <summary>
    /// Creates a second connection, which can join another server while the player stays on the present one. Null until the server has started, and in games
    /// without one.
    /// </summary>
    public static Func<IHarbour>? CreateHarbourClient { get; private set; }

    /// <summary>
    /// Starts the server on another thread, after the next frame is drawn. <see cref="Ready"/> completes when it can be used. The server stops when the game
    /// ends.
    /// </summary>
    /// <param name="downloads">Where the server finds the levels that players download. Null if there is nothing to download.</param>
    public static void Start(App app, Downloads? downloads = null)
    {
        string deviceId = app.Preferences.Text("DeviceId");
        var isShown = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        app.Post(() => isShown.TrySetResult()); // Runs in the next frame, so that the first picture isn't delayed.
        Task<StartedServer> start = Task.Run(async () =>
        {
            await isShown.Task;
            return StartServer(app, deviceId, downloads);
        });
        app.Ended += () =>
        {
            isShown.TrySetCanceled();
            Task.WaitAny(start);
            if (start.IsCompletedSuccessfully)
                start.Result.Server.Dispose();
        };
        Ready = Connect(app, start);
        LevelContent.CatalogueLoaded = LoadCatalogue();
    }

    private static StartedServer StartServer(App app, string deviceId, Downloads? downloads)
    {
        string saves = Path.TrimEndingDirectorySeparator(Path.GetFullPath(app.Settings.SaveFolder)), folder = saves + "-harbour";
        var identity = Identity.LoadOrCreate(folder, deviceId);
        var server = new HarbourServer(new ServerOptions
        {
            Data = folder,
            Bundles = downloads?.Folder,
            BuildTool = downloads?.BuildTool,
            Walkthroughs = downloads?.Walkthroughs,
        });
        var harbour = new Harbour(app.Web, app.Preferences, server, identity);
        server.Ready.Wait(); // Otherwise, the first requests could time out on a slow machine.
        harbour.Ask(harbour.OwnServer + HarbourGreeting.Page, null, default).GetAwaiter().GetResult(); // Warms up the server, because its first answer takes long.

        if (downloads?.Walkthroughs is { } walkthroughs)
            DeleteOtherVersions(walkthroughs);

        var content = new ContentStore(app.Web, harbour.OwnServer, Path.Combine(saves, LevelCache), entry => Path.Combine(saves, FolderOf(entry), entry.File));
        return new StartedServer(identity, server, harbour, content);
    }

    /// <summary>Deletes the cached pages of other versions of the game. This version can't show them, because levels may have changed.</summary>
    /// <param name="walkthroughs">This version's folder. Those of other versions lie beside it.</param>
    private static void DeleteOtherVersions(string walkthroughs)
    {
        var all = new DirectoryInfo(Path.GetDirectoryName(walkthroughs)!);
        if (!all.Exists)
            return;
        try
        {
            foreach (DirectoryInfo other in all.GetDirectories().Where(folder => folder.Name != Path.GetFileName(walkthroughs)))
                other.Delete(recursive: true);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"Old films in {all} can't be removed now: {trouble.Message}");
        }
    }

    private static string FolderOf(BundleEntry entry) =>
        entry.Name == BundleEntry.News ? "CustomSprites"
        : entry.Name.StartsWith(BarrowContent.BundlePrefix, StringComparison.Ordinal) ? BarrowContent.Folder
        : Path.Combine(LevelCache, AddressableBundleName.Of(entry.File));

    private static async Task Connect(App app, Task<StartedServer> start)
    {
        (Identity identity, _, Harbour harbour, ContentStore content) = await start;
        DeviceId = identity.DeviceId;
        CreateHarbourClient = () => new Harbour(app.Web, identity: identity);
        string place = harbour.Address;
        harbour.Changed += () =>
        {
            UtilityData.UseServer(harbour.OwnServer, harbour.Address, harbour.AddressForOthers);
            if (place == harbour.Address)
                return;
            place = harbour.Address;
            DataManager.Instance.Alive()?.ForgetHarbour();
        };
        UtilityData.UseServer(harbour.OwnServer, harbour.Address);
        Harbour = harbour;
        // A player must choose a name before others can join their server. Older versions could leave it open without a name: then it stays closed now.
        _ = harbour.Resume(mayOpen: DataManager.Instance.Alive() is not { userData.HasChosenName: false });
        var line = new LiveConnection(harbour);
        (Documents, Pushes) = (new Documents(harbour, line), new Pushes(line));

        content.Changed += () => DataManager.Instance.Alive()?.InvokeUIUpdate();
        Content = content;
    }

    private static async Task LoadCatalogue()
    {
        await Ready;
        await Content!.Refresh();
    }

    private sealed record StartedServer(Identity Identity, HarbourServer Server, Harbour Harbour, ContentStore Content);
}
