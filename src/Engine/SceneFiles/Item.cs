namespace Engine.SceneFiles;

/// <summary>A word with its meaning: <c>name=value</c>, <c>+flag</c>, <c>-flag</c>, or a bare word without a value.</summary>
internal readonly record struct Item(string Name, Spot NameAt, string? Value, Spot ValueAt)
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

/// <summary>A table's header: the columns, and what every row has unless it says otherwise.</summary>
internal sealed record Header(Item Name, List<Item> Columns, List<Item> Always)
{
    /// <summary>The cells of a row under the names of their columns, then what it names itself.</summary>
    public List<Item> Row(ReadOnlySpan<Item> cells, Mistakes mistakes, string use)
    {
        var row = new List<Item>(Always);
        int column = 0;
        foreach (Item cell in cells)
        {
            if (!cell.IsBare)
            {
                row.Add(cell);
                continue;
            }

            if (column >= Columns.Count)
                mistakes.Add(cell.NameAt, $"no column is left for {cell.Name}{use}");
            else if (cell.Name != "-")
                row.Add(Columns[column] with { Value = cell.Name, ValueAt = cell.NameAt });
            column++;
        }

        return row;
    }
}
