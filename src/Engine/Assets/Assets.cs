using System.Text.Json;
using SkiaSharp;

namespace Engine;

/// <summary>Finds pictures, sounds and other files by name in all mounted sources. If several have the name, the one that was mounted last counts.</summary>
public sealed partial class Assets
{
    /// <summary>
    /// How many bytes the pixels of all pictures from the game's content may take. Beyond that, hidden pictures that were unused for longest are released.
    /// </summary>
    internal const long MaxPictureBytes = 200_000_000;

    private readonly List<Mounted> _mounted = [];
    private readonly Lock _lock = new(); // Scenes are built on other threads.

    public void Mount(IAssetSource source)
    {
        var mounted = new Mounted(source);
        lock (_lock)
        {
            _mounted.Insert(0, mounted);
            _sounds.Clear(); // The new source may have another sound of the same name.
        }
    }

    /// <summary>Removes a source, and frees the pixels of its pictures.</summary>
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

    /// <summary>Reads a whole file; null if there is no such file.</summary>
    public byte[]? Read(string path)
    {
        using Stream? file = Open(path);
        if (file == null)
            return null;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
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

    /// <summary>
    /// Frees the pixels of all pictures from the game's content, except for those in <paramref name="held"/>. They are read again when they are needed.
    /// </summary>
    internal void ReleaseAllBut(HashSet<Art> held)
    {
        lock (_lock)
        {
            foreach (Art art in _mounted.SelectMany(mounted => mounted.Art.Values).Where(art => !held.Contains(art)))
                art.Release();
        }
    }

    /// <summary>How many bytes the pixels of all pictures from the game's content take now.</summary>
    internal long Bytes
    {
        get
        {
            lock (_lock)
                return _mounted.Sum(mounted => mounted.Art.Values.Sum(art => art.Bytes));
        }
    }

    /// <summary>Frees the pixels of pictures, the longest unused first, until the others fit into <see cref="MaxPictureBytes"/>.</summary>
    /// <param name="shown">Pictures that are on the screen, and are never released.</param>
    /// <returns>Whether any picture was released.</returns>
    internal bool ReleaseLongestUnused(HashSet<Art> shown)
    {
        lock (_lock)
        {
            long over = Bytes - MaxPictureBytes;
            bool hasReleased = false;
            foreach (Art art in _mounted.SelectMany(mounted => mounted.Art.Values)
                .Where(art => art.Bytes > 0 && !shown.Contains(art)).OrderBy(art => art.LastUsed).ToArray())
            {
                if (over <= 0)
                    break;
                over -= art.Bytes;
                art.Release();
                hasReleased = true;
            }

            return hasReleased;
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
                Art[entry.Name] = new Art(entry, () => Read(entry));
        }

        public void Release()
        {
            foreach (Art art in Art.Values)
                art.Release();
        }

        /// <summary>
        /// Reads the pixels of a picture. If its file is damaged or missing, returns an empty picture, so that the game can go on, and writes to the log.
        /// </summary>
        private SKImage Read(ArtEntry entry)
        {
            try
            {
                return Decode(entry.File);
            }
            catch (Exception trouble) // Each kind of damage makes the decoder throw another one.
            {
                Log.Write($"The picture {entry.Name} can't be read: {trouble.Message}");
                using var empty = new SKBitmap(1, 1);
                empty.Erase(SKColors.Transparent);
                return SKImage.FromBitmap(empty);
            }
        }

        private SKImage Decode(string file)
        {
            using Stream stream = Source.Open(file) ?? throw new FileNotFoundException($"no file {file}");
            using SKData data = SKData.Create(stream);
            using SKCodec codec = SKCodec.Create(data) ?? throw new InvalidDataException($"{file} is no picture");

            // Decoded now, not while a frame is drawn; and directly into the bitmap, which takes a third of the time.
            bool isOpaque = codec.Info.AlphaType == SKAlphaType.Opaque;
            using var picture = new SKBitmap(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
            SKCodecResult result = codec.GetPixels(picture.Info, picture.GetPixels());
            if (result != SKCodecResult.Success)
                throw new InvalidDataException($"{file} can't be read: {result}");
            picture.SetImmutable(); // Or FromBitmap would copy the pixels.
            return SKImage.FromBitmap(picture);
        }
    }
}

/// <summary>Reads the built content of a bundle from a folder, such as <c>build/content/716</c>.</summary>
public sealed class AssetFolder(string folder) : IAssetSource
{
    public Stream? Open(string path)
    {
        string file = Path.Combine(folder, path);
        return File.Exists(file) ? File.OpenRead(file) : null;
    }
}
