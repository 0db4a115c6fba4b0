using NVorbis;

namespace Engine;

/// <summary>A sound in memory. It can be played at once: an Ogg file is decoded when it is first heard, in the background and faster than it plays.</summary>
public sealed class SoundClip
{
    private const int ChunkSamples = 16384; // Samples that are decoded at a time.

    private readonly Lazy<Task> _decoding;
    private short[] _samples = []; // Left and right in turn. Half the memory of float, and as good as the files.
    private int _ready;

    /// <param name="ogg">A whole Ogg Vorbis file.</param>
    /// <exception cref="InvalidDataException">The file is no Ogg Vorbis file, or is damaged.</exception>
    public SoundClip(string name, byte[] ogg)
    {
        Name = name;
        (Rate, Length) = OggHeader.Read(name, ogg);
        _decoding = new Lazy<Task>(() => Task.Run(() => Decode(ogg)));
    }

    /// <summary>Makes a sound of computed samples, left and right in turn.</summary>
    public SoundClip(string name, int rate, ReadOnlySpan<float> samples)
    {
        (Name, Rate, Length, _ready) = (name, rate, samples.Length / 2, samples.Length / 2);
        _decoding = new Lazy<Task>(Task.CompletedTask);
        _samples = new short[Length * 2];
        Store(samples[..(Length * 2)], 0);
    }

    public string Name { get; }
    public double Seconds => (double)Length / Rate;

    /// <summary>Samples a second, for left and right each.</summary>
    internal int Rate { get; }

    /// <summary>Number of samples, for left and right each.</summary>
    internal int Length { get; }

    /// <summary>Number of samples, for left and right each, that are decoded by now. Reading this for the first time begins the decoding.</summary>
    internal int Ready
    {
        get
        {
            _ = _decoding.Value;
            return Volatile.Read(ref _ready);
        }
    }
    internal ReadOnlySpan<short> Samples => _samples;

    public static SoundClip Load(string path) => new(Path.GetFileNameWithoutExtension(path), File.ReadAllBytes(path));

    /// <summary>Waits until the whole clip is decoded, and returns it.</summary>
    internal SoundClip Complete()
    {
        _decoding.Value.Wait();
        return this;
    }

    private void Decode(byte[] ogg)
    {
        int at = 0;
        _samples = new short[Length * 2];
        try
        {
            using var reader = new VorbisReader(new MemoryStream(ogg, writable: false), closeOnDispose: true);
            int channels = reader.Channels;
            float[] heard = new float[ChunkSamples / channels * channels], stereo = new float[heard.Length / channels * 2];

            // The reader may return samples beyond the length that the file names. They would be heard in loops, so they are left out.
            while (at < Length && reader.ReadSamples(heard, 0, Math.Min(heard.Length, (Length - at) * channels)) is > 0 and var count)
            {
                count /= channels;
                for (int i = 0; i < count; i++)
                    (stereo[i * 2], stereo[i * 2 + 1]) = (heard[i * channels], heard[i * channels + Math.Min(1, channels - 1)]);
                Store(stereo.AsSpan(0, count * 2), at * 2);
                Volatile.Write(ref _ready, at += count);
            }
        }
        catch (Exception error) // Damaged files make the decoder throw many kinds of exceptions.
        {
            Log.Write($"The sound '{Name}' is damaged after {at / (double)Rate:0.0} seconds: {error.Message}");
        }

        Volatile.Write(ref _ready, Length); // What couldn't be decoded is silence.
    }

    private void Store(ReadOnlySpan<float> samples, int at)
    {
        for (int i = 0; i < samples.Length; i++)
            _samples[at + i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
    }
}
