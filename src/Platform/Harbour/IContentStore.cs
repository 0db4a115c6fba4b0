using Engine;

namespace Platform;

/// <summary>Bundles, which are archives with a level or other content. Opens those that were downloaded, and downloads others.</summary>
public interface IContentStore
{
    /// <summary>Raised on the game's thread at the end of each <see cref="Refresh"/>, even if that has failed.</summary>
    event Action? Changed;

    /// <summary>
    /// Downloads the catalogue, the list of all bundles that can be downloaded. If that fails, nothing is thrown, and the last one stays valid.
    /// </summary>
    Task Refresh();

    /// <summary>Whether the catalogue lists a bundle, such as "716". False until the catalogue was downloaded.</summary>
    bool Offers(string name);

    /// <returns>The bundle's size in bytes, whether it was downloaded or not; 0 if the catalogue doesn't list it.</returns>
    long SizeOf(string name);

    /// <returns>How many bytes of a bundle are still to be downloaded: 0 if none, -1 if the catalogue doesn't list it.</returns>
    Task<long> MissingBytes(string name);

    /// <summary>
    /// Begins to download a bundle in the background, and returns at once. If it is being downloaded already, the result is for the same download.
    /// </summary>
    /// <param name="name">The bundle's name, such as "716". If the catalogue doesn't list it, the download fails.</param>
    /// <param name="address">The full web address of the bundle's file.</param>
    Download StartDownload(string name, string address);

    /// <summary>Opens a downloaded bundle, such as "716". Dispose it when no scene uses it any more.</summary>
    /// <returns>Null if it wasn't downloaded, if the catalogue doesn't list it, or if it can't be opened now or is damaged. A damaged one is deleted.</returns>
    BundleArchive? Open(string name);

    /// <summary>Whether the cache has a folder of this name (<see cref="Download.Folder"/>). Each downloaded level has its own.</summary>
    bool Has(string folder);

    /// <summary>Deletes a level's folder in the cache.</summary>
    /// <param name="folder">The folder's name, without a path.</param>
    /// <returns>False if there is no such folder, or it can't be deleted now.</returns>
    bool Delete(string folder);
}

/// <summary>A download of a bundle that was begun. It tells how far it is, and can be stopped.</summary>
public abstract class Download
{
    /// <summary>The progress, from 0 to 1.</summary>
    public abstract float Done { get; }

    public abstract bool IsOver { get; }
    public abstract bool HasFailed { get; }

    /// <summary>The name of the bundle's folder in the cache. Empty until the download has found the bundle in the catalogue.</summary>
    public abstract string Folder { get; }

    /// <summary>
    /// Gives the download up, unless it is over. This object then counts as failed. The download itself goes on if others wait for the same bundle.
    /// </summary>
    public abstract void Stop();
}
