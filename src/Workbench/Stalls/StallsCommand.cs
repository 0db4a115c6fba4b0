using System.Diagnostics;
using System.Globalization;
using System.Text;
using Workbench.Build;

namespace Workbench.Stalls;

/// <summary>Makes the levels of the small games, and plays them.</summary>
internal static class StallsCommand
{
    private const int UsualSeed = 1;

    // A new game with made levels is one more line here.
    private static readonly StallMaker[] _makers =
    [
        new UrchinMaker(),
        new TubaMaker(),
        new TourMaker(),
        new CustomsMaker(),
        new TurnoverMaker(),
        new ScrewMaker(),
        new PavingMaker(),
        new TeaMaker(),
        new CartMaker(),
    ];

    public static int Run(string[] args) => args switch
    {
        ["check", .. var games] => Check(games),
        [var game] => Make(game, UsualSeed),
        [var game, var seed] when int.TryParse(seed, CultureInfo.InvariantCulture, out int number) => Make(game, number),
        _ => throw new AuthorException($"Which game? Levels can be made for {string.Join(", ", _makers.Select(maker => maker.Game))}; 'check' plays those of all games, or of some."),
    };

    private static int Make(string game, int seed)
    {
        StallMaker maker = Array.Find(_makers, maker => $"{maker.Game}" == game) ?? throw new AuthorException($"Nobody makes levels for game {game}: there is no {nameof(StallMaker)} for it.");
        long start = Stopwatch.GetTimestamp();
        List<MadeLevel> levels = maker.Make(seed);
        File.WriteAllText(Path.Combine(ProjectFolder.Find().Root, maker.File), Write(maker, levels, seed));
        Console.WriteLine($"{maker.File}: {levels.Count} levels in {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
        return 0;
    }

    private static string Write(StallMaker maker, List<MadeLevel> levels, int seed)
    {
        var text = new StringBuilder($"scene {Korb_Mirel.SmallGame.Of(maker.Game).SceneName}\n// Made by 'workbench stalls {maker.Game} {seed}': change its rules and make it anew rather than edit it.\n\n");
        text.Append(CultureInfo.InvariantCulture, $"in Levels\n  each {maker.Level.FullName} [Board Solution +hidden]\n");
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
