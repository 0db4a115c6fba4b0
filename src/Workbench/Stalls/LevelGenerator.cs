namespace Workbench.Stalls;

/// <summary>A level: its board and its solution, as texts that the game's component reads.</summary>
/// <param name="Difficulty">Levels are sorted by it. Most generators take the level's number.</param>
internal sealed record GeneratedLevel(string Board, string Solution, double Difficulty);

/// <summary>Generates the levels of one small game. Derived classes use the game's own rules, never a copy of them.</summary>
internal abstract class LevelGenerator
{
    /// <summary>The game's number, as in the name of its scene.</summary>
    public abstract int Game { get; }

    /// <summary>The scene file into which the levels are written, from the project's folder.</summary>
    public abstract string File { get; }

    /// <summary>The type of the component that reads a level. It is derived from <see cref="Korb_Mirel.SmallGameLevel"/>.</summary>
    public abstract Type Level { get; }

    /// <summary>How many levels the game has, with the handmade ones.</summary>
    public abstract int Count { get; }

    /// <summary>Levels that an author has designed. They come before all others.</summary>
    public virtual IEnumerable<GeneratedLevel> Handmade => [];

    /// <summary>Generates further levels, for as long as the caller goes on. The same random numbers give the same levels.</summary>
    public abstract IEnumerable<GeneratedLevel> Generate(Random random);

    /// <summary>Returns all levels of the game in their order.</summary>
    public List<GeneratedLevel> Make(int seed)
    {
        GeneratedLevel[] first = [.. Handmade];
        var known = first.Select(level => level.Board).ToHashSet();
        IEnumerable<GeneratedLevel> others = Generate(new Random(seed)).Where(level => known.Add(level.Board)).Take(Count - first.Length);
        return [.. first, .. others.OrderBy(level => level.Difficulty)];
    }
}
