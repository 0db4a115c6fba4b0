namespace Quor_Common;

/// <summary>How a thing in a level moves for the fun of it.</summary>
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
