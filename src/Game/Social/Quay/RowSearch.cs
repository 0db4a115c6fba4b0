using Engine;

namespace Korb_Mirel;

/// <summary>What search fields do to their lists.</summary>
internal static class RowSearch
{
    /// <summary>Brings to the top what is called like the text, then what begins with it, then what contains it.</summary>
    /// <param name="rows">In the order of those that fit equally well.</param>
    /// <param name="names">By any of which a row is found.</param>
    public static void BringUp<T>(IEnumerable<T> rows, string text, Func<T, string[]> names, ScrollView? view)
        where T : Component
    {
        int place = 0;
        text = NameOrder.Plain(text.Trim());
        foreach (T row in rows.OrderBy(row => names(row).Min(name => Distance(NameOrder.Plain(name), text))))
            row.Node.Index = place++;
        view?.VerticalPlace = 1;
    }

    private static int Distance(string name, string text) =>
        name == text ? 0 : name.StartsWith(text, StringComparison.Ordinal) ? 1 : name.Contains(text, StringComparison.Ordinal) ? 2 : 3;
}
