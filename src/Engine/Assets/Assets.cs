using System.Text.Json;
using SkiaSharp;

namespace Engine;

/// <summary>Built content, wherever it lies: a folder, or an archive that came from the net.</summary>
public interface IAssetSource
{
    /// <summary>Null if there is no such file.</summary>
    Stream? Open(string path);
}

/// <summary>Finds pictures, sounds and other files by name in everything that is mounted; what was mounted last comes first.</summary>
public sealed partial class Assets
{
    /// <summary>What the pixels of pictures may take. Beyond it, those go that nobody has looked at for longest.</summary>
    internal const long MostBytes = 200_000_000;

    private readonly List<Mounted> _mounted = [];
    private readonly Lock _lock = new(); // Scenes are built beside the game.

    public void Mount(IAssetSource source)
    {
        var mounted = new Mounted(source);
        lock (_lock)
        {
            _mounted.Insert(0, mounted);
            _sounds.Clear(); // It may have its own sound for a name.
        }
    }

    public void Unmount(IAssetSource source)
    {
        lock (_lock)
        {
            foreach (Mounted mounted in _mounted.Where(mounted => mounted.Source == source))
                mounted.Release();
            _mounted.RemoveAll(mounted => mounted.Source == source);
            _sounds.Clear();
        }
    }

    public Stream? Open(string path)
    {
        lock (_lock)
            return _mounted.Select(mounted => mounted.Source.Open(path)).FirstOrDefault(stream => stream != null);
    }

    public Art? FindArt(string name)
    {
        lock (_lock)
            return _mounted.Select(mounted => mounted.Art.GetValueOrDefault(name)).FirstOrDefault(art => art != null);
    }

    public Art Art(string name) => FindArt(name) ?? throw new FileNotFoundException($"no picture {name}");

    public IEnumerable<string> ArtNames
    {
        get
        {
            lock (_lock)
                return [.. _mounted.SelectMany(mounted => mounted.Art.Keys).Distinct()];
        }
    }

    /// <summary>Gives back the pixels of all other pictures. Should one be needed again, it is read again.</summary>
    internal void ReleaseAllBut(HashSet<Art> held)
    {
        lock (_lock)
        {
            foreach (Art art in _mounted.SelectMany(mounted => mounted.Art.Values).Where(art => !held.Contains(art)))
                art.Release();
        }
    }

    /// <summary>What the pixels of all pictures take now.</summary>
    internal long Bytes
    {
        get
        {
            lock (_lock)
                return _mounted.Sum(mounted => mounted.Art.Values.Sum(art => art.Bytes));
        }
    }

    /// <summary>Gives back those first that nobody has looked at for longest. Should one be shown in the next frame, it is read again there.</summary>
    /// <returns>Whether there were any.</returns>
    internal bool KeepWithin(HashSet<Art> shown)
    {
        lock (_lock)
        {
            long over = Bytes - MostBytes;
            bool hasLeft = false;
            foreach (Art art in _mounted.SelectMany(mounted => mounted.Art.Values).Where(art => art.Bytes > 0 && !shown.Contains(art)).OrderBy(art => art.LastAsked).ToArray())
            {
                if (over <= 0)
                    break;
                over -= art.Bytes;
                art.Release();
                hasLeft = true;
            }

            return hasLeft;
        }
    }

    private sealed class Mounted
    {
        public readonly IAssetSource Source;
        public readonly Dictionary<string, Art> Art = [];

        public Mounted(IAssetSource source)
        {
            Source = source;
            using Stream? list = source.Open("pictures.json");
            if (list == null)
                return;
            foreach (ArtEntry entry in JsonSerializer.Deserialize<ArtEntry[]>(list)!)
                Art[entry.Name] = new Art(entry, () => Read(entry.File));
        }

        public void Release()
        {
            foreach (Art art in Art.Values)
                art.Release();
        }

        private SKImage Read(string file)
        {
            using Stream stream = Source.Open(file) ?? throw new FileNotFoundException($"no file {file}");
            using SKData data = SKData.Create(stream);
            using SKCodec codec = SKCodec.Create(data) ?? throw new InvalidDataException($"{file} is no picture");

            // Unpacked now, not while a frame is drawn; and straight into place, which takes a third of the time.
            bool isOpaque = codec.Info.AlphaType == SKAlphaType.Opaque;
            using var picture = new SKBitmap(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
            SKCodecResult result = codec.GetPixels(picture.Info, picture.GetPixels());
            if (result != SKCodecResult.Success)
                throw new InvalidDataException($"{file} can't be read: {result}");
            picture.SetImmutable(); // Spares a copy.
            return SKImage.FromBitmap(picture);
        }
    }
}

/// <summary>A folder of built content.</summary>
public sealed class AssetFolder(string folder) : IAssetSource
{
    public Stream? Open(string path)
    {
        string file = Path.Combine(folder, path);
        return File.Exists(file) ? File.OpenRead(file) : null;
    }
}
