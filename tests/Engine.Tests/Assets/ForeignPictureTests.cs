using SkiaSharp;

namespace Engine.Tests.Assets;

public sealed class ForeignPictureTests
{
    /// <summary>Other players and web servers may send anything in place of a picture.</summary>
    [Fact]
    public void Data_that_is_no_picture_or_too_large_is_read_as_null()
    {
        SKImage picture = Art.Read("friend", File(60, 40))!.Image;
        Assert.Equal((60, 40), (picture.Width, picture.Height));
        Assert.Null(Art.Read("giant", File(9000, 2)));
        Assert.Null(Art.Read("page", "<html>"u8.ToArray()));
        Assert.Null(Art.Read("nothing", []));
    }

    private static byte[] File(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
