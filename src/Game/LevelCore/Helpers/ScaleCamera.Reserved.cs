using Engine;

namespace Quor_Common;

/// <summary>Zooms the scene so that <see cref="SceneWidth"/> units of it fit between the left and right edge of the screen.</summary>
public sealed class ScaleCamera : Component
{
    private const float UsualWidth = 20;

    public float SceneWidth = UsualWidth;

    protected override void EachFrameLate() => Node.Scene!.ViewZoom = UsualWidth / SceneWidth;
}
