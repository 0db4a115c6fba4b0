namespace Workbench.Stalls;

/// <summary>One level: its board as the game's component reads it, and what wins it.</summary>
/// <param name="Difficulty">Easier ones come first. As a rule the length of the best solution.</param>
internal sealed record MadeLevel(string Board, string Solution, double Difficulty);

/// <summary>Makes the levels of one small game. Each game has a class of this kind; it uses the game's own rules, never a copy of them.</summary>
internal abstract class StallMaker
{
    /// <summary>As in the name of its scene.</summary>
    public abstract int Game { get; }

    /// <summary>The scene file that holds the levels, from the project's folder.</summary>
    public abstract string File { get; }

    /// <summary>The component that reads a level: a <see cref="Korb_Mirel.StallLevel"/>.</summary>
    public abstract Type Level { get; }

    /// <summary>How many the game has.</summary>
    public abstract int Count { get; }

    /// <summary>Levels that were thought up by hand come before all others.</summary>
    public virtual IEnumerable<MadeLevel> First => [];

    /// <summary>Good levels, as many as are asked for. The same chance gives the same levels.</summary>
    public abstract IEnumerable<MadeLevel> Draw(Random chance);

    public List<MadeLevel> Make(int seed)
    {
        MadeLevel[] first = [.. First];
        var known = first.Select(level => level.Board).ToHashSet();
        IEnumerable<MadeLevel> others = Draw(new Random(seed)).Where(level => known.Add(level.Board)).Take(Count - first.Length);
        return [.. first, .. others.OrderBy(level => level.Difficulty)];
    }
}
