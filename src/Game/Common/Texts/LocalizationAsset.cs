using System.Text.Encodings.Web;
using System.Text.Json;

namespace Korb_Mirel;

/// <summary>
/// File format for texts in all languages. It is used for the texts that all scenes share, and for those of downloaded levels. Levels that are installed with
/// the game use <see cref="LanguageData"/>.
/// </summary>
public sealed class LocalizationAsset
{
    internal static readonly JsonSerializerOptions Format = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // Writes characters such as Thai and Chinese ones unescaped, which takes a third of the space.
    };

    public List<LanguageEntry> languages = [];

    public static string PathOf(string name) => $"texts/{name}.json";

    public static string NameOfLevel(int level) => $"Localization_Level_{level}";

    public static LocalizationAsset Read(Stream file) => JsonSerializer.Deserialize<LocalizationAsset>(file, Format)!;

    public static LocalizationAsset From(LanguageData data) => new()
    {
        languages = [.. data.DictionaryDictionary.Select(language => new LanguageEntry
        {
            languageCode = $"{language.Key}",
            keyValues = [.. language.Value.Select(pair => new KeyValue { key = pair.Key, value = pair.Value })],
        })],
    };

    public byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(this, Format);

    /// <param name="languageCode">The language's number.</param>
    /// <returns>Null if there are no texts in this language.</returns>
    public Dictionary<string, string>? GetLanguageData(string languageCode)
    {
        if (languages.Find(language => language.languageCode == languageCode) is not { } found)
            return null;
        var texts = new Dictionary<string, string>(found.keyValues.Count);
        foreach (KeyValue pair in found.keyValues)
            texts[pair.key] = pair.value;
        return texts;
    }

    public sealed class LanguageEntry
    {
        public string languageCode = "";
        public List<KeyValue> keyValues = [];
    }

    public sealed class KeyValue
    {
        public string key = "";
        public string value = "";
    }
}
