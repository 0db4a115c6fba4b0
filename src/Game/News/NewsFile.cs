using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Korb_Mirel;

/// <summary>Reads and saves the files of news and recommendations. They come from a server, so damaged ones are expected: they are only logged.</summary>
internal static class NewsFile
{
    /// <summary>Reads a picture from a downloaded bundle.</summary>
    /// <param name="name">The picture's name in the bundle's folder for news, without ending, such as "chapter-37".</param>
    /// <returns>Null if the bundle has no picture with this name.</returns>
    public static Art? ReadPicture(BundleArchive archive, string name)
    {
        var pictures = new Assets();
        pictures.Mount(archive);
        Art? art = pictures.FindArt($"{BundleEntry.News}/{name}");
        _ = art?.Image; // Decodes the picture now, because the caller closes the archive.
        return art;
    }

    /// <summary>Saves a downloaded file in the cache. If that fails, only logs it; the file is downloaded again next time.</summary>
    /// <param name="file">The path at which it is cached.</param>
    public static void TrySave(string file, byte[] bytes)
    {
        try
        {
            Disk.Write(file, bytes);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{file} can't be kept: {trouble.Message}");
        }
    }

    /// <returns>Null if the text isn't valid XML.</returns>
    public static XDocument? ReadXml(string text)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(text)); // By default, this reader refuses document types, which could read other files.
            return XDocument.Load(reader);
        }
        catch (XmlException trouble)
        {
            Log.Write($"The news can't be read: {trouble.Message}");
            return null;
        }
    }
}
