using System.Globalization;
using System.Text;

namespace Platform;

/// <summary>What players write about themselves, so that it can stand in anybody's list.</summary>
public static class PlayerText
{
    public const int LongestName = 24;
    private const int LongestLine = 60, LongestMessage = 1000;

    /// <summary>Joins the fields of a player in a reply, and the players of a list.</summary>
    public const string FieldSeparator = "|--|--|", RecordSeparator = "|---|---|";

    /// <returns>Never empty.</returns>
    public static string Name(string text) => Clean(text, LongestName) is { Length: > 0 } name ? name : "Player";

    public static string Line(string text) => Clean(text, LongestLine);

    /// <summary>What is said in a chat: it stands in no list, so no sign of it separates anything.</summary>
    public static string Message(string text) => Clean(text, LongestMessage, separator: '|');

    private static string Clean(string text, int longest, char separator = '/')
    {
        var clean = new StringBuilder();
        foreach (Rune sign in text.EnumerateRunes())
        {
            if (sign.Value == '|')
                clean.Append(separator); // It separates players from each other.
            else if (Rune.IsWhiteSpace(sign))
                clean.Append(' ');
            else if (Rune.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned) && !TurnsText(sign))
                clean.Append(sign);
        }

        string trimmed = clean.ToString().Trim();
        int[] letters = StringInfo.ParseCombiningCharacters(trimmed);
        string cut = letters.Length > longest ? trimmed[..letters[longest]].TrimEnd() : trimmed;
        return cut.Length > longest * 8 ? "" : cut; // Marks heaped on few letters.
    }

    /// <summary>Signs that write what follows the other way round.</summary>
    private static bool TurnsText(Rune sign) => sign.Value is (>= 0x200E and <= 0x200F) or (>= 0x202A and <= 0x202E) or (>= 0x2066 and <= 0x2069) or 0xFEFF;
}
