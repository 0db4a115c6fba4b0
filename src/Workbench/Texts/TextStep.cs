using System.Globalization;
using System.Text.RegularExpressions;
using Korb_Mirel;
using Workbench.Build;
using Zeph;

namespace Workbench.Texts;

/// <summary>
/// Makes the tables of texts that the game loads, one for each bundle (a level, for example). The texts come from CSV files, and from scenes, which can contain
/// English texts. Texts that aren't translated yet stay English.
/// </summary>
/// <param name="inScenes">Returns the texts that scenes define. Called when the step runs, after scenes were built.</param>
internal sealed partial class TextStep(Func<IEnumerable<SceneText>> inScenes) : IBuildStep
{
    private static readonly Languages[] _languages = Enum.GetValues<Languages>();

    private readonly Dictionary<string, TextRow> _rows = [];
    private readonly List<string> _faults = [];
    private readonly List<string> _remarks = [];

    public string Makes => "tables of texts";

    public StepReport Run(ProjectFolder project, Bundle[] bundles)
    {
        int made = 0;
        Dictionary<Bundle, List<TextRow>> all = bundles.ToDictionary(bundle => bundle, bundle => ReadSheets(project, bundle));
        AddScenes(all);
        foreach ((Bundle bundle, List<TextRow> rows) in all.Where(pair => pair.Value.Count > 0))
        {
            rows.ForEach(Check);
            ReportGaps(bundle.Name, rows);
            made += Write(bundle, Table(rows)) ? 1 : 0;
        }

        return new StepReport(made, _faults) { Remarks = _remarks };
    }

    /// <summary>Returns the keys of all CSV files, with their texts, so that scenes can be checked for unknown keys.</summary>
    public static IEnumerable<(Bundle Bundle, TextRow Row)> Keys(ProjectFolder project)
    {
        var step = new TextStep(() => []);
        return Bundle.All(project).SelectMany(bundle => step.ReadSheets(project, bundle).Select(row => (bundle, row)));
    }

    private List<TextRow> ReadSheets(ProjectFolder project, Bundle bundle)
    {
        var rows = new List<TextRow>();
        foreach (string file in bundle.Files("*.csv").Order(StringComparer.Ordinal))
        {
            string shown = project.Shown(file);
            try
            {
                using var text = new StreamReader(file);
                var sheet = new TextSheet(text, shown);
                _faults.AddRange(sheet.Faults);
                foreach (TextRow row in sheet.Rows)
                {
                    if (_rows.TryAdd(row.Key, row))
                        rows.Add(row);
                    else
                        _faults.Add($"{row.Place}: {row.Key} is there already, at {_rows[row.Key].Place}");
                }
            }
            catch (Exception e) when (Faults.IsAuthors(e) || e is CsvHelper.CsvFormatException)
            {
                _faults.Add(e is InvalidDataException ? e.Message : $"{shown}: {e.Message.ReplaceLineEndings(" ")}");
            }
        }

        return rows;
    }

    private void AddScenes(Dictionary<Bundle, List<TextRow>> all)
    {
        SceneText[] texts = [.. inScenes()];
        ReportMoved(texts);
        Dictionary<string, Bundle> bundles = all.SelectMany(pair => pair.Value.Select(row => (row.Key, Bundle: pair.Key)))
            .ToDictionary(pair => pair.Key, pair => pair.Bundle);
        foreach (SceneText text in texts)
        {
            if (!_rows.TryGetValue(text.Key, out TextRow? row))
            {
                _rows[text.Key] = row = new TextRow(text.Key, text.Place);
                all[text.Bundle].Add(row);
                bundles[text.Key] = text.Bundle;
            }
            else if (bundles[text.Key] is var bundle && bundle != text.Bundle && bundle.Name != Bundle.Common)
            {
                _faults.Add($"{text.Place}: the text {text.Key} isn't loaded with this scene: it lies in {row.Place}");
            }

            if (row.Texts.TryGetValue(Languages.ENGLISH, out string? before) && before != text.English)
                _remarks.Add($"{text.Place}: {text.Key} says something else in {row.Place}; its translations may be out of date");
            row.Texts[Languages.ENGLISH] = text.English;
        }
    }

