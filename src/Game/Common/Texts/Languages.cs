namespace Korb_Mirel;

/// <summary>Saved games hold a language's name, and its number: its value here and one more.</summary>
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
