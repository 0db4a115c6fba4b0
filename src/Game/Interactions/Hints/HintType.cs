namespace Quor_Common;

/// <summary>What a hint points at.</summary>
public enum HintType
{
    Nothing,

    /// <summary>A spot in the room.</summary>
    BG,

    /// <summary>Something in a close-up.</summary>
    ZoomShot,

    /// <summary>A thing in the bar, and where it belongs.</summary>
    Inventory,

    /// <summary>A thing in the bar that can be opened.</summary>
    InnerPanel,

    /// <summary>A thing to pick up.</summary>
    DirectCollect,

    /// <summary>A puzzle, which has hints of its own.</summary>
    Solving,

    /// <summary>Whatever the level makes of it.</summary>
    Custom,
}
