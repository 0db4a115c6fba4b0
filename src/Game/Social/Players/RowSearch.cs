using Engine;

namespace Korb_Mirel;

/// <summary>Sorts the rows of a list by how well they match a search.</summary>
internal static class RowSearch
{
    /// <summary>
    /// Moves rows to the top: first those that have the text as a name, then those with a name that begins with it, then those with a name that contains it.
    /// Case and accents don't matter.
    /// </summary>
    /// <param name="rows">All rows of the list. Those that match equally well keep this order, and with an empty text, all do.</param>
    /// <param name="names">Returns the names by which a row can be found.</param>
    /// <param name="view">Scrolls to the top afterwards, if it isn't null.</param>
    public static void SortByMatch<T>(IEnumerable<T> rows, string text, Func<T, string[]> names, ScrollView? view)
        where T : Component
    {
        int index = 0;
        text = NameOrder.Plain(text.Trim());
        foreach (T row in rows.OrderBy(row => names(row).Min(name => Distance(NameOrder.Plain(name), text))))
            row.Node.Index = index++;
        view?.VerticalPlace = 1;
    }

    /// <summary>How badly a name matches a search. 0: it is the text; 1: it begins with the text; 2: it contains the text; 3: it doesn't.</summary>
    private static int Distance(string name, string text) =>
        name == text ? 0 : name.StartsWith(text, StringComparison.Ordinal) ? 1 : name.Contains(text, StringComparison.Ordinal) ? 2 : 3;
}
