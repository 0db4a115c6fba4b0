using SkiaSharp;

namespace Engine.Tests.Assets;

public sealed class ForeignPictureTests
{
    /// <summary>Players and the web may send anything.</summary>
    [Fact]
    public void Only_pictures_of_a_sensible_size_are_taken()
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
