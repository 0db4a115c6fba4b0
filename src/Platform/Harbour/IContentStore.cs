using Engine;

namespace Platform;

/// <summary>Levels and other bundles of content that the player has here, and the way to those that they lack.</summary>
public interface IContentStore
{
    /// <returns>How many bytes are to be fetched; 0 if it is here, -1 if nobody knows it.</returns>
    Task<long> Missing(string name);

    Fetch Start(string name, string address);

    /// <summary>Reads a bundle in place. Close it when the scene is gone. Null if it isn't here.</summary>
    IAssetSource? Open(string name);

    /// <param name="folder">A plain name directly in the cache.</param>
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
