namespace Quor_Common;

/// <summary>Decorative effects that an object can show, such as when it is tapped: see <see cref="ObjectClickEffects"/>. DoScale shows nothing.</summary>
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
