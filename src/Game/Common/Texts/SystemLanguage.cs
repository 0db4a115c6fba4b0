namespace Korb_Mirel;

/// <summary>Finds the game's language that suits the player's system.</summary>
internal static class SystemLanguage
{
    /// <summary>Language codes of systems, in the order of <see cref="Languages"/>.</summary>
    private static readonly string[] _codes =
        ["en", "ar", "fr", "de", "el", "it", "pl", "pt", "ru", "tr", "zh", "zh", "da", "ja", "ko", "ms", "es", "sv", "vi", "nl", "cs", "he", "id", "th", "hu", "hi"];

    /// <summary>The first of the wanted languages that the game has, or English.</summary>
    /// <param name="wanted">Codes of the system's languages, such as de-AT, the preferred one first.</param>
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
