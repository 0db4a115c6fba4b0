using System.Xml;
using ArtKit;

namespace Workbench;

internal static class Faults
{
    /// <summary>Whether something an author wrote is to blame, and the message tells what.</summary>
    public static bool IsAuthors(Exception e) => e switch
    {
        AggregateException many => many.InnerExceptions.All(IsAuthors),
        _ => e is InvalidDataException or FormatException or IOException or XmlException or AuthorException or ArtException,
    };
}
