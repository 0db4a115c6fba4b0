using System.Collections;

namespace Engine.SceneFiles;

/// <summary>A place in an author's file. Lines and columns count from 1.</summary>
/// <param name="Length">Number of letters that belong to it, for editors that underline them; 0 if unknown.</param>
public readonly record struct Spot(string File, int Line, int Column, int Length = 0)
{
    public override string ToString() => $"{File}:{Line}:{Column}";
}

/// <summary>A mistake in an author's file, with a message that tells how to correct it.</summary>
/// <param name="Choices">If a name is unknown: all names that would be right there, for editors to offer. Otherwise empty.</param>
public sealed record Mistake(Spot Spot, string Text, IReadOnlyCollection<string> Choices)
{
    public override string ToString() => $"{Spot}: {Text}";
}

/// <summary>
/// Collects the mistakes in scene files, so that an author sees all of them at once. At each place in a file, only the first mistake is kept, except for those
/// that an <see cref="ISceneRule"/> finds: they are all kept.
/// </summary>
public sealed class Mistakes : IReadOnlyCollection<Mistake>
{
    private readonly List<Mistake> _all = [];
    private readonly HashSet<(Spot, string Rule)> _reported = []; // One mistake for each place, so that one in a template isn't reported for each use.

    public int Count => _all.Count;

    public void Add(Spot spot, string text) => Add(spot, text, []);

    /// <summary>Adds a mistake that an <see cref="ISceneRule"/> has found, even if the place has others already.</summary>
    internal void AddOfRule(Spot spot, string text)
    {
        if (_reported.Add((spot, text)))
            _all.Add(new Mistake(spot, text, []));
    }

    /// <summary>Adds a mistake about an unknown name. The message proposes the most similar of the known names, if one is similar enough.</summary>
    /// <param name="text">The message, with the unknown name in it, such as "there is no object Dor".</param>
    /// <param name="name">The unknown name.</param>
    /// <param name="choices">The known names.</param>
    public void Unknown(Spot spot, string text, string name, IEnumerable<string> choices)
    {
        string[] known = [.. choices.Distinct().Order(StringComparer.Ordinal)];
        Add(spot, text + Spelling.Hint(name, known), known);
    }

    public IEnumerator<Mistake> GetEnumerator() => _all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void Add(Spot spot, string text, IReadOnlyCollection<string> choices)
    {
        if (_reported.Add((spot, "")))
            _all.Add(new Mistake(spot, text, choices));
    }
}
