using System.Xml;
using ArtKit;

namespace Workbench;

internal static class Faults
{
    /// <summary>Whether an exception comes from a mistake in an author's file. If so, its message is meant for the author.</summary>
    public static bool IsAuthors(Exception e) => e switch
    {
        AggregateException many => many.InnerExceptions.All(IsAuthors),
        _ => e is InvalidDataException or FormatException or IOException or XmlException or AuthorException or ArtException,
    };
}
