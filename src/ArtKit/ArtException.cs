namespace ArtKit;

/// <summary>An SVG file has a mistake.</summary>
/// <param name="word">The faulty text as it stands in the file, so that its line can be found.</param>
public sealed class ArtException(string message, string word) : Exception(message)
{
    public string Word { get; } = word;
}
