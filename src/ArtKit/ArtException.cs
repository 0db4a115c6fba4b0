namespace ArtKit;

/// <summary>Something that an author wrote can't be drawn.</summary>
/// <param name="word">As it stands in the file, so that its line can be found.</param>
public sealed class ArtException(string message, string word) : Exception(message)
{
    public string Word { get; } = word;
}
