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

    /// <summary>
    /// A page to read, or a thing from the inventory to look into. Points at what opens it: a button in the room, or the thing in the inventory.
    /// </summary>
    InnerPanel,

    /// <summary>A thing that can be picked up.</summary>
    DirectCollect,

    /// <summary>A lock or puzzle. Shows the puzzle's own hint page.</summary>
    Solving,

    /// <summary>
    /// Points at a button, unless the level's hint manager overrides <see cref="BaseHintManager.OnShowHintTypeCustom"/>. In hidden-object games, a hand shows
    /// where to drag a thing.
    /// </summary>
    Custom,
}
