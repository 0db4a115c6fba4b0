using System.Collections;

namespace Engine.SceneFiles;

/// <summary>A place in a file; lines and columns count from 1.</summary>
public readonly record struct Spot(string File, int Line, int Column, int Length = 0)
{
    public override string ToString() => $"{File}:{Line}:{Column}";
}

/// <param name="Choices">What could have stood there.</param>
public sealed record Mistake(Spot Spot, string Text, IReadOnlyCollection<string> Choices)
{
    public override string ToString() => $"{Spot}: {Text}";
}

/// <summary>All that is wrong in some scenes, so that an author sees everything at once.</summary>
public sealed class Mistakes : IReadOnlyCollection<Mistake>
{
    private readonly List<Mistake> _all = [];
    private readonly HashSet<(Spot, string Rule)> _told = []; // One for a place: a template's mistake isn't told for each use of it.

    public int Count => _all.Count;

    public void Add(Spot spot, string text) => Add(spot, text, []);

    /// <summary>What one of the game's rules found. Several may have something to say about a line.</summary>
    internal void AddOfRule(Spot spot, string text)
    {
        if (_told.Add((spot, text)))
            _all.Add(new Mistake(spot, text, []));
    }

    /// <summary>A name that leads nowhere; the nearest of the known ones is offered.</summary>
    public void Unknown(Spot spot, string text, string name, IEnumerable<string> choices)
    {
        string[] known = [.. choices.Distinct().Order(StringComparer.Ordinal)];
        Add(spot, text + Spelling.Hint(name, known), known);
    }

    public IEnumerator<Mistake> GetEnumerator() => _all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void Add(Spot spot, string text, IReadOnlyCollection<string> choices)
    {
        if (_told.Add((spot, "")))
            _all.Add(new Mistake(spot, text, choices));
    }
}
