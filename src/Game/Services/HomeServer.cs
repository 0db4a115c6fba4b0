using Engine;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Services;

/// <summary>Levels that don't come with the game.</summary>
/// <param name="Folder">Where they lie, packed.</param>
/// <param name="BuildTool">The authors' tool, which makes those that aren't there yet.</param>
public sealed record Downloads(string Folder, string? BuildTool)
{
    /// <summary>In a copy for players, all levels come along, and the game makes the films of them by itself. They are kept here.</summary>
    public string? Walkthroughs { get; init; }
}

/// <summary>The server that every game brings along, and the way to it and to those of others.</summary>
public static class HomeServer
{
    /// <summary>Where downloaded levels lie, within the player's folder.</summary>
    public static readonly string LevelCache = Path.Combine("TamberCache", "Shared");

    /// <summary>Where copies for players keep their films, within the player's folder: each in one of its own, for an update changes levels.</summary>
    public static readonly string WalkthroughCache = Path.Combine("TamberCache", "Films");

    /// <summary>Null in a game without one, as in scripts, and until <see cref="Ready"/> is over.</summary>
    public static IHarbour? Harbour { get; private set; }

    /// <summary>Levels that can be downloaded; null in a game without a server.</summary>
    public static IContentStore? Content { get; private set; }

    /// <summary>What players leave for each other where they meet, and their notices. Null in a game without a server.</summary>
    public static IDocuments? Documents { get; private set; }

    public static IPushes? Pushes { get; private set; }

    /// <summary>Over when the server's address is known, a moment after the start.</summary>
    public static Task Ready { get; private set; } = Task.CompletedTask;

    /// <summary>Over when it is also known which levels can be fetched, or that nobody answers that.</summary>
    public static Task CatalogueLoaded { get; private set; } = Task.CompletedTask;

    /// <summary>Public: tells this installation from others, also after its saves were deleted. Null in a game without a server.</summary>
    public static string? DeviceId { get; private set; }

    /// <summary>A way to another harbour that leaves the player where they are. Null in a game without a server.</summary>
    public static Func<IHarbour>? CreateHarbourClient { get; private set; }

    /// <summary>Called on the game's thread. All that takes time happens beside it.</summary>
    public static void Start(App app, Downloads? downloads = null)
    {
        string deviceId = app.Preferences.Text("DeviceId");
        var isShown = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        app.Post(() => isShown.TrySetResult()); // In the next frame: the first picture comes before all else.
        Task<Home> start = Task.Run(async () =>
        {
            await isShown.Task;
            return Begin(app, deviceId, downloads);
        });
        app.Ended += () =>
        {
            isShown.TrySetCanceled();
            Task.WaitAny(start);
            if (start.IsCompletedSuccessfully)
                start.Result.Server.Dispose();
        };
        Ready = Use(app, start);
        CatalogueLoaded = LoadCatalogue();
    }

    private static Home Begin(App app, string deviceId, Downloads? downloads)
    {
        string saves = Path.TrimEndingDirectorySeparator(Path.GetFullPath(app.Settings.SaveFolder)), folder = saves + "-harbour";
        var identity = Identity.LoadOrCreate(folder, deviceId);
        var server = new HarbourServer(new ServerOptions { Data = folder, Bundles = downloads?.Folder, BuildTool = downloads?.BuildTool, Films = downloads?.Walkthroughs });
        var harbour = new Harbour(app.Web, app.Preferences, server, identity);
        server.Ready.Wait(); // On a busy machine, questions would give up before.
        harbour.Ask(harbour.OwnServer + HarbourGreeting.Page, null, default).GetAwaiter().GetResult(); // The first question takes longest.

        if (downloads?.Walkthroughs is { } walkthroughs)
            DeleteOtherVersions(walkthroughs);

        var content = new ContentStore(app.Web, harbour.OwnServer, Path.Combine(saves, LevelCache), entry => Path.Combine(saves, FolderOf(entry), entry.File));
        return new Home(identity, server, harbour, content);
    }

    /// <summary>Deletes the films that other versions of the game have made: this one never shows them, as its levels may differ.</summary>
    /// <param name="walkthroughs">The folder for films of this version, beside those of the others.</param>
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

    private static async Task Use(App app, Task<Home> start)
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
        // Whoever opens their harbour to others is asked for a name first. Older games could leave it open without one.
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

    private sealed record Home(Identity Identity, HarbourServer Server, Harbour Harbour, ContentStore Content);
}
