using Engine;
using Korb_Mirel;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)] // There is one game in a process.

namespace Game.Tests;

/// <summary>A game with nothing but the data hub, on a save folder of its own.</summary>
public sealed class HubGame : IDisposable
{
    private readonly ScriptedPlayer _player;

    public HubGame() => _player = new ScriptedPlayer(() => Start(Folder));

    public string Folder { get; } = Directory.CreateTempSubdirectory("game").FullName;
    public DataManager Hub => DataManager.Instance;
    public ScriptedPlayer Player => _player;

    /// <summary>Starts a game as the first scene does, from the state in which a new process finds itself.</summary>
    public static App Start(string folder)
    {
        Statics.Reset(typeof(DataManager).Assembly);
        var app = new App(new AppSettings { SaveFolder = folder, ContentFolder = folder, IsScripted = true, Today = () => new DateTime(2026, 5, 4, 12, 0, 0) });
        AddSplash(app);
        return app;
    }

    public static void AddSplash(App app)
    {
        var scene = new Scene("MirelAnimation", app);
        scene.Add("Data hub").Add<DataManager>();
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
