using System.Globalization;
using System.Text;

namespace Platform;

/// <summary>Cleans text that players have written, so that it can be shown to others, and contains no separators of the server's lists.</summary>
public static class PlayerText
{
    public const int LongestName = 24;
    private const int LongestLine = 60, LongestMessage = 1000;

    /// <summary>
    /// In a server's replies, FieldSeparator stands between the fields of a record, and RecordSeparator between the records of a list. Texts from
    /// <see cref="Name"/> and <see cref="Line"/> never contain them.
    /// </summary>
    public const string FieldSeparator = "|--|--|", RecordSeparator = "|---|---|";

    /// <returns>The player's name, cleaned and shortened; "Player" if nothing is left.</returns>
    public static string Name(string text) => Clean(text, LongestName) is { Length: > 0 } name ? name : "Player";

    /// <returns>The text, cleaned and shortened, such as the name of a city. Empty if nothing is left.</returns>
    public static string Line(string text) => Clean(text, LongestLine);

    /// <summary>
    /// Cleans a chat message: line breaks become spaces, control characters are removed, and what exceeds 1000 letters is cut off. Empty if nothing is left. It
    /// can contain "|", since messages are never sent in lists with separators.
    /// </summary>
    public static string Message(string text) => Clean(text, LongestMessage, separator: '|');

    private static string Clean(string text, int longest, char separator = '/')
    {
        var clean = new StringBuilder();
        foreach (Rune character in text.EnumerateRunes())
        {
            if (character.Value == '|')
                clean.Append(separator); // The separators consist of it.
            else if (Rune.IsWhiteSpace(character))
                clean.Append(' ');
            else if (Rune.GetUnicodeCategory(character) is not (UnicodeCategory.Control or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned)
                && !ChangesDirection(character))
                clean.Append(character);
        }

        string trimmed = clean.ToString().Trim();
        int[] letters = StringInfo.ParseCombiningCharacters(trimmed);
        string cut = letters.Length > longest ? trimmed[..letters[longest]].TrimEnd() : trimmed;
        return cut.Length > longest * 8 ? "" : cut; // Far too many combining marks on each letter.
    }

    /// <summary>Whether this is an invisible character that changes the direction of text, or a byte order mark.</summary>
    private static bool ChangesDirection(Rune character) =>
        character.Value is (>= 0x200E and <= 0x200F) or (>= 0x202A and <= 0x202E) or (>= 0x2066 and <= 0x2069) or 0xFEFF;
}
