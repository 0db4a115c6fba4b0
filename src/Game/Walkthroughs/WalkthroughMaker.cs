using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Walkthroughs;

/// <summary>
/// Makes walkthroughs: pages that show players step by step how a level is solved. Plays the level, and takes a picture at each touch. Meanwhile
/// prints the progress, from 0 to 1, except for small games.
/// </summary>
/// <param name="content">The folder of the built content.</param>
public sealed partial class WalkthroughMaker(string content)
{
    private static readonly string[] _dialogueButtons = ["Speech", "SkipBTNA"]; // Touches that only continue or skip a dialogue aren't shown on the page.

    /// <summary>Whether a text names a level for which a walkthrough could be made. Doesn't check whether there is such a level.</summary>
    /// <param name="name">A level's number, such as "717", or "P11-7" for the seventh level of the small game 11.</param>
    public static bool IsLevel(string name) => Level().IsMatch(name);

    /// <summary>The name of the file with the level's walkthrough, such as "walkthrough-717.html".</summary>
    /// <param name="name">The level, as <see cref="IsLevel"/> takes it.</param>
    public static string FileNameOf(string name) => $"walkthrough-{name}.html";

    /// <summary>
    /// Plays a level, and saves its walkthrough. Returns when the page is written. Levels are played by the script <c>pages/walkthrough.play</c> in their
    /// folder, those of small games by <see cref="SolutionPlayer"/>.
    /// </summary>
    /// <param name="name">The level, as <see cref="IsLevel"/> takes it.</param>
    /// <param name="folder">The folder in which the page is saved. An older one is replaced.</param>
    /// <exception cref="PlayScriptException">The level couldn't be played to its end.</exception>
    public void Make(string name, string folder)
    {
        GroupCollection parts = Level().Match(name).Groups;
        int level = int.Parse(parts["level"].ValueSpan, CultureInfo.InvariantCulture);
        WalkthroughPage page = parts["game"] is { Success: true } game ? PlaySmallGame(game.Value, level) : PlayLevel(level);

        Disk.Write(Path.Combine(folder, FileNameOf(name)), page.ToHtml()); // Replaces the file in one step, because the old page may be open in a browser.
    }

    [GeneratedRegex(@"^(P(?<game>[0-9]{1,2})-)?(?<level>[0-9]{1,3})\z")]
    private static partial Regex Level();

    private WalkthroughPage PlayLevel(int level)
    {
        string script = Path.Combine(content, $"{level}", "pages", "walkthrough.play");
        int count = File.ReadLines(script).Count(line => line.StartsWith("tap", StringComparison.Ordinal) || line.StartsWith("drag", StringComparison.Ordinal)), done = 0;
        var page = new WalkthroughPage($"{UtilityClass.GetCurrentLevelNumber(UtilityClass.GetCategoryFromLevelNumber(level), level)}");
        using var scriptedGame = new ScriptedGame(content, UtilityClass.GetCurrentSceneName(level));
        ScriptedPlayer player = scriptedGame.Player;
        player.Touching += (from, to) =>
        {
            Console.WriteLine((++done / (float)Math.Max(done, count)).ToString("0.00", CultureInfo.InvariantCulture));
            if (_dialogueButtons.Any(talk => player.FindTouchable(talk) != null))
                return;
            Node? tasks = player.App.Scenes.Active.Find<TaskManager>()?.LevelPhone?.LevelPhoneCanvas;
            tasks?.Alpha = 0; // Hides the list of tasks in the picture. Players would wait until it closes by itself.
            page.Add(player.App, from, to);
            tasks?.Alpha = 1;
        };
        PlayScript.Read(script).Play(player, Path.GetDirectoryName(script)!);
        return page;
    }

    private WalkthroughPage PlaySmallGame(string game, int level)
    {
        using var scriptedGame = new ScriptedGame(content, LoadingPage.SmallGamePrefix + game);
        var page = new WalkthroughPage($"{level}");
        var player = new SolutionPlayer(scriptedGame.Player);
        scriptedGame.Player.Wait(0.5f); // Seconds until the opening animation is over.
        player.Touching += touch => page.Add(scriptedGame.Player.App, touch.Way[0], touch.Way[^1]);
        return player.Win(level) is { } fault ? throw new PlayScriptException(fault) : page;
    }
}
