namespace Quor_Common;

/// <summary>What happens by itself after a step, a close-up or a panel is finished. ZS is a close-up, IP a panel.</summary>
public enum DoNextOnComplete
{
    Nothing,

    CloseZS,
    OpenZS,

    CloseIP,
    OpenIP,

    /// <summary>Allows the object's next step to be played.</summary>
    CanDoNextAnim,
}
