using System.Text.RegularExpressions;
using Engine;

namespace Korb_Mirel;

/// <summary>The texts of <see cref="TroublePage"/>. They are also part of the program, for when the game's file with all common texts can't be read.</summary>
public static partial class TroubleTexts
{
    /// <summary>Key of the text for a file that is missing or damaged.</summary>
    public const string File = "Trouble_File";

    private const string Sheet = "trouble.csv"; // The sheet lies in content/texts. Its first row has the names of the languages.

    /// <summary>Loads the texts from the program, in the player's language, if the game's common texts aren't loaded. Does nothing otherwise.</summary>
    public static void LoadIfMissing(App app)
    {
        if (LocalizationManager.DictionaryList.ContainsKey(File))
            return;
        app.Texts ??= new GameTexts();
        int language = DataManager.LanguageOf(DataManager.Instance.Alive()?.gameData ?? ReadPlayer(), app);
        LocalizationManager.Replace(Read(language), language);
    }

    /// <summary>Reads the texts from the program, by their keys.</summary>
    /// <param name="language">The language's number, counted from 1.</param>
    public static Dictionary<string, string> Read(int language)
    {
        using var reader = new StreamReader(typeof(TroubleTexts).Assembly.GetManifestResourceStream(Sheet)!);
        string[][] rows = [.. reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(CellsOf)];
        int column = Array.IndexOf(rows[0], LanguagePage.GetLanguageFromInt(language));
        return rows.Skip(1).ToDictionary(row => row[0], row => row[column]);
    }

    private static GameData ReadPlayer()
    {
        var player = new GameData();
        BaseDataManager.Saves.Load(DataManager.saveFileName, ref player);
        return player;
    }

    private static string[] CellsOf(string row) =>
        [.. Cell().Matches(row.TrimEnd('\r')).Select(cell => cell.Groups[1].Success ? cell.Groups[1].Value.Replace("\"\"", "\"") : cell.Groups[2].Value)];

    [GeneratedRegex("""(?:^|,)(?:"((?:[^"]|"")*)"|([^,]*))""")]
    private static partial Regex Cell();
}
