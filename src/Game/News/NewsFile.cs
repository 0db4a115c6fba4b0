using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Korb_Mirel;

/// <summary>Files of the news, which come from a server and may be anything.</summary>
internal static class NewsFile
{
    public static Art? ReadPicture(BundleArchive archive, string name)
    {
        var pictures = new Assets();
        pictures.Mount(archive);
        Art? art = pictures.FindArt($"{BundleEntry.News}/{name}");
        _ = art?.Image; // Read now: the archive is closed again.
        return art;
    }

    public static void TrySave(string file, byte[] bytes)
    {
        try
        {
            Disk.Write(file, bytes);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{file} can't be kept: {trouble.Message}"); // It comes again next time.
        }
    }

    public static XDocument? ReadXml(string text)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(text)); // Refuses documents that want to read others.
            return XDocument.Load(reader);
        }
        catch (XmlException trouble)
        {
            Log.Write($"The news can't be read: {trouble.Message}");
            return null;
        }
    }
}
