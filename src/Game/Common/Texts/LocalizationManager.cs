using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// The texts that the game shows, in the player's language, by their keys. The texts that all scenes share are loaded at the start and when the language
/// changes. Those of a level are added when it is entered.
/// </summary>
public static partial class LocalizationManager
{
    private static string _language = "English";

    /// <summary>All loaded texts by their keys, in the language <see cref="Loaded"/>.</summary>
    public static Dictionary<string, string> DictionaryList { get; private set; } = [];

    /// <summary>Raised whenever <see cref="Language"/> is set, even to the same value.</summary>
    public static event Action OnLocalizationChanged = () => { };

    /// <summary>Raised when texts were added or replaced.</summary>
    internal static event Action TextsLoaded = () => { };

    /// <summary>
    /// The name of the chosen language, such as "FRENCH". Setting it loads no texts: <see cref="DataManager.LoadLocalizationFromResources"/> does, in the
    /// language of <see cref="GameData.currentLanguage"/>.
    /// </summary>
    public static string Language
    {
        get => _language;
        set
        {
            _language = value;
            OnLocalizationChanged();
        }
    }

    /// <summary>The language of the loaded texts. It differs from <see cref="Language"/> while the player is still choosing one.</summary>
    internal static Languages Loaded { get; private set; }

    public static void AutoLanguage() => Language = nameof(Languages.ENGLISH);

    /// <summary>Returns the text with this key; the key itself if there is none.</summary>
    public static string Localize(string key) => DictionaryList.GetValueOrDefault(key, key);

    /// <summary>Returns the text with this key, in which the values replace {0}, {1} and so on; the key itself if there is no such text.</summary>
    public static string Localize(string key, params IEnumerable<object> values) => string.Format(CultureInfo.InvariantCulture, Localize(key), [.. values]);

    /// <summary>
    /// Writes a number of things, such as "3 levels left". For a single thing, uses the text whose key has "_One" at its end, if there is one.
    /// </summary>
    /// <param name="things">Key of the text, which has a place {0} for the number.</param>
    public static string LocalizeCount(string things, int count) => Localize(KeyFor(things, count), count);

    /// <summary>
    /// Returns the key of the text for this number of things. For a single thing, that is the key with "_One" at its end, if there is such a text.
    /// </summary>
    /// <param name="things">Key of the text for several things.</param>
    public static string KeyFor(string things, int count) => count == 1 && DictionaryList.ContainsKey($"{things}_One") ? $"{things}_One" : things;

    /// <summary>Adds texts to the loaded ones. Stops at the first key that exists already: then the texts were added before.</summary>
    public static void MergeDictionaries(Dictionary<string, string> texts)
    {
        foreach ((string key, string text) in texts)
        {
            if (!DictionaryList.TryAdd(key, text))
                break;
        }

        TextsLoaded();
    }

    /// <summary>Replaces all loaded texts.</summary>
    /// <param name="texts">The new texts by their keys; null for none.</param>
    /// <param name="language">Number of their language, counted from 1.</param>
    internal static void Replace(Dictionary<string, string>? texts, int language)
    {
        DictionaryList.Clear();
        Loaded = (Languages)(language - 1);
        MergeDictionaries(texts ?? []);
    }

    /// <summary>Reads the texts of a level that is installed with the game, in all languages.</summary>
    /// <param name="suffix">The level's number, counted from 1 through all chapters, such as "716".</param>
    /// <returns>Null if there is no such file.</returns>
    public static LanguageData? LoadLanguageData(string suffix)
    {
        using Stream? file = App.Current.Assets.Open(LanguageData.PathOf(suffix));
        if (file == null)
            Log.Write($"There are no texts {LanguageData.PathOf(suffix)}.");
        return file == null ? null : LanguageData.Read(file);
    }
}
