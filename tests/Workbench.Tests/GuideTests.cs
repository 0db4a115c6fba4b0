using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Workbench.Tests;

/// <summary>Follows the guides in <c>docs</c>: makes their examples in a copy of this checkout, with the code that stands there, and plays them.</summary>
public sealed partial class GuideTests
{
    private static readonly string _checkout = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    private static readonly string _copy = Path.Combine(_checkout, "build", "guides"); // It is kept, so that the next run compiles only what has changed.

    [Fact]
    public void What_the_guides_tell_to_make_can_be_played()
    {
        foreach (string folder in (string[])["content", "src", "tests"])
            Copy(folder);
        foreach (string file in Directory.GetFiles(_checkout))
            File.Copy(file, Path.Combine(_copy, Path.GetFileName(file)), overwrite: true);

        var plays = new List<Action>();
        if (IsFree("content/levels/716", "Drawer:"))
        {
            string[] drawer = CodeOf("authoring.md");
            Insert("content/levels/716/hall.svg", before: "<g id=\"part-door-left-shut\">", drawer[0]);
            Write("content/levels/716/drawer.scene", string.Join('\n', drawer[1..4]));
            File.AppendAllText(Path.Combine(_copy, "content/levels/716/sound/effects.txt"), $"\n{drawer[4]}");
            plays.Add(() => Play("Quor_716", "play content/levels/716/walkthrough.play:Scraper", "tap Drawer", "tap Key"));
        }

        if (IsFree("content/screens/menu", "Weather:"))
        {
            Write("content/screens/menu/weather.scene", CodeOf("architecture.md").Single(static code => code.StartsWith("scene ", StringComparison.Ordinal)));
            plays.Add(() => Play("NewMainMenu", "tap ToWeather", "press Escape"));
        }

        if (IsFree("src/Game/Pier/Menu", "new(20,"))
        {
            string[] game = CodeOf("pier.md");
            Write("src/Game/Pier/Wicks/Wicks.cs", game[0]);
            Write("content/pier/wicks/wicks.scene", game[1]);
            Write("content/pier/cards/20.svg", File.ReadAllText(Path.Combine(_copy, "content/pier/cards/9.svg")));
            Insert("src/Game/Pier/Menu/SmallGame.cs", before: "new(1, 1,", RowOfGame().Match(Guide("pier.md")).Value + ",\n");
            Insert("content/screens/menu/pier.scene", before: "        Game9\n", "        Game20\n");
            Insert("content/screens/menu/pier.scene", before: "    17 Game9\n", "    18 Game20\n");
            File.AppendAllText(Path.Combine(_copy, "content/screens/menu/pier.scene"), "  Pier_Name20 = Wicks\n  Pier_Line20 = Three lamps.\n");
            plays.Add(() => Play("NewMainMenu", "tap OpenPier", "tap Game20", "tap PierPlay", "tap Lamp1", "tap collect", "tap Overlay/Home", "until PierPlay"));
            plays.Add(() => Workbench("stalls", "check", "20"));
        }

        if (IsFree("content/levels", "scene Quor_736"))
        {
            string[] level = CodeOf("levels.md");
            Write("content/levels/736/deck.svg", level[0]);
            Write("content/levels/736/level.scene", level[1]);
            Write("src/Game/Levels/Level736/LevelManager_736.cs", level[2]);
            Write("content/levels/736/walkthrough.play", level[3]);
            plays.Add(static () =>
            {
                Compile("tests/Game.Tests"); // From here on, this does the same as ./test 736.
                Run("tests/Game.Tests/bin/Release/net10.0/Game.Tests.dll", "-noColor", "-preEnumerateTheories", "-filter", "/[Level=736]");
            });
        }

        Compile("src/Workbench");
        Workbench("check");
        plays.ForEach(static play => play());
    }

    /// <summary>
    /// Whether the checkout has nothing yet at the place of an example. Otherwise, somebody has followed the guide there or made something of their own, which has
    /// other tests.
    /// </summary>
    /// <param name="text">Stands in a file of the folder as soon as something is there.</param>
    private static bool IsFree(string folder, string text) => !Directory.EnumerateFiles(Path.Combine(_copy, folder), "*", SearchOption.AllDirectories)
        .Any(file => File.ReadAllText(file).Contains(text, StringComparison.Ordinal));

    /// <summary>Copies a folder of the checkout in place of an older copy. What was compiled there stays.</summary>
    private static void Copy(string folder)
    {
        Directory.CreateDirectory(Path.Combine(_copy, folder));
        foreach (string old in FilesIn(_copy))
            File.Delete(Path.Combine(_copy, old));
        foreach (string file in FilesIn(_checkout))
        {
            string copy = Path.Combine(_copy, file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(Path.Combine(_checkout, file), copy);
        }

        IEnumerable<string> FilesIn(string root) => Directory.EnumerateFiles(Path.Combine(root, folder), "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(root, file)).Where(static file => !NotCopied().IsMatch(file));
    }

    private static string Guide(string name) => File.ReadAllText(Path.Combine(_checkout, "docs", name));

    /// <summary>The blocks of code in a guide, in their order.</summary>
    private static string[] CodeOf(string guide) => [.. Block().Matches(Guide(guide)).Select(static block => block.Groups[1].Value)];

    private static void Write(string file, string text)
    {
        string path = Path.Combine(_copy, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>Inserts a text into a file of the copy, before the first place with another text.</summary>
    private static void Insert(string file, string before, string text)
    {
        string old = File.ReadAllText(Path.Combine(_copy, file));
        Assert.Contains(before, old, StringComparison.Ordinal);
        Write(file, old.Insert(old.IndexOf(before, StringComparison.Ordinal), text));
    }

    /// <summary>Plays a scene in the copy by these lines of a script. Fails if one can't be done.</summary>
    private static void Play(string scene, params string[] lines)
    {
        Write("guide.play", string.Join('\n', lines));
        Workbench("play", "guide.play", scene);
    }

    private static void Compile(string project) =>
        Run("build", project, "-c", "Release", "-v", "quiet", "-clp:ErrorsOnly;NoSummary", "-p:RunAnalyzers=false", "--disable-build-servers");

    private static void Workbench(params string[] words) => Run(["src/Workbench/bin/Release/net10.0/Workbench.dll", .. words]);

    /// <summary>Runs <c>dotnet</c> in the copy. What it prints is part of the tests' output.</summary>
    private static void Run(params string[] words)
    {
        using Process process = Process.Start(new ProcessStartInfo("dotnet", words) { WorkingDirectory = _copy })!;
        process.WaitForExit();
        Assert.True(process.ExitCode == 0, $"dotnet {string.Join(' ', words)} has failed");
    }

    [GeneratedRegex(@"```\w*\n(.*?)```", RegexOptions.Singleline)]
    private static partial Regex Block();

    [GeneratedRegex(@"new\(20, .*?\)")]
    private static partial Regex RowOfGame();

    /// <summary>Compiled files, and all levels that the guides neither change nor make: they would only take time.</summary>
    [GeneratedRegex(@"[/\\](bin|obj|levels[/\\](?!716|736)\d+)[/\\]")]
    private static partial Regex NotCopied();
}
