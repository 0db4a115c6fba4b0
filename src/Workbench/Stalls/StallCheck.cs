using System.Diagnostics;
using Game.Walkthroughs;
using Korb_Mirel;
using Workbench.Build;

namespace Workbench.Stalls;

/// <summary>
/// Plays every level of the small games in the real game, by touches, with the solutions that are saved with the levels. So it finds levels whose solution
/// doesn't work there.
/// </summary>
internal static class StallCheck
{
    /// <summary>Plays the levels, and prints those that can't be won.</summary>
    /// <param name="games">Numbers of the small games to play; none for all.</param>
    /// <returns>Whether all levels can be won.</returns>
    public static bool Run(ProjectFolder project, string[] games)
    {
        bool isGood = true;
        foreach (SmallGame game in SmallGame.All.Where(game => games.Length == 0 || games.Contains($"{game.Number}")).OrderBy(game => game.Number))
            isGood &= Play(project, game.SceneName, SmallGame.IsBarrow(game.Number) ? BarrowContent.NameOf(game.Number) : Bundle.Common);
        return isGood;
    }

    private static bool Play(ProjectFolder project, string scene, string bundle)
    {
        if (!File.Exists(Path.Combine(project.Built, bundle, "scenes", $"{scene}.pack")))
            return true;
        long start = Stopwatch.GetTimestamp();
        using var game = new ScriptedGame(project.Built, scene);
        if (game.Player.App.Scenes.Find<ISolvableGame>() is not { LevelCount: > 0 } stall)
        {
            Console.WriteLine($"{scene}: dealt anew each time, so there is no level to try");
            return true;
        }

        var player = new SolutionPlayer(game.Player);
        var faults = new List<string>();
        for (int level = 1; level <= stall.LevelCount; level++)
        {
            if (player.Win(level) is { } fault)
                faults.Add($"{scene}, level {level}: {fault}");
        }

        faults.ForEach(Console.WriteLine);
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine($"{scene}: {stall.LevelCount - faults.Count} of {stall.LevelCount} levels can be won, {seconds:0.0} s");
        return faults.Count == 0;
    }
}
