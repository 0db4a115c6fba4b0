using System.Diagnostics;
using Engine;
using Game.Walkthroughs;
using Korb_Mirel;
using SkiaSharp;
using Workbench.Build;

namespace Workbench.Play;

/// <summary>Commands that play the game by a script, to take pictures of it or to test it.</summary>
internal static class PlayCommands
{
    private const string Watching = "--watch", InWindow = "--window", Actions = "actions";

    /// <summary>Plays a script, and fails if one of its lines can't be done.</summary>
    public static int Play(string[] args)
    {
        string[] words = [.. args.Where(word => word != InWindow)];
        if (words is not [var script, ..] || !File.Exists(script))
            throw new AuthorException("Which script? It is a file with a line for each action; docs/authoring.md has the words.");
        Play(words.ElementAtOrDefault(1), player => PlayScript.Read(script).Play(player, Path.GetDirectoryName(Path.GetFullPath(script))!), isSeen: args.Contains(InWindow));
        return 0;
    }

    /// <summary>Saves a picture of a scene, or of an object in it: <c>Quor_716/Z4</c>. Further arguments, such as "tap Cat", are played before.</summary>
    public static int Picture(string[] args) => Show(args, (scene, path, file, actions) =>
        Play(scene, player => Save(Take(player, path, actions), file)));

    /// <summary>Saves a picture of all rooms, close-ups and pages of a scene, side by side.</summary>
    public static int Sheet(string[] args) => Show(args, (scene, _, file, actions) => Play(scene, player =>
    {
        new PlayScript(Actions, actions).Play(player, "");
        Save(ContactSheet.Of(player), file);
    }));

    /// <summary>Saves a picture in all languages, side by side, to find texts that are cut off, too long or still English.</summary>
    public static int Languages(string[] args) => Show(args, (scene, path, file, actions) =>
    {
        var pictures = new List<(string, SKImage?)>();
        foreach (Languages language in Enum.GetValues<Languages>())
            Play(scene, player => pictures.Add(($"{language}", Take(player, path, actions))), language);
        Save(ContactSheet.Of(pictures), file);
    });

    private static SKImage Take(ScriptedPlayer player, string path, string[] actions)
    {
        new PlayScript(Actions, [.. actions, "wait 1"]).Play(player, "");
        return path == "" ? player.App.TakeScreenshot() : ObjectPictures.Take(player, path);
    }

    /// <summary>Reads the arguments that these commands share, and calls "show": once, or with --watch after each change of the content.</summary>
    private static int Show(string[] args, Action<string, string, string, string[]> show)
    {
        if (args.Where(word => word != Watching).ToArray() is not [var what, var file, .. var actions])
            throw new AuthorException("Which scene, and where to? Such as: Quor_716 /tmp/hall.png");
        string[] names = what.Split('/', 2);
        void Make() => show(names[0], names.ElementAtOrDefault(1) ?? "", file, actions);
        if (!args.Contains(Watching))
        {
            Make();
            return 0;
        }

        using var watcher = new ContentWatcher(ProjectFolder.Find());
        while (true)
        {
            long start = Stopwatch.GetTimestamp();
            try
            {
                Make();
                Console.WriteLine($"{file}: {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
            }
            catch (AuthorException e)
            {
                Console.WriteLine(e.Message);
            }

            watcher.WaitForChange();
        }
    }

    /// <summary>Builds the content and starts the game, without a window unless "isSeen". Starts with a scene, or as for a new player.</summary>
    private static void Play(string? scene, Action<ScriptedPlayer> play, Languages language = Korb_Mirel.Languages.ENGLISH, bool isSeen = false)
    {
        ProjectFolder project = ProjectFolder.Find();
        ContentBuild.Require(project, scene);
        using var rehearsal = new ScriptedGame(project.Built, scene, language, isSeen);
        try
        {
            play(rehearsal.Player);
        }
        catch (PlayScriptException e)
        {
            throw new AuthorException(string.Join('\n', [.. rehearsal.Messages.Where(message => message.Contains("Exception", StringComparison.Ordinal)), e.Message]));
        }
    }

    private static void Save(SKImage picture, string file)
    {
        using (picture)
        {
            using SKData data = picture.Encode(SKEncodedImageFormat.Png, 100);
            using FileStream stream = File.Create(file);
            data.SaveTo(stream);
        }
    }
}
