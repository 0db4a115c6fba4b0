using CsvHelper;
using Korb_Mirel;

namespace Workbench.Texts;

/// <summary>A CSV file of texts, with a row for each key and a column for each language. Cells with commas, quotes or line breaks are in quotes.</summary>
internal sealed class TextSheet
{
    private static readonly CsvReaderOptions _format = new()
    {
        Separator = ',',
        TrimWhitespace = true,
        TrackLineNumbers = true,
        MalformedData = CsvMalformedDataHandling.Throw,
    };

    /// <param name="shown">The file's path, as messages show it.</param>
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

    /// <summary>Mistakes in rows. Such rows are in <see cref="Rows"/> all the same, or scenes that use them would be reported, too.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Trims a cell, and replaces the marks that stand for characters which are hard to type in spreadsheets.</summary>
    private static string Clean(string cell) =>
        cell.ReplaceLineEndings("\n").Replace("[_quote_]", "\"").Replace("[_comma_]", ",").Replace("[_newline_]", "\n").Trim();
}

/// <summary>The texts of one key, by language.</summary>
/// <param name="Place">File and line.</param>
internal sealed record TextRow(string Key, string Place)
{
    public Dictionary<Languages, string> Texts { get; } = [];
}
