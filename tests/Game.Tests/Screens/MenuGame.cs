using System.Globalization;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The real game in its menu. Levels are replaced by a small scene, so that they open quickly.</summary>
public sealed class MenuGame : TestGame
{
    /// <summary>Number of the last level that has been built.</summary>
    public static readonly int LastLevel = Directory.GetDirectories(Project.Content)
        .Max(bundle => int.TryParse(Path.GetFileName(bundle), CultureInfo.InvariantCulture, out int level) ? level : 0);

    /// <summary>Number of the last built level in the chapter on which the menu opens. Authors may have built later levels, too.</summary>
    public static readonly int LastOfChapter = Math.Min(LastLevel, Chapter.Of(UtilityData.CurrentCategory)!.Last);

    private static readonly string _levels = MakeLevels();

    public MenuGame()
        : base(Start)
    {
        // So that the player has no coins in the beginning, and no question comes.
        Hub.gameData.StartingWelcomeBonusClaimed = Hub.gameData.IsDifficultSelected = true;
        Arrive();
    }

    /// <summary>Key of a text that only this level has.</summary>
    public static string KeyOf(int level) => $"L{level}_Test";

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
        Directory.CreateDirectory(Path.Combine(folder, "texts"));
        for (int level = 716; level <= LastLevel; level++)
        {
            File.Copy(Path.Combine(Project.Content, "common/scenes/PopUpScene.pack"), Path.Combine(scenes, $"Quor_{level}.pack"));
            var texts = new LanguageData();
            texts.AddLanguageData(1, new() { [KeyOf(level)] = $"Words of {level}" });
            File.WriteAllBytes(Path.Combine(folder, LevelContent.PathOfTexts(level)), LevelContent.WriteTexts(level, texts));
        }

        return folder;
    }
}
