using Engine;

namespace Platform;

/// <summary>Levels and other bundles of content: those on this machine, and the download of others.</summary>
public interface IContentStore
{
    /// <summary>Raised on the game's thread when the catalogue was downloaded.</summary>
    event Action? Changed;

    /// <summary>Downloads the catalogue of all bundles.</summary>
    Task Refresh();

    /// <summary>Whether the catalogue lists the bundle. False until the catalogue was downloaded.</summary>
    bool Offers(string name);

    /// <returns>The bundle's size in bytes, whether it is here or not; 0 if the catalogue doesn't list it.</returns>
    long SizeOf(string name);

    /// <returns>How many bytes are still to be downloaded: 0 if the bundle is here, -1 if the catalogue doesn't list it.</returns>
    Task<long> MissingBytes(string name);

    /// <param name="address">The address of the bundle's file.</param>
    Download StartDownload(string name, string address);

    /// <summary>Opens a bundle that was downloaded; null if it isn't here or is damaged. Dispose it when its scene is gone.</summary>
    BundleArchive? Open(string name);

    /// <param name="folder">The folder's name in the cache, without a path.</param>
    bool Has(string folder);

    /// <param name="folder">The folder's name in the cache, without a path.</param>
    /// <returns>Whether it was there and was deleted.</returns>
    bool Delete(string folder);
}

/// <summary>A download of a bundle.</summary>
public abstract class Download
{
    /// <summary>The progress, from 0 to 1.</summary>
    public abstract float Done { get; }

    public abstract bool IsOver { get; }
    public abstract bool HasFailed { get; }

    /// <summary>The name of its folder in the cache; empty until the server was asked.</summary>
    public abstract string Folder { get; }

    /// <summary>Gives the download up. It goes on if others wait for the same bundle.</summary>
    public abstract void Stop();
}
