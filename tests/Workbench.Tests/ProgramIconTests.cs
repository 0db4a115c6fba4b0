using System.Buffers.Binary;
using System.Text;
using SkiaSharp;
using Workbench.Publish;

namespace Workbench.Tests;

/// <summary>The program's icon files. Windows and macOS show no icon at all if a single number in the tables of such a file is wrong.</summary>
public sealed class ProgramIconTests
{
    private readonly ProgramIcon _icon = new(ProjectFolder.Find());

    [Fact]
    public void Every_picture_has_the_place_and_the_size_that_the_tables_say()
    {
        byte[] windows = _icon.ForWindows();
        int count = BitConverter.ToUInt16(windows, 4);
        for (int row = 6; row < 6 + (16 * count); row += 16)
            Check(windows.AsSpan(BitConverter.ToInt32(windows, row + 12), BitConverter.ToInt32(windows, row + 8)), windows[row] == 0 ? 256 : windows[row]);

        byte[] mac = _icon.ForMac();
        Assert.Equal(mac.Length, BinaryPrimitives.ReadInt32BigEndian(mac.AsSpan(4)));
        var sizes = new Dictionary<string, int> { ["ic11"] = 32, ["ic12"] = 64, ["ic07"] = 128, ["ic08"] = 256, ["ic09"] = 512, ["ic10"] = 1024 };
        for (int at = 8; at < mac.Length;)
        {
            int length = BinaryPrimitives.ReadInt32BigEndian(mac.AsSpan(at + 4));
            Check(mac.AsSpan(at + 8, length - 8), sizes[Encoding.ASCII.GetString(mac, at, 4)]);
            at += length;
        }
    }

    private static void Check(ReadOnlySpan<byte> picture, int size)
    {
        using var read = SKBitmap.Decode(picture);
        Assert.Equal((size, size), (read.Width, read.Height));
    }
}
