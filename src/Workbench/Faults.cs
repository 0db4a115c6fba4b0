using System.Xml;
using ArtKit;

namespace Workbench;

internal static class Faults
{
    /// <summary>
    /// Whether an exception was thrown for a mistake in an author's file, and not for an error in this program. Its message is then meant for the author.
    /// </summary>
    public static bool IsAuthors(Exception e) => e switch
    {
        AggregateException many => many.InnerExceptions.All(IsAuthors),
        _ => e is InvalidDataException or FormatException or IOException or XmlException or AuthorException or ArtException,
    };
}
