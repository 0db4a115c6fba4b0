namespace Engine.SceneFiles;

/// <summary>Finds the name that an author probably meant by an unknown one. The projects ArtKit and SoundKit compile this file as well.</summary>
internal static class Spelling
{
    /// <summary>The most similar known name; null if none is similar enough.</summary>
    public static string? Nearest(string name, IEnumerable<string> known)
    {
        string? best = null;
        int least = name.Length / 3 + 2; // With so many changes, it is another word.
        foreach (string choice in known)
        {
            int distance = string.Equals(choice, name, StringComparison.OrdinalIgnoreCase) ? 0 : Distance(name, choice, least);
            if (distance < least && distance < choice.Length)
                (best, least) = (choice, distance);
        }

        return best;
    }

    /// <summary>The end of a message about an unknown name, such as <c>; did you mean Door?</c> Empty if no known name is similar.</summary>
    public static string Hint(string name, IEnumerable<string> known) =>
        Nearest(name, known.Order(StringComparer.Ordinal)) is { } near ? $"; did you mean {near}?" : "";

    /// <summary>How many letters must be added, dropped or changed to make one word the other.</summary>
    /// <param name="limit">If the number is this or more, the result isn't exact, but at least this.</param>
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
