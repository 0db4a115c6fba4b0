using System.Text.Json;

namespace Korb_Mirel;

/// <summary>
/// The texts of a level that is installed with the game, in all languages: for each language's number, counted from 1, the texts by their keys. Downloaded
/// levels use <see cref="LocalizationAsset"/>.
/// </summary>
public sealed class LanguageData
{
    public Dictionary<int, Dictionary<string, string>> DictionaryDictionary { get; init; } = [];

    /// <param name="suffix">The level's number, such as "716".</param>
    public static string PathOf(string suffix) => $"texts/localization_data{suffix}.json";

    public static LanguageData Read(Stream file) => JsonSerializer.Deserialize<LanguageData>(file)!;

    public byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(this, LocalizationAsset.Format);

    public void AddLanguageData(int language, Dictionary<string, string> texts) => DictionaryDictionary[language] = texts;

    public Dictionary<string, string>? GetLanguageData(int language) => DictionaryDictionary.GetValueOrDefault(language);
}
