using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// All texts that the game shows, by key, in the player's language. The common ones are loaded at the start and whenever the language changes;
/// those of a level join them when it is entered.
/// </summary>
public static partial class LocalizationManager
{
    private static string _language = "English";

    /// <summary>The texts of the current language.</summary>
    public static Dictionary<string, string> DictionaryList { get; private set; } = [];

    /// <summary>Raised whenever the language is set, also to the same one.</summary>
    public static event Action OnLocalizationChanged = () => { };

    /// <summary>Raised when texts were added or replaced.</summary>
    internal static event Action TextsLoaded = () => { };

    /// <summary>The name of the chosen language. Its texts have to be loaded as well.</summary>
    public static string Language
    {
        get => _language;
        set
        {
            _language = value;
            OnLocalizationChanged();
        }
    }

    /// <summary>The language of the loaded texts. While the player chooses a new one, this is still the old one.</summary>
    internal static Languages Loaded { get; private set; }

    public static void AutoLanguage() => Language = nameof(Languages.ENGLISH);

    /// <returns>The key itself if it has no text.</returns>
    public static string Localize(string key) => DictionaryList.GetValueOrDefault(key, key);

    public static string Localize(string key, params IEnumerable<object> values) => string.Format(CultureInfo.InvariantCulture, Localize(key), [.. values]);

    /// <summary>Writes how many there are of a thing, by a text with a place for the number.</summary>
    public static string LocalizeCount(string things, int count) => Localize(KeyFor(things, count), count);

    /// <summary>The text key for so many of a thing. Some things have a key of their own for a single one, which ends in _One.</summary>
    public static string KeyFor(string things, int count) => count == 1 && DictionaryList.ContainsKey($"{things}_One") ? $"{things}_One" : things;

    /// <summary>Adds texts. Stops at the first key that exists already, so that a table which was added before costs no time.</summary>
    public static void MergeDictionaries(Dictionary<string, string> texts)
    {
        foreach ((string key, string text) in texts)
        {
            if (!DictionaryList.TryAdd(key, text))
                break;
        }

        TextsLoaded();
    }

    /// <summary>Puts the texts of one language in place of all that were there.</summary>
    internal static void Replace(Dictionary<string, string>? texts, int language)
    {
        DictionaryList.Clear();
        Loaded = (Languages)(language - 1);
        MergeDictionaries(texts ?? []);
    }

    /// <summary>Adds the texts of a level.</summary>
    public static IEnumerator<Wait?> LoadDictionaryCoroutine(int language, int level)
    {
        if (LevelContent.ReadTexts(level, language) is { } texts)
            MergeDictionaries(texts);
        yield return null;
    }

    /// <returns>Null if there is no such table.</returns>
    public static LanguageData? LoadLanguageData(string suffix)
    {
        using Stream? file = App.Current.Assets.Open(LanguageData.PathOf(suffix));
        if (file == null)
            Log.Write($"There are no texts {LanguageData.PathOf(suffix)}.");
        return file == null ? null : LanguageData.Read(file);
    }
}
