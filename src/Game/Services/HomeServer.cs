using Engine;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Services;

/// <summary>Levels that don't come with the game.</summary>
/// <param name="Folder">Where they lie, packed.</param>
/// <param name="Maker">The authors' tool, which makes those that aren't there yet.</param>
public sealed record Downloads(string Folder, string? Maker);

/// <summary>The server that every game brings along, and the way to it and to those of others.</summary>
public static class HomeServer
{
    /// <summary>Where downloaded levels lie, within the player's folder.</summary>
    public static readonly string Cache = Path.Combine("TamberCache", "Shared");

    /// <summary>Null in a game without one, as in scripts.</summary>
    public static IHarbour? Harbour { get; private set; }

    /// <summary>Levels that can be downloaded; null in a game without a server.</summary>
    public static IContentStore? Content { get; private set; }

    public static void Start(App app, Downloads? downloads = null)
    {
        string folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(app.Settings.SaveFolder)) + "-harbour";
        var identity = Identity.In(folder, app.Preferences.Text("DeviceId"));
        app.Preferences.Set("DeviceId", identity.DeviceId);

        var server = new HarbourServer(new ServerOptions { Data = folder, Bundles = downloads?.Folder, Maker = downloads?.Maker });
        app.Ended += server.Dispose;
        var harbour = new Harbour(app.Web, app.Preferences, server, identity);
        harbour.Changed += () => UtilityData.UseServer(harbour.Own, harbour.Address);
        UtilityData.UseServer(harbour.Own, harbour.Address);
        Harbour = harbour;
        app.Post(() => _ = harbour.Resume()); // It goes on on the thread on which it began.

        string cache = Path.Combine(app.Settings.SaveFolder, Cache), texts = Path.Combine(app.Settings.SaveFolder, UtilityData.LOCALIZATION_FOLDER);
        var content = new ContentStore(app.Web, harbour.Own, cache, entry =>
            Path.Combine(entry.Name.EndsWith("/texts", StringComparison.Ordinal) ? texts : Path.Combine(cache, AddressableBundleName.Of(entry.File)), entry.File));
        content.Changed += () => DataManager.Instance.Alive()?.InvokeUIUpdate();
        Content = content;
        app.Post(() => _ = content.Refresh());
    }
}
