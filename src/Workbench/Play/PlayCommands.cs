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

    /// <summary>
    /// The command <c>play</c>: plays the game by a script, and fails if one of the script's lines can't be done. Its arguments are the script's file and, if
    /// the game isn't to begin with its usual start, a scene.
    /// </summary>
    public static int Play(string[] args)
    {
        string[] words = [.. args.Where(word => word != InWindow)];
        if (words is not [var script, ..] || !File.Exists(script))
            throw new AuthorException("Which script? It is a file with a line for each action; docs/authoring.md has the words.");
        Play(words.ElementAtOrDefault(1),
            player => PlayScript.Read(script).Play(player, Path.GetDirectoryName(Path.GetFullPath(script))!), isSeen: args.Contains(InWindow));
        return 0;
    }

    /// <summary>
    /// The command <c>picture</c>: saves a picture of a scene or of an object in it. Its arguments are the scene and object, such as <c>Quor_716/Z4</c>, the
    /// image file, and lines of a script that is played first, such as "tap Cat".
    /// </summary>
    public static int Picture(string[] args) => Show(args, (scene, path, file, actions) =>
        Play(scene, player => Save(Take(player, path, actions), file)));

    /// <summary>
    /// The command <c>sheet</c>: saves a picture of all rooms, close-ups and pages of a scene, side by side. Its arguments are the scene, such as
    /// <c>Quor_716</c>, the image file, and lines of a script that is played first, such as "tap Cat".
    /// </summary>
    public static int Sheet(string[] args) => Show(args, (scene, _, file, actions) => Play(scene, player =>
    {
        new PlayScript(Actions, actions).Play(player, "");
        Save(ContactSheet.Of(player), file);
    }));

    /// <summary>
    /// The command <c>languages</c>: saves a picture that shows a scene or object in all languages, side by side. This helps to find texts that are cut off,
    /// too long or still English. Its arguments are the scene and object, such as <c>Quor_716/Z4</c>, the image file, and lines of a script that is played
    /// first, such as "tap Cat".
    /// </summary>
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

    /// <summary>
    /// Reads the arguments that the commands for pictures share, and runs one of them: once, or with --watch again after each change of the content.
    /// </summary>
    /// <param name="show">
    /// The command. Gets the scene's name, the object's path (empty for the whole scene), the file to save, and what to play first: lines as in a walkthrough.
    /// </param>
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

    /// <summary>Builds the content, starts the game as for a new player, and lets a function play it.</summary>
    /// <param name="scene">The scene with which the game starts; null for its usual start.</param>
    /// <param name="isSeen">Whether the game is shown in a window.</param>
    private static void Play(string? scene, Action<ScriptedPlayer> play, Languages language = Korb_Mirel.Languages.ENGLISH, bool isSeen = false)
    {
        ProjectFolder project = ProjectFolder.Find();
        ContentBuild.Require(project, scene);
        using var game = new ScriptedGame(project.Built, scene, language, isSeen);
        try
        {
            play(game.Player);
        }
        catch (PlayScriptException e)
        {
            throw new AuthorException(string.Join('\n',
                [.. game.Messages.Where(message => message.Contains("Exception", StringComparison.Ordinal)), e.Message]));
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
