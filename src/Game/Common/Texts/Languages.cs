namespace Korb_Mirel;

/// <summary>The game's languages. Saved games contain their names, and their numbers: the value here plus 1.</summary>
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
