using Engine;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The real game on its built content, from the menu on. Any small scene stands in for the first levels, so that entering one is quick.</summary>
public sealed class BuiltGame : TestGame
{
    private const int LevelsHere = 4;

    private static readonly string _levels = MakeLevels();

    public BuiltGame()
        : base(Start)
    {
        Hub.gameData.StartingWelcomeBonusClaimed = true; // Coins are easier to count from nothing.
        Arrive();
    }

    public void Open(string scene)
    {
        Player.App.Scenes.Load(scene);
        Player.Until(() => Scene == scene);
        Player.Wait(1);
    }

    protected override void Arrive() => Open(UtilityData.newMainMenuSceneName);

    private static App Start(string saves)
    {
        App app = StartBuilt(saves, UtilityData.popSceneName);
        app.Assets.Mount(new AssetFolder(_levels));
        AddSplash(app);
        return app;
    }

    private static string MakeLevels()
    {
        string folder = Project.MakeFolder();
        string scenes = Path.Combine(folder, "scenes");
        Directory.CreateDirectory(scenes);
        for (int level = 716; level < 716 + LevelsHere; level++)
            File.Copy(Path.Combine(Project.Content, "common/scenes/PopUpScene.pack"), Path.Combine(scenes, $"Quor_{level}.pack"));
        return folder;
    }
}
