using NVorbis;

namespace Engine;

/// <summary>A sound in memory. It can be played at once: an Ogg file is decoded when it is first heard, in the background and far faster than it plays.</summary>
public sealed class SoundClip
{
    private const int Piece = 16384; // Samples decoded between two reports.

    private readonly Lazy<Task> _decoding;
    private short[] _samples = []; // Left and right in turn. Half the memory of float, and as good as the files.
    private int _ready;

    /// <param name="ogg">A whole Ogg Vorbis file.</param>
    /// <exception cref="InvalidDataException">It isn't one.</exception>
    public SoundClip(string name, byte[] ogg)
    {
        Name = name;
        (Rate, Length) = OggHeader.Read(name, ogg);
        _decoding = new Lazy<Task>(() => Task.Run(() => Decode(ogg)));
    }

    /// <summary>A sound that was computed: left and right in turn.</summary>
    public SoundClip(string name, int rate, ReadOnlySpan<float> samples)
    {
        (Name, Rate, Length, _ready) = (name, rate, samples.Length / 2, samples.Length / 2);
        _decoding = new Lazy<Task>(Task.CompletedTask);
        _samples = new short[Length * 2];
        Store(samples[..(Length * 2)], 0);
    }

    public string Name { get; }
    public double Seconds => (double)Length / Rate;

    /// <summary>Samples a second, and how many there are on each side.</summary>
    internal int Rate { get; }
    internal int Length { get; }

    /// <summary>How much of it is decoded. Asking begins it.</summary>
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

    /// <summary>Waits until all of it is decoded.</summary>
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
            float[] heard = new float[Piece / channels * channels], stereo = new float[heard.Length / channels * 2];

            // The reader goes on beyond the end, which would spoil loops: the file's own length counts.
            while (at < Length && reader.ReadSamples(heard, 0, Math.Min(heard.Length, (Length - at) * channels)) is > 0 and var count)
            {
                count /= channels;
                for (int i = 0; i < count; i++)
                    (stereo[i * 2], stereo[i * 2 + 1]) = (heard[i * channels], heard[i * channels + Math.Min(1, channels - 1)]);
                Store(stereo.AsSpan(0, count * 2), at * 2);
                Volatile.Write(ref _ready, at += count);
            }
        }
        catch (Exception error) // The decoder meets damage in many ways.
        {
            Log.Write($"The sound '{Name}' is damaged after {at / (double)Rate:0.0} seconds: {error.Message}");
        }

        Volatile.Write(ref _ready, Length); // A damaged rest is silence.
    }

    private void Store(ReadOnlySpan<float> samples, int at)
    {
        for (int i = 0; i < samples.Length; i++)
            _samples[at + i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
    }
}
