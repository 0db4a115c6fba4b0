using Engine;

namespace Platform;

/// <summary>Levels and other bundles of content that the player has here, and the way to those that they lack.</summary>
public interface IContentStore
{
    /// <summary>Told on the game's thread when the catalogue has come.</summary>
    event Action? Changed;

    /// <summary>Asks what there is now.</summary>
    Task Refresh();

    /// <summary>Whether a bundle is here or can be fetched.</summary>
    bool Offers(string name);

    /// <returns>In bytes; 0 if nobody knows it.</returns>
    long SizeOf(string name);

    /// <returns>How many bytes are to be fetched; 0 if it is here, -1 if nobody knows it.</returns>
    Task<long> Missing(string name);

    /// <param name="address">Where its archive is to be had.</param>
    Fetch Start(string name, string address);

    /// <summary>Reads a bundle in place. Dispose it when the scene is gone. Null if it isn't here.</summary>
    BundleArchive? Open(string name);

    /// <param name="folder">A plain name directly in the cache.</param>
    bool Has(string folder);

    /// <param name="folder">A plain name directly in the cache.</param>
    /// <returns>Whether it was there and is gone.</returns>
    bool Delete(string folder);
}

/// <summary>A bundle on its way.</summary>
public abstract class Fetch
{
    /// <summary>From 0 to 1.</summary>
    public abstract float Done { get; }

    public abstract bool IsOver { get; }
    public abstract bool HasFailed { get; }

    /// <summary>Where it lies in the cache.</summary>
    public abstract string Folder { get; }

    public abstract void Stop();
}
