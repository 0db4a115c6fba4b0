using System.Diagnostics;
using System.Globalization;
using System.Text;
using Workbench.Build;

namespace Workbench.Stalls;

/// <summary>The command <c>stalls</c>: generates the levels of a small game (a "stall"), or plays the levels of all small games to check them.</summary>
internal static class StallsCommand
{
    private const int UsualSeed = 1;

    // A new generator must be added here.
    private static readonly LevelGenerator[] _generators =
    [
        new UrchinGenerator(),
        new TubaGenerator(),
        new TourGenerator(),
        new CustomsGenerator(),
        new TurnoverGenerator(),
        new ScrewGenerator(),
        new PavingGenerator(),
        new TeaGenerator(),
        new CartGenerator(),
    ];

    public static int Run(string[] args) => args switch
    {
        ["check", .. var games] => Check(games),
        [var game] => Make(game, UsualSeed),
        [var game, var seed] when int.TryParse(seed, CultureInfo.InvariantCulture, out int number) => Make(game, number),
        _ => throw new AuthorException(
            $"Which game? Levels can be made for {string.Join(", ", _generators.Select(generator => generator.Game))}; "
            + "'check' plays those of all games, or of some."),
    };

    private static int Make(string game, int seed)
    {
        LevelGenerator generator = Array.Find(_generators, generator => $"{generator.Game}" == game)
            ?? throw new AuthorException($"There is no {nameof(LevelGenerator)} for game {game}.");
        long start = Stopwatch.GetTimestamp();
        List<GeneratedLevel> levels = generator.Make(seed);
        File.WriteAllText(Path.Combine(ProjectFolder.Find().Root, generator.File), Write(generator, levels, seed));
        Console.WriteLine($"{generator.File}: {levels.Count} levels in {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
        return 0;
    }

    private static string Write(LevelGenerator generator, List<GeneratedLevel> levels, int seed)
    {
        var text = new StringBuilder($"scene {Korb_Mirel.SmallGame.Of(generator.Game).SceneName}\n");
        text.Append(CultureInfo.InvariantCulture, $"// Made by 'workbench stalls {generator.Game} {seed}': change its rules and make it anew rather than edit it.\n\n");
        text.Append(CultureInfo.InvariantCulture, $"in Levels\n  each {generator.Level.FullName} [Board Solution +hidden]\n");
        for (int i = 0; i < levels.Count; i++)
            text.Append(CultureInfo.InvariantCulture, $"    Level{i + 1} \"{levels[i].Board}\" \"{levels[i].Solution}\"\n");
        return text.ToString();
    }

    private static int Check(string[] games)
    {
        ProjectFolder project = ProjectFolder.Find();
        ContentBuild.Require(project);
        return StallCheck.Run(project, games) ? 0 : 1;
    }
}
