namespace ArtKit;

/// <summary>Thrown for a mistake in an SVG file. The message is meant for its author.</summary>
/// <param name="word">The faulty text as it stands in the file, so that its line can be found.</param>
public sealed class ArtException(string message, string word) : Exception(message)
{
    public string Word { get; } = word;
}
