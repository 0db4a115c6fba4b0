namespace Engine.SceneFiles;

/// <summary>
/// A word of a scene file, split into name and value: <c>name=value</c>, <c>+name</c> for <c>name=yes</c>, <c>-name</c> for <c>name=no</c>, or a bare word,
/// which has no value.
/// </summary>
internal readonly record struct Item(string Name, Spot NameSpot, string? Value, Spot ValueSpot)
{
    public bool IsBare => Value == null;

    public static Item Read(Word word, Spot spot)
    {
        string text = word.Text;
        if (text.Length > 1 && text[0] is '+' or '-' && IsMember(text[1..]))
            return new Item(text[1..], spot with { Column = spot.Column + 1, Length = spot.Length - 1 }, text[0] == '+' ? "yes" : "no", spot);

        int equals = text.IndexOf('=');
        if (equals > 0 && IsMember(text[..equals]))
        {
            return new Item(text[..equals], spot with { Length = equals }, text[(equals + 1)..],
                spot with { Column = spot.Column + equals + 1, Length = text.Length - equals - 1 });
        }

        return new Item(text, spot, null, spot);
    }

    private static bool IsMember(string text) => text.Split('.').All(Words.IsName);
}

/// <summary>
/// The header of a table in a scene file, such as <c>[art at scale=0.7]</c>: its columns, and the values that each row has unless it gives others.
/// </summary>
/// <param name="Name">The member whose list gets a record for each row. Not used in a table of objects.</param>
internal sealed record Header(Item Name, List<Item> Columns, List<Item> Defaults)
{
    /// <summary>
    /// The values of a row: the header's defaults, then its cells. A cell without a name belongs to the next column; <c>-</c> leaves the column out.
    /// </summary>
    /// <param name="use">For a row in a template: where the template is used, from <see cref="Scope.Use"/>. Empty for others.</param>
    public List<Item> Row(ReadOnlySpan<Item> cells, Mistakes mistakes, string use)
    {
        var row = new List<Item>(Defaults);
        int column = 0;
        foreach (Item cell in cells)
        {
            if (!cell.IsBare)
            {
                row.Add(cell);
                continue;
            }

            if (column >= Columns.Count)
                mistakes.Add(cell.NameSpot, $"no column is left for {cell.Name}{use}");
            else if (cell.Name != "-")
                row.Add(Columns[column] with { Value = cell.Name, ValueSpot = cell.NameSpot });
            column++;
        }

        return row;
    }
}
