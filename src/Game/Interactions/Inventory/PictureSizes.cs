using Engine;

namespace Quor_Common;

internal static class PictureSizes
{
    /// <summary>Scales a picture so that its longer side has this length, in canvas units. Does nothing if it shows no art.</summary>
    public static void Fit(this Picture picture, float longest)
    {
        if (picture.Art is { Size: var size } && Math.Max(size.X, size.Y) > 0)
            picture.Node.Size = size * (longest / Screen.CanvasPerUnit / Math.Max(size.X, size.Y));
    }
}
