using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Walkthroughs;

/// <summary>
/// The game, played by a script. It begins with new saves, which are deleted at the end. Used to make walkthroughs, and by the tools for authors.
/// </summary>
public sealed class ScriptedGame : IDisposable
{
    private static readonly DateTime _begin = new(2030, 5, 1, 9, 0, 0);

    private readonly string _saves = Directory.CreateTempSubdirectory("play").FullName;

    /// <summary>Starts the game, and waits until the scene is open.</summary>
    /// <param name="content">The folder of the built content.</param>
    /// <param name="scene">The name of the scene to begin with; null for the scene that new players see first.</param>
    /// <param name="hasWindow">Whether to show the game in a window.</param>
    /// <exception cref="UnknownSceneException">There is no such scene.</exception>
    public ScriptedGame(string content, string? scene, Languages language = Languages.ENGLISH, bool hasWindow = false)
    {
        Log.Write = message => Messages.Add(message);
        Player = new ScriptedPlayer(() => GameStart.Begin(new AppSettings
        {
            SaveFolder = _saves,
            ContentFolder = content,
            IsScripted = true,
            PreloadsPictures = false, // Most of them are never drawn: a script plays faster than its frames are shown.
            Seed = 1,
            Today = () => _begin,
        }), hasWindow ? static app => new GameWindow(app) : null);
        SetLanguage(language);
        if (scene == null)
            return;
        Enter(scene);
        Player.Restarted += () => Enter(scene);
    }

    public ScriptedPlayer Player { get; }

    /// <summary>All that the game has logged. It helps to find the cause when a script fails.</summary>
    public List<string> Messages { get; } = [];

    public void Dispose()
    {
        Player.Dispose();
        Directory.Delete(_saves, true);
    }

    private static void SetLanguage(Languages language)
    {
        DataManager hub = DataManager.Instance;
        hub.gameData.currentLanguage = (int)language + 1;
        hub.gameData.currentLang = LocalizationManager.Language = $"{language}";
        hub.LoadLocalizationFromResources();
    }

    private void Enter(string scene)
    {
        if (!Player.App.Scenes.Source!.Has(scene))
            throw new UnknownSceneException(scene);
        GameData player = DataManager.Instance.gameData;
        if (scene == UtilityData.congratulationPage)
            player.CurrentLevel = UtilityData.offlineLevels[0]; // The result page needs a level whose result it shows.
        else if (scene == UtilityData.newMainMenuSceneName)
            player.IsDifficultSelected = true; // Otherwise the dialog for new players would cover the menu.
        else
            player.StartingWelcomeBonusClaimed = true; // Otherwise the gold for new players would fly through the pictures of levels.
        GameStart.Enter(Player.App, scene);
        Player.Until(() => Player.App.Scenes.Active.Name == scene, $"{scene} to open");
    }
}

public sealed class UnknownSceneException(string scene) : Exception($"There is no scene {scene}.");
