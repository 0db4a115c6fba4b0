namespace Quor_Common;

/// <summary>
/// Decorative effects of an object. <see cref="ObjectClickEffects"/> shows them at a tap, except for DoScale, which only <see cref="ObjectVisualEffects"/> has.
/// </summary>
public enum InteractionType
{
    Nothing,
    DoShakeRotation,
    DoShakeScale,
    DoShakePosition,
    DoFadeInFadeOut,
    DoScale,
    DoPunchScale,
}
