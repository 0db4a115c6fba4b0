using Engine;
using Game;
using Korb_Mirel;
using Zeph;

namespace Workbench.Play;

/// <summary>Plays the built game without a window, to look at it or to see whether it can be played.</summary>
internal static class PlayCommands
{
    public static int Play(string[] args)
    {
        if (args is not [var script, ..])
            throw new AuthorException("which script?");
        return Play(PlayScript.Read(script), args.ElementAtOrDefault(1), Path.GetDirectoryName(Path.GetFullPath(script))!);
    }

    /// <summary>Each further word is a line of a script, such as "tap Cat".</summary>
    public static int Picture(string[] args)
    {
        if (args is not [var scene, var file, ..])
            throw new AuthorException("which scene, and where to?");
        return Play(new PlayScript(scene, [.. args[2..], "wait 1", $"look {Path.GetFullPath(file)}"]), scene, "");
    }

    private static int Play(PlayScript script, string? scene, string pictures)
    {
        ProjectFolder project = ProjectFolder.Find();
        string saves = Directory.CreateTempSubdirectory("play").FullName;
        var begin = new DateTime(2030, 5, 1, 9, 0, 0);
        try
        {
            using var player = new ScriptedPlayer(() => GameStart.Begin(new AppSettings
            {
                SaveFolder = saves,
                ContentFolder = project.Built,
                IsScripted = true,
                Seed = 1,
                Today = () => begin,
            }));
            if (scene != null)
                Enter(player, scene);
            script.Play(player, pictures);
            return 0;
        }
        catch (PlayScriptException e)
        {
            throw new AuthorException(e.Message);
        }
        finally
        {
            Directory.Delete(saves, true);
        }
    }

    /// <summary>The first scene brings what all others need.</summary>
    private static void Enter(ScriptedPlayer player, string scene)
    {
        DataManager hub = DataManager.Instance;
        if (scene.StartsWith(UtilityData.sceneName, StringComparison.Ordinal) && int.TryParse(scene.AsSpan(UtilityData.sceneName.Length), out int level))
        {
            hub.gameData.CurrentLevel = level;
            hub.Run(LocalizationManager.LoadDictionaryCoroutine(Math.Max(1, hub.gameData.currentLanguage), level));
        }

        player.App.Scenes.Load(scene);
        player.Until(() => player.App.Scenes.Active.Name == scene, $"{scene} to open");
    }
}
