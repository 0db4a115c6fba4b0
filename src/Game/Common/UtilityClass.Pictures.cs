using Engine;
using SkiaSharp;

namespace Zeph;

/// <summary>Pictures, and how they move.</summary>
public static partial class UtilityClass
{
    public static AnimationClip? FindAnimation(Animator animator, string name) => animator.Clip(name);

    /// <summary>For pictures that came from outside. They turn around their middle, as all do.</summary>
    public static Art TextureToSprite(SKImage texture) => new("", texture);

    public static void SetAlpha(CanvasGroup? group, float alpha) => group?.Alpha = alpha;
}
