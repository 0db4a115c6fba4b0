using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Walkthroughs;

/// <summary>The built game, played by a script that has never played it: for films, and for those who make levels.</summary>
public sealed class ScriptedGame : IDisposable
{
    private static readonly DateTime _begin = new(2030, 5, 1, 9, 0, 0);

    private readonly string _saves = Directory.CreateTempSubdirectory("play").FullName;

    /// <param name="content">The folder of the built content.</param>
    /// <param name="scene">Where to begin; null for the start of the game.</param>
    /// <param name="isSeen">In the game's own window, for somebody who wants to look on.</param>
    /// <exception cref="UnknownSceneException"/>
    public ScriptedGame(string content, string? scene, Languages language = Languages.ENGLISH, bool isSeen = false)
    {
        Log.Write = message => Messages.Add(message);
        Player = new ScriptedPlayer(() => GameStart.Begin(new AppSettings
        {
            SaveFolder = _saves,
            ContentFolder = content,
            IsScripted = true,
            Seed = 1,
            Today = () => _begin,
        }), isSeen ? static app => new GameWindow(app) : null);
        Speak(language);
        if (scene == null)
            return;
        Enter(scene);
        Player.Restarted += () => Enter(scene);
    }

    public ScriptedPlayer Player { get; }

    /// <summary>What the game told its developers, for when something has failed.</summary>
    public List<string> Messages { get; } = [];

    public void Dispose()
    {
        Player.Dispose();
        Directory.Delete(_saves, true);
    }

    private static void Speak(Languages language)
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
            player.CurrentLevel = UtilityData.offlineLevels[0]; // Nobody gets there without one.
        else if (scene == UtilityData.newMainMenuSceneName)
            player.IsDifficultSelected = true; // The captain's first question would lie over all that is to be seen.
        GameStart.Enter(Player.App, scene);
        Player.Until(() => Player.App.Scenes.Active.Name == scene, $"{scene} to open");
    }
}

public sealed class UnknownSceneException(string scene) : Exception($"There is no scene {scene}.");
