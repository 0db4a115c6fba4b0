namespace Quor_Common;

/// <summary>What a hint is about. This decides how it is shown.</summary>
public enum HintType
{
    Nothing,

    /// <summary>A button in the room.</summary>
    BG,

    /// <summary>A button in a close-up, or one that opens a close-up.</summary>
    ZoomShot,

    /// <summary>A thing in the inventory that can be used now. A hand shows where.</summary>
    Inventory,

    /// <summary>A panel: the thing in the inventory that opens it, or its button in the room.</summary>
    InnerPanel,

    /// <summary>A thing that can be picked up.</summary>
    DirectCollect,

    /// <summary>A lock or puzzle. Shows the puzzle's own hint page.</summary>
    Solving,

    /// <summary>Shown as the level's own hint manager decides, or else like a button.</summary>
    Custom,
}
