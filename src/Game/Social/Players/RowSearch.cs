using Engine;

namespace Korb_Mirel;

/// <summary>Sorts the rows of a list by how well they match a search.</summary>
internal static class RowSearch
{
    /// <summary>Moves the rows to the top that have the text as their name, then those whose names begin with it, then those whose names contain it.</summary>
    /// <param name="rows">The rows. Those that match equally well keep this order.</param>
    /// <param name="names">Returns the names by which a row can be found.</param>
    public static void SortByMatch<T>(IEnumerable<T> rows, string text, Func<T, string[]> names, ScrollView? view)
        where T : Component
    {
        int index = 0;
        text = NameOrder.Plain(text.Trim());
        foreach (T row in rows.OrderBy(row => names(row).Min(name => Distance(NameOrder.Plain(name), text))))
            row.Node.Index = index++;
        view?.VerticalPlace = 1;
    }

    private static int Distance(string name, string text) =>
        name == text ? 0 : name.StartsWith(text, StringComparison.Ordinal) ? 1 : name.Contains(text, StringComparison.Ordinal) ? 2 : 3;
}
