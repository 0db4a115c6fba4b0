namespace Korb_Mirel;

/// <summary>
/// The game's languages. Saved games contain their names. Wherever a language has a number, it is the value here plus 1, because 0 means that none was chosen.
/// </summary>
public enum Languages
{
    ENGLISH,
    ARABIC,
    FRENCH,
    GERMAN,
    GREEK,
    ITALIAN,
    POLISH,
    PORTUGUESE,
    RUSSIAN,
    TURKISH,
    CHINESE_SIMPLIFIED,
    CHINESE_TRADITIONAL,
    DANISH,
    JAPANESE,
    KOREAN,
    MALAY,
    SPANISH,
    SWEDISH,
    VIETNAMESE,
    DUTCH,
    CZECH,
    HEBREW,
    INDONESIAN,
    THAI,
    HUNGARIAN,
    HINDI,
}
