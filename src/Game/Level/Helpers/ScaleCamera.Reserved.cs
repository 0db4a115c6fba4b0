using Engine;

namespace Quor_Common;

/// <summary>Shows so much of the scene from left to right, whatever the screen.</summary>
public sealed class ScaleCamera : Component
{
    private const float UsualWidth = 20;

    public float SceneWidth = UsualWidth;

    protected override void EachFrameLate() => Node.Scene!.ViewZoom = UsualWidth / SceneWidth;
}
