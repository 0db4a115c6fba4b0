using System.Buffers.Binary;
using System.Text;
using System.Xml.Linq;
using ArtKit;
using SkiaSharp;

namespace Workbench.Publish;

/// <summary>The game's icon in the file formats of Windows and Mac. Both hold the same picture in several sizes.</summary>
internal sealed class ProgramIcon(ProjectFolder project)
{
    private const int SmallestWithDetails = 48; // Pixels. Smaller ones are drawn from a simpler picture.
    private const int IcoHeader = 6, IcoRow = 16; // Bytes.

    private static readonly int[] _icoSizes = [16, 20, 24, 32, 40, 48, 64, 128, 256];

    private static readonly (string Name, int Size)[] _icnsSizes = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    public byte[] Largest => Draw(512);

    /// <summary>Returns an <c>.ico</c> file: a table of all pictures, then the pictures.</summary>
    public byte[] ForWindows()
    {
        byte[][] pictures = [.. _icoSizes.Select(Draw)];
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write((ushort)0);
        writer.Write((ushort)1); // An icon, not a cursor.
        writer.Write((ushort)pictures.Length);
        int place = IcoHeader + (IcoRow * pictures.Length);
        foreach ((int size, byte[] picture) in _icoSizes.Zip(pictures))
        {
            writer.Write((byte)size); // 256 is written as 0.
            writer.Write((byte)size);
            writer.Write((ushort)0); // No palette.
            writer.Write((ushort)1); // Planes.
            writer.Write((ushort)32); // Bits of a pixel.
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }

        foreach (byte[] picture in pictures)
            writer.Write(picture);
        return file.ToArray();
    }

    /// <summary>Returns an <c>.icns</c> file: one part that contains a part for each picture.</summary>
    public byte[] ForMac()
    {
        byte[] all = [.. _icnsSizes.SelectMany(size => Part(size.Name, Draw(size.Size)))];
        return Part("icns", all);
    }

    private byte[] Draw(int width)
    {
        string art = width < SmallestWithDetails ? "app-icon-small.svg" : "app-icon.svg";
        XDocument svg = SvgLoader.Load(Path.Combine(project.Content, "art", "ui", art));
        using SKBitmap picture = DrawCommand.Shrink(svg, width, times: 2);
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Returns a part of an <c>.icns</c> file: its name, the length of the whole part as a big-endian number, and its content.</summary>
    private static byte[] Part(string name, byte[] content)
    {
        byte[] length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
        return [.. Encoding.ASCII.GetBytes(name), .. length, .. content];
    }
}
