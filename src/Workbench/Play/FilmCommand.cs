using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Korb_Mirel;
using Quor_Common;
using Workbench.Build;
using Zeph;

namespace Workbench.Play;

/// <summary>Makes a page that shows how a level is done, touch by touch, for players who ask for it.</summary>
internal static partial class FilmCommand
{
    private static readonly string[] _talk = ["Speech", "SkipBTNA"]; // Who reads the page has heard it.

    public static int Run(string[] args)
    {
        if (args is [var small] && SmallGameFilm().Match(small) is { Success: true } parts)
            return RunSmallGame(small, parts.Groups[1].Value, int.Parse(parts.Groups[2].ValueSpan, CultureInfo.InvariantCulture));
        if (args is not [var name] || !int.TryParse(name, CultureInfo.InvariantCulture, out int level))
            throw new AuthorException("Which level? Such as: 717, or P11-7 for the seventh of a small game");
        ProjectFolder project = ProjectFolder.Find();
        if (ContentBuild.RunIfChanged(project, Bundle.Some(project, [name]))?.Faults is { Count: > 0 } faults)
            throw new AuthorException(string.Join('\n', faults));

        string file = Path.Combine(project.Content, "levels", name, "walkthrough.play");
        int count = File.ReadAllLines(file).Count(line => line.StartsWith("tap", StringComparison.Ordinal) || line.StartsWith("drag", StringComparison.Ordinal)), done = 0;
        var film = new Film($"{UtilityClass.GetCurrentLevelNumber(UtilityClass.GetCategoryFromLevelNumber(level), level)}");
        using var rehearsal = new Rehearsal(project, UtilityClass.GetCurrentSceneName(level));
        ScriptedPlayer player = rehearsal.Player;
        player.Touching += (from, to) =>
        {
            Console.WriteLine((++done / (float)Math.Max(done, count)).ToString("0.00", CultureInfo.InvariantCulture));
            if (_talk.Any(talk => player.FindTouchable(talk) != null))
                return;
            Node? tasks = player.App.Scenes.Active.Find<TaskManager>()?.LevelPhone?.LevelPhoneCanvas;
            tasks?.Alpha = 0; // The script doesn't wait until it has gone by itself.
            film.Add(player.App, from, to);
            tasks?.Alpha = 1;
        };
        PlayScript.Read(file).Play(player, Path.GetDirectoryName(file)!);
        Save(project, name, film);
        return 0;
    }

    [GeneratedRegex(@"^P(\d+)-(\d+)$")]
    private static partial Regex SmallGameFilm();

    private static int RunSmallGame(string name, string game, int level)
    {
        ProjectFolder project = ProjectFolder.Find();
        ContentBuild.Require(project);
        using var rehearsal = new Rehearsal(project, LoadingPage.SmallGame + game);
        var film = new Film($"{level}");
        var player = new StallPlayer(rehearsal.Player);
        rehearsal.Player.Wait(0.5f); // The lantern in which every game opens has gone by then.
        player.Touching += touch => film.Add(rehearsal.Player.App, touch.Way[0], touch.Way[^1]);
        if (player.Win(level) is { } fault)
            throw new AuthorException(fault);
        Save(project, name, film);
        return 0;
    }

    private static void Save(ProjectFolder project, string name, Film film)
    {
        Directory.CreateDirectory(project.Bundles);
        string page = Path.Combine(project.Bundles, Film.FileOf(name));
        File.WriteAllText(page + ".new", film.Page());
        File.Move(page + ".new", page, true); // Somebody may be reading the old one.
    }
}
