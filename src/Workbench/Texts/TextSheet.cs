using CsvHelper;
using Korb_Mirel;

namespace Workbench.Texts;

/// <summary>A table of texts: a row for each key, a column for each language. Cells with commas, quotes or line breaks stand in quotes.</summary>
internal sealed class TextSheet
{
    private static readonly CsvReaderOptions _format = new()
    {
        Separator = ',',
        TrimWhitespace = true,
        TrackLineNumbers = true,
        MalformedData = CsvMalformedDataHandling.Throw,
    };

    /// <param name="shown">Its path, as authors are told it.</param>
    public TextSheet(TextReader text, string shown)
    {
        using CsvReader reader = CsvReader.Create(text, _format);
        Languages?[] columns = [.. reader.Headers.Skip(1).Select(name => name == "" ? (Languages?)null
            : Enum.TryParse(name, out Languages language) && Enum.IsDefined(language) ? language
            : throw new InvalidDataException($"{shown}: there is no language {name}"))];
        while (reader.Read())
        {
            string key = Clean(reader.GetString(0));
            if (key == "")
                continue;
            var row = new TextRow(key, $"{shown}:{reader.LineNumber}");
            if (reader.FieldCount > columns.Length + 1)
                Faults.Add($"{row.Place}: {key} has more cells than there are languages; texts with commas need quotes");
            for (int i = 1; i < Math.Min(reader.FieldCount, columns.Length + 1); i++)
            {
                if (columns[i - 1] is { } language && Clean(reader.GetString(i)) is { Length: > 0 } words)
                    row.Texts[language] = words;
            }

            Rows.Add(row);
        }
    }

    public List<TextRow> Rows { get; } = [];

    /// <summary>Rows that are read all the same, or every scene that uses them would seem wrong too.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Marks may stand for what spreadsheets make hard to type.</summary>
    private static string Clean(string cell) =>
        cell.ReplaceLineEndings("\n").Replace("[_quote_]", "\"").Replace("[_comma_]", ",").Replace("[_newline_]", "\n").Trim();
}

/// <param name="Place">File and line.</param>
internal sealed record TextRow(string Key, string Place)
{
    public Dictionary<Languages, string> Texts { get; } = [];
}
