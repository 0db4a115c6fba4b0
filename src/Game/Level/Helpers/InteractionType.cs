namespace Quor_Common;

/// <summary>How an object moves that is only decoration.</summary>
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
