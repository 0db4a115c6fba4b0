namespace Quor_Common;

/// <summary>What follows a step, a close-up or a panel by itself.</summary>
public enum DoNextOnComplete
{
    Nothing,

    /// <summary>Close the close-up.</summary>
    CloseZS,
    OpenZS,

    /// <summary>Close the panel within a close-up.</summary>
    CloseIP,
    OpenIP,

    /// <summary>The next step may be played.</summary>
    CanDoNextAnim,
}
