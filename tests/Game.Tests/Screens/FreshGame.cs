using Engine;
using Xunit;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The real game on its built content, as a new player finds it. It fails its test if anything in it has failed.</summary>
public sealed class FreshGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("game").FullName;

    public FreshGame(Func<App, GameWindow>? openWindow = null) => Player = new ScriptedPlayer(Start, openWindow);

    public ScriptedPlayer Player { get; }
    public string Scene => Player.App.Scenes.Active.Name;

    public void Dispose()
    {
        IReadOnlyList<Exception> faults = Player.TakeFaults();
        Player.Dispose();
        Directory.Delete(_folder, recursive: true);
        Assert.Empty(faults);
    }

    private App Start()
    {
        App app = GameStart.Begin(new AppSettings { SaveFolder = _folder, ContentFolder = BuiltGame.Content, IsScripted = true, Seed = 1, Today = () => new DateTime(2026, 5, 4, 12, 0, 0) });
        UtilityData.UseServer("http://localhost:1"); // Where nobody listens.
        return app;
    }
}
