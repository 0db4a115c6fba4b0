namespace Zeph;

// Changes texts that are used as lists, with one character for each entry.
public static partial class UtilityClass
{
    /// <summary>Replaces the character at an index of a text. Returns the text unchanged if it is too short.</summary>
    public static string ChangeCharacterOfString(string text, int index, char character) =>
        index >= 0 && index < text.Length ? text[..index] + character + text[(index + 1)..] : text;

    public static string SetChapterRatingString(string input, int index, char character) => ChangeCharacterOfString(input, index, character);
}
