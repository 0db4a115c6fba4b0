namespace Korb_Mirel;

/// <summary>Which of the game's languages suits the player's system.</summary>
internal static class SystemLanguage
{
    /// <summary>In the order of <see cref="Languages"/>.</summary>
    private static readonly string[] _codes =
        ["en", "ar", "fr", "de", "el", "it", "pl", "pt", "ru", "tr", "zh", "zh", "da", "ja", "ko", "ms", "es", "sv", "vi", "nl", "cs", "he", "id", "th", "hu", "hi"];

    /// <param name="wanted">Such as de-AT, the most wanted first.</param>
    public static Languages Among(IEnumerable<string> wanted)
    {
        foreach (string[] parts in wanted.Select(name => name.Split('-')))
        {
            int place = Array.IndexOf(_codes, parts[0]);
            if (place >= 0)
                return parts is ["zh", .., "TW" or "HK" or "MO" or "Hant"] ? Languages.CHINESE_TRADITIONAL : (Languages)place;
        }

        return Languages.ENGLISH;
    }
}
