using System.Globalization;

namespace SoundKit;

/// <summary>A line that an author wrote, and where.</summary>
internal sealed record TextLine(string File, int Number, string Text)
{
    /// <summary>What a file says, without its remarks and empty lines.</summary>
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

    /// <summary>Adds the place to the message of anything that is wrong with the line.</summary>
    public T Try<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (FormatException error) when (error.InnerException == null) // Or it has its place already.
        {
            throw new FormatException($"{File}:{Number}: {error.Message}", error);
        }
    }
}
