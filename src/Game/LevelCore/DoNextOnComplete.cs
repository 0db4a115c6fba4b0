namespace Quor_Common;

/// <summary>What happens by itself after a step, a close-up or a panel is finished. ZS is a close-up, IP a panel.</summary>
public enum DoNextOnComplete
{
    Nothing,

    CloseZS,
    OpenZS,

    CloseIP,
    OpenIP,

    /// <summary>
    /// After a step of an object: allows the next step of this object. If that is one that starts by itself, it starts now. After a close-up or panel: does
    /// nothing.
    /// </summary>
    CanDoNextAnim,
}