    /// <summary>Reports English texts that have got another key in their scene, although the CSV file still has their translations under the old key.</summary>
    private void ReportMoved(SceneText[] texts)
    {
        ILookup<string, string> now = texts.ToLookup(text => text.Key, text => text.English);
        ILookup<string, string> before = _rows.Values.ToLookup(English, row => row.Key);
        foreach (SceneText text in texts.Where(text => _rows.TryGetValue(text.Key, out TextRow? row) && English(row) != text.English))
        {
            if (before[text.English].FirstOrDefault(key => !now[key].Contains(text.English)) is { } key)
                _faults.Add($"{text.Place}: these words were {key}, as {text.Key} they get the wrong translations. Give the new line a free number: 'Bea #99: …'");
        }

        static string English(TextRow row) => row.Texts.GetValueOrDefault(Languages.ENGLISH, "");
    }

    /// <summary>Reports a text that has no English version, and translations whose placeholders, such as {0}, differ from the English ones.</summary>
    private void Check(TextRow row)
    {
        if (!row.Texts.TryGetValue(Languages.ENGLISH, out string? english))
        {
            _faults.Add($"{row.Place}: {row.Key} has no English words");
            return;
        }

        string[] placeholders = Placeholders(english);
        foreach ((Languages language, string text) in row.Texts.Where(pair => !Placeholders(pair.Value).SequenceEqual(placeholders)))
            _faults.Add($"{row.Place}: {row.Key} should hold {string.Join(' ', placeholders.DefaultIfEmpty("no {0}"))} in {language} too: {text}");
    }

    /// <summary>Adds remarks on how many texts of a bundle aren't translated yet.</summary>
    /// <param name="name">The bundle's name.</param>
    private void ReportGaps(string name, List<TextRow> rows)
    {
        foreach (IGrouping<int, Languages> gap in _languages.GroupBy(language => rows.Count(row => !row.Texts.ContainsKey(language))).Where(gap => gap.Key > 0))
        {
            string example = rows.First(row => !row.Texts.ContainsKey(gap.First())).Key;
            _remarks.Add($"Texts of {name}: {gap.Key} of {rows.Count} stay English, such as {example}, in {string.Join(", ", gap)}.");
        }
    }

    private static LanguageData Table(List<TextRow> rows)
    {
        var data = new LanguageData();
        foreach (Languages language in _languages)
        {
            data.AddLanguageData((int)language + 1, rows.ToDictionary(
                row => row.Key,
                row => row.Texts.GetValueOrDefault(language) ?? row.Texts.GetValueOrDefault(Languages.ENGLISH, "")));
        }

        return data;
    }

    private static bool Write(Bundle bundle, LanguageData data)
    {
        bool isLevel = int.TryParse(bundle.Name, CultureInfo.InvariantCulture, out int level);
        string path = Path.Combine(bundle.Output, isLevel ? LevelContent.PathOfTexts(level) : LocalizationAsset.PathOf(UtilityData.maincontainerCsv));
        byte[] table = isLevel ? LevelContent.WriteTexts(level, data) : LocalizationAsset.From(data).Write();
        return BuiltFile.Write(path, table);
    }

    /// <summary>Returns the placeholders in a text, such as {0}: each once, and sorted.</summary>
    private static string[] Placeholders(string text) => [.. Placeholder().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal)];

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Placeholder();
}

/// <summary>An English text that is written in a scene or template.</summary>
/// <param name="Key">The key that the author has given the text, as in CSV files.</param>
/// <param name="Place">File, line and column, for messages.</param>
/// <param name="Bundle">The bundle to which the scene belongs.</param>
internal sealed record SceneText(string Key, string English, string Place, Bundle Bundle);
