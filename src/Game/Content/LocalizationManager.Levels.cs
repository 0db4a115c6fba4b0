// The texts of levels, which are downloaded with them.
using Engine;

namespace Korb_Mirel;

public static partial class LocalizationManager
{
    /// <summary>Adds the texts of a level to the loaded ones. The level's files must be readable (<see cref="LevelContent.IsMounted"/>).</summary>
    /// <param name="language">The language's number, counted from 1.</param>
    /// <param name="level">The level's number, counted from 1 through all chapters.</param>
    public static IEnumerator<Wait?> LoadDictionaryCoroutine(int language, int level)
    {
        if (LevelContent.ReadTexts(level, language) is { } texts)
            MergeDictionaries(texts);
        yield return null;
    }
}
