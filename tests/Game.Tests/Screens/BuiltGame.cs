using Engine;
using Korb_Mirel;
using Xunit;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The real game on its built content, from the menu on. Any small scene stands in for the first levels, so that entering one is quick.</summary>
public sealed class BuiltGame : IDisposable
{
    private const int LevelsHere = 4;

    private readonly string _folder = Directory.CreateTempSubdirectory("game").FullName;
    private readonly string _levels = Directory.CreateTempSubdirectory("levels").FullName;

    public BuiltGame()
    {
        string scenes = Path.Combine(_levels, "scenes");
        Directory.CreateDirectory(scenes);
        for (int level = 716; level < 716 + LevelsHere; level++)
            File.Copy(Path.Combine(Content, "common/scenes/PopUpScene.pack"), Path.Combine(scenes, $"Quor_{level}.pack"));
        Player = new ScriptedPlayer(Start);
        Hub.gameData.StartingWelcomeBonusClaimed = true; // Coins are easier to count from nothing.
        Open(UtilityData.newMainMenuSceneName);
    }

    public ScriptedPlayer Player { get; }
    public DataManager Hub => DataManager.Instance;
    public string Scene => Player.App.Scenes.Active.Name;

    /// <summary>What `workbench build` has made.</summary>
    public static string Content
    {
        get
        {
            string? folder = AppContext.BaseDirectory;
            while (folder != null && !File.Exists(Path.Combine(folder, "Adventure.slnx")))
                folder = Path.GetDirectoryName(folder);
            return Path.Combine(folder!, "build/content");
        }
    }

    public void Open(string scene)
    {
        Player.App.Scenes.Load(scene);
        Player.Until(() => Scene == scene);
        Player.Wait(1);
    }

    public void Restart()
    {
        Player.Restart();
        Open(UtilityData.newMainMenuSceneName);
    }

    public Node Find(string name) => Player.App.Scenes.Find(name) ?? throw new InvalidOperationException($"there is no {name}");

    public void Dispose()
    {
        IReadOnlyList<Exception> faults = Player.TakeFaults();
        Player.Dispose();
        Directory.Delete(_folder, recursive: true);
        Directory.Delete(_levels, recursive: true);
        Assert.Empty(faults);
    }

    private App Start()
    {
        App app = GameStart.Begin(new AppSettings { SaveFolder = _folder, ContentFolder = Content, IsScripted = true, Seed = 1, Today = () => new DateTime(2026, 5, 4, 12, 0, 0) }, UtilityData.popSceneName);
        UtilityData.UseServer("http://localhost:1"); // Where nobody listens.
        app.Assets.Mount(new AssetFolder(_levels));
        HubGame.AddSplash(app);
        return app;
    }
}
