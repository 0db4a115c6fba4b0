using Engine;
using Korb_Mirel;
using Zeph;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)] // There is one game in a process.

namespace Game.Tests;

/// <summary>A game with nothing but the data hub, on a save folder of its own.</summary>
public sealed class HubGame : IDisposable
{
    private readonly ScriptedPlayer _player;

    /// <param name="server">The address of a server, if the game is to find one.</param>
    public HubGame(string? server = null) => _player = new ScriptedPlayer(() => Start(Folder, server));

    public string Folder { get; } = Directory.CreateTempSubdirectory("game").FullName;
    public DataManager Hub => DataManager.Instance;
    public ScriptedPlayer Player => _player;

    /// <summary>Starts a game as the first scene does, from the state in which a new process finds itself.</summary>
    public static App Start(string folder, string? server = null)
    {
        Statics.Reset(typeof(DataManager).Assembly);
        UtilityData.UseServer(server ?? "http://localhost:1"); // Where nobody listens.
        var app = new App(new AppSettings { SaveFolder = folder, ContentFolder = folder, IsScripted = true, Today = () => new DateTime(2026, 5, 4, 12, 0, 0) });
        AddSplash(app);
        return app;
    }

    public static void AddSplash(App app)
    {
        var scene = new Scene("MirelAnimation", app);
        Node hub = scene.Add("Data hub");
        Node notice = hub.AddChild("Notice");
        notice.Hide();
        hub.Add(new DataManager { notifyObj = notice, notifyText = notice.Add<Label>() });
        app.Scenes.Enter(scene);
    }

    /// <summary>Quits and comes back.</summary>
    public void Restart(bool isKilled = false) => _player.Restart(isKilled);

    public void Dispose()
    {
        _player.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
