using System.Text;

namespace Engine.SceneFiles;

/// <summary>A word of a line, and the column where it begins, counted from 1.</summary>
internal readonly record struct Word(string Text, int Column);

/// <summary>Splits the lines of scene files into words, and lists into their items. What stands in quotes stays together.</summary>
internal static class Words
{
    /// <summary>Splits a line into words. After a name and <c>=</c> or <c>+=</c>, the rest of the line is one word.</summary>
    /// <param name="column">Column at which the line's text begins, counted from 1.</param>
    public static Word[] Split(string line, int column)
    {
        var words = new List<Word>();
        int i = 0;
        while (true)
        {
            while (i < line.Length && line[i] == ' ')
                i++;
            if (i == line.Length)
                return [.. words];

            if (words is [_, { Text: "=" or "+=" }])
            {
                words.Add(new Word(line[i..].TrimEnd(), column + i));
                return [.. words];
            }

            int start = i;
            if (line[i] is '[' or ']')
                i++;
            else
                i = WordEnd(line, i);
            words.Add(new Word(line[start..i], column + start));
        }
    }

    /// <summary>The line without its comment, which begins at a <c>//</c> outside of quotes, after a blank or at the beginning of the line.</summary>
    public static string WithoutComment(string line)
    {
        bool isQuoted = false;
        for (int i = 0; i < line.Length; i++)
        {
            if (isQuoted && line[i] == '\\')
                i++;
            else if (line[i] == '"')
                isQuoted = !isQuoted;
            else if (!isQuoted && (i == 0 || line[i - 1] == ' ') && line.AsSpan(i).StartsWith("//"))
                return line[..i].TrimEnd();
        }

        return line.TrimEnd();
    }

    /// <summary>Splits a text at separators outside of quotes and round brackets. Each part is trimmed, and comes with its index in the text.</summary>
    public static List<(string Text, int At)> SplitList(string text, char separator)
    {
        var parts = new List<(string, int)>();
        for (int start = 0; start <= text.Length;)
        {
            int end = IndexOf(text, separator, start);
            end = end < 0 ? text.Length : end;
            string part = text[start..end];
            if (separator != ' ' || part.Trim() != "")
                parts.Add((part.Trim(), start + part.Length - part.TrimStart().Length));
            start = end + 1;
        }

        return parts;
    }

    /// <summary>
    /// Index of the first <paramref name="letter"/> from <paramref name="start"/> on that is outside of double quotes and round brackets; -1 if there is none.
    /// </summary>
    public static int IndexOf(string text, char letter, int start = 0)
    {
        int depth = 0;
        bool isQuoted = false;
        for (int i = start; i < text.Length; i++)
        {
            char c = text[i];
            if (!isQuoted && depth <= 0 && c == letter)
                return i;
            if (isQuoted && c == '\\')
                i++;
            else if (c == '"')
                isQuoted = !isQuoted;
            else if (!isQuoted)
                depth += c switch { '(' => 1, ')' => -1, _ => 0 };
        }

        return -1;
    }

    public static int LastIndexOf(string text, char letter)
    {
        int last = -1;
        for (int i = IndexOf(text, letter); i >= 0; i = IndexOf(text, letter, i + 1))
            last = i;
        return last;
    }

    /// <summary>
    /// Takes the quotes off a text, if it has any. With quotes and without, <c>\n</c> becomes a new line, <c>\"</c> a quote and <c>\\</c> a backslash.
    /// </summary>
    public static string Unquote(string text)
    {
        if (text.Length > 1 && text[0] == '"' && text[^1] == '"')
            text = text[1..^1];
        if (!text.Contains('\\'))
            return text;

        var plain = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '\\' && i + 1 < text.Length && text[i + 1] is 'n' or '"' or '\\')
                plain.Append(text[++i] == 'n' ? '\n' : text[i]);
            else
                plain.Append(text[i]);
        }

        return plain.ToString();
    }

    public static string Quote(string text) => $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n")}\"";

    public static bool IsName(string text) => text.Length > 0
        && (char.IsLetter(text[0]) || text[0] == '_') && text.All(c => char.IsLetterOrDigit(c) || c == '_');

    private static int WordEnd(string line, int i)
    {
        bool isQuoted = false;
        for (; i < line.Length && (isQuoted || line[i] is not (' ' or '[' or ']')); i++)
        {
            if (line[i] == '\\' && isQuoted)
                i++;
            else if (line[i] == '"')
                isQuoted = !isQuoted;
        }

        return Math.Min(i, line.Length);
    }
}
