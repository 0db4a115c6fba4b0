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
    private readonly HashSet<Spot> _told = []; // One for a place: a template's mistake isn't told for each use of it.

    public int Count => _all.Count;

    public void Add(Spot spot, string text) => Add(spot, text, []);

    /// <summary>A name that leads nowhere; the nearest of the known ones is offered.</summary>
    public void Unknown(Spot spot, string text, string name, IEnumerable<string> choices)
    {
        string[] known = [.. choices.Distinct().Order(StringComparer.Ordinal)];
        Add(spot, Nearest(name, known) is { } near ? $"{text}; did you mean {near}?" : text, known);
    }

    public IEnumerator<Mistake> GetEnumerator() => _all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void Add(Spot spot, string text, IReadOnlyCollection<string> choices)
    {
        if (_told.Add(spot))
            _all.Add(new Mistake(spot, text, choices));
    }

    private static string? Nearest(string name, string[] known)
    {
        string? best = null;
        int least = name.Length / 3 + 2; // More changes than that make another word.
        foreach (string choice in known)
        {
            int distance = string.Equals(choice, name, StringComparison.OrdinalIgnoreCase) ? 0 : Distance(name, choice, least);
            if (distance < least && distance < choice.Length)
                (best, least) = (choice, distance);
        }

        return best;
    }

    /// <summary>How many letters must be added, dropped or changed.</summary>
    private static int Distance(string a, string b, int limit)
    {
        if (Math.Abs(a.Length - b.Length) >= limit)
            return limit;
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            int corner = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                int change = corner + (a[i - 1] == b[j - 1] ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }

        return row[^1];
    }
}
