using CsvHelper;
using Korb_Mirel;

namespace Workbench.Texts;

/// <summary>A CSV file with the game's texts. It has a row for each text, which begins with the text's key, and a column for each language.</summary>
internal sealed class TextSheet
{
    private static readonly CsvReaderOptions _format = new()
    {
        Separator = ',',
        TrimWhitespace = true,
        TrackLineNumbers = true,
        MalformedData = CsvMalformedDataHandling.Throw,
    };

    /// <summary>Reads a CSV file with commas. Its first row names the columns: "Key", then languages, such as "ENGLISH".</summary>
    /// <param name="text">The file's content.</param>
    /// <param name="shown">The file's path, as messages show it.</param>
    /// <exception cref="InvalidDataException">A column's name is no language.</exception>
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

    /// <summary>
    /// Messages for mistakes in rows. Such rows are in <see cref="Rows"/> all the same; otherwise, scenes that use their keys would be reported, too.
    /// </summary>
    public List<string> Faults { get; } = [];

    /// <summary>Trims a cell's text, and replaces marks such as "[_comma_]", which stand for characters that are hard to type in spreadsheets.</summary>
    private static string Clean(string cell) =>
        cell.ReplaceLineEndings("\n").Replace("[_quote_]", "\"").Replace("[_comma_]", ",").Replace("[_newline_]", "\n").Trim();
}

/// <summary>A text of the game in all its languages.</summary>
/// <param name="Key">The name by which scenes and code refer to the text.</param>
/// <param name="Place">File and line of the text, for messages.</param>
internal sealed record TextRow(string Key, string Place)
{
    public Dictionary<Languages, string> Texts { get; } = [];
}
