namespace Korb_Mirel;

/// <summary>Chooses the game's language by the settings of the player's computer.</summary>
internal static class SystemLanguage
{
    /// <summary>The code that each language has in the computer's settings, in the order of <see cref="Languages"/>.</summary>
    private static readonly string[] _codes =
        ["en", "ar", "fr", "de", "el", "it", "pl", "pt", "ru", "tr", "zh", "zh", "da", "ja", "ko", "ms", "es", "sv", "vi", "nl", "cs", "he", "id", "th", "hu", "hi"];

    /// <summary>Returns the first of the preferred languages that the game has; English if it has none of them.</summary>
    /// <param name="wanted">Codes of the languages in the computer's settings, such as "de-AT", the preferred one first.</param>
    public static Languages FindSupported(IEnumerable<string> wanted)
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
