using System.Globalization;

namespace SoundKit;

/// <summary>A line of an author's text file, with the file's path and the line's number.</summary>
internal sealed record TextLine(string File, int Number, string Text)
{
    /// <summary>Reads a file's lines, but no empty ones. In each line, // and all that follows is a comment, and left out.</summary>
    public static IEnumerable<TextLine> Read(string path) =>
        System.IO.File.ReadLines(path)
            .Select((text, index) => new TextLine(path, index + 1, text.Split("//")[0].TrimEnd()))
            .Where(line => line.Text != "");

    public static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static float Value(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : throw new FormatException($"'{word}' is no number");

    public void Try(Action read) => Try(() =>
    {
        read();
        return true;
    });

    /// <summary>Calls a function that reads the line. If it throws a <see cref="FormatException"/>, file and line number are put before the message.</summary>
    public T Try<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (FormatException error) when (error.InnerException == null) // An inner exception means that the message has its place already.
        {
            throw new FormatException($"{File}:{Number}: {error.Message}", error);
        }
    }
}
