// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its class.
using Engine;

namespace Korb_Mirel;

public static partial class LocalizationManager
{
    public static IEnumerator<Wait?> LoadDictionaryContainer(string suffix, int language)
    {
        if (LoadLanguageData(suffix)?.GetLanguageData(language) is { } texts)
            MergeDictionaries(texts);
        yield return null;
    }
}
