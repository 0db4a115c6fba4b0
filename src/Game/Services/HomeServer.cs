using Engine;
using Platform;
using Server;
using Zeph;

namespace Game.Services;

/// <summary>The server that every game brings along, and the way to it and to those of others.</summary>
public static class HomeServer
{
    /// <summary>Null in a game without one, as in scripts.</summary>
    public static IHarbour? Harbour { get; private set; }

    public static void Start(App app)
    {
        string folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(app.Settings.SaveFolder)) + "-harbour";
        var identity = Identity.In(folder, app.Preferences.Text("DeviceId"));
        app.Preferences.Set("DeviceId", identity.DeviceId);

        var server = new HarbourServer(new ServerOptions { Data = folder });
        app.Ended += server.Dispose;
        var harbour = new Harbour(app.Web, app.Preferences, server, identity);
        harbour.Changed += () => UtilityData.UseServer(harbour.Own, harbour.Address);
        UtilityData.UseServer(harbour.Own, harbour.Address);
        Harbour = harbour;
        app.Post(() => _ = harbour.Resume()); // It goes on on the thread on which it began.
    }
}
