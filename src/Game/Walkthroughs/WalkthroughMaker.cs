using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Walkthroughs;

/// <summary>Makes the page that shows a player how something is done, touch by touch, by playing it. Prints how much is done, from 0 to 1.</summary>
/// <param name="content">The folder of the built content.</param>
public sealed partial class WalkthroughMaker(string content)
{
    private static readonly string[] _talk = ["Speech", "SkipBTNA"]; // Who reads the page has heard it.

    /// <param name="name">A level's number, or P11-7 for the seventh level of a small game.</param>
    public static bool IsLevel(string name) => Level().IsMatch(name);

    /// <summary>How the page is called.</summary>
    public static string FileNameOf(string name) => $"walkthrough-{name}.html";

    /// <param name="name">See <see cref="IsLevel"/>.</param>
    /// <param name="folder">Gets the page, in place of an older one.</param>
    /// <exception cref="PlayScriptException">It can't be played.</exception>
    public void Make(string name, string folder)
    {
        GroupCollection parts = Level().Match(name).Groups;
        int level = int.Parse(parts["level"].ValueSpan, CultureInfo.InvariantCulture);
        WalkthroughPage film = parts["game"] is { Success: true } game ? PlaySmallGame(game.Value, level) : PlayLevel(level);

        Disk.Write(Path.Combine(folder, FileNameOf(name)), film.ToHtml()); // Somebody may be reading the old one.
    }

    [GeneratedRegex(@"^(P(?<game>[0-9]{1,2})-)?(?<level>[0-9]{1,3})\z")]
    private static partial Regex Level();

    private WalkthroughPage PlayLevel(int level)
    {
        string script = Path.Combine(content, $"{level}", "pages", "walkthrough.play");
        int count = File.ReadLines(script).Count(line => line.StartsWith("tap", StringComparison.Ordinal) || line.StartsWith("drag", StringComparison.Ordinal)), done = 0;
        var film = new WalkthroughPage($"{UtilityClass.GetCurrentLevelNumber(UtilityClass.GetCategoryFromLevelNumber(level), level)}");
        using var rehearsal = new ScriptedGame(content, UtilityClass.GetCurrentSceneName(level));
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
        PlayScript.Read(script).Play(player, Path.GetDirectoryName(script)!);
        return film;
    }

    private WalkthroughPage PlaySmallGame(string game, int level)
    {
        using var rehearsal = new ScriptedGame(content, LoadingPage.SmallGamePrefix + game);
        var film = new WalkthroughPage($"{level}");
        var player = new SolutionPlayer(rehearsal.Player);
        rehearsal.Player.Wait(0.5f); // The lantern in which every game opens has gone by then.
        player.Touching += touch => film.Add(rehearsal.Player.App, touch.Way[0], touch.Way[^1]);
        return player.Win(level) is { } fault ? throw new PlayScriptException(fault) : film;
    }
}
