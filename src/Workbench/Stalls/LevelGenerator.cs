namespace Workbench.Stalls;

/// <summary>A level of a small game.</summary>
/// <param name="Board">How the level begins, as text. Each game has a format of its own, which its component for a level reads.</param>
/// <param name="Solution">The moves that win the level, as text for the same component.</param>
/// <param name="Difficulty">Levels are sorted by this number. Most generators use the level's number.</param>
internal sealed record GeneratedLevel(string Board, string Solution, double Difficulty);

/// <summary>
/// Generates the levels of one small game. There is a derived class for each game. It uses the code by which the game itself applies its rules, never a copy of
/// that.
/// </summary>
internal abstract class LevelGenerator
{
    /// <summary>The game's number, as in the name of its scene.</summary>
    public abstract int Game { get; }

    /// <summary>Path of the scene file into which the levels are written, from the project's folder.</summary>
    public abstract string File { get; }

    /// <summary>
    /// The type of the game's component for a level, which reads the level's board and solution. It is derived from <see cref="Korb_Mirel.SmallGameLevel"/>.
    /// </summary>
    public abstract Type Level { get; }

    /// <summary>How many levels the game has, with the handmade ones.</summary>
    public abstract int Count { get; }

    /// <summary>Levels that an author has designed. They come before all others.</summary>
    public virtual IEnumerable<GeneratedLevel> Handmade => [];

    /// <summary>
    /// Generates the levels after the handmade ones. Most generators never end: the caller stops when it has enough. The same random numbers give the same
    /// levels.
    /// </summary>
    public abstract IEnumerable<GeneratedLevel> Generate(Random random);

    /// <summary>Tries again and again to make a random level. Returns the first that isn't null.</summary>
    protected static GeneratedLevel UntilMade(Func<GeneratedLevel?> attempt)
    {
        while (true)
        {
            if (attempt() is { } level)
                return level;
        }
    }

    /// <summary>Returns all levels of the game, in the order in which players get them.</summary>
    /// <param name="seed">Seed for the random numbers. Another one gives other levels.</param>
    public List<GeneratedLevel> Make(int seed)
    {
        GeneratedLevel[] first = [.. Handmade];
        var known = first.Select(level => level.Board).ToHashSet();
        IEnumerable<GeneratedLevel> others = Generate(new Random(seed)).Where(level => known.Add(level.Board)).Take(Count - first.Length);
        return [.. first, .. others.OrderBy(level => level.Difficulty)];
    }
}
