using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// What the game must know of an Ogg Vorbis file before it is decoded. Reading just this is quick, while a decoder needs several milliseconds.
/// </summary>
/// <param name="Rate">Samples a second.</param>
/// <param name="Length">Number of samples, for left and right each.</param>
internal readonly record struct OggHeader(int Rate, int Length)
{
    private const int FirstPage = 58; // Its size in bytes: the header of the page, then that of the sound.

    public static OggHeader Read(string name, ReadOnlySpan<byte> ogg)
    {
        int lastPage = ogg.LastIndexOf("OggS"u8);
        if (ogg.Length < FirstPage || !ogg.StartsWith("OggS"u8) || !ogg[28..].StartsWith("\u0001vorbis"u8) || lastPage + 14 > ogg.Length)
            throw new InvalidDataException($"The sound '{name}' is no Ogg Vorbis file");

        int rate = BinaryPrimitives.ReadInt32LittleEndian(ogg[40..]);
        long length = BinaryPrimitives.ReadInt64LittleEndian(ogg[(lastPage + 6)..]);
        if (rate is < 1000 or > 200_000 || length < 0 || length > rate * 3600L)
            throw new InvalidDataException($"The sound '{name}' is damaged, or longer than an hour");
        return new OggHeader(rate, (int)length);
    }
}
