namespace Quor_Common;

/// <summary>What a hint is about. This decides how it is shown.</summary>
public enum HintType
{
    Nothing,

    /// <summary>Points at a button in the room.</summary>
    BG,

    /// <summary>Points at a button in a close-up, or at one that opens a close-up.</summary>
    ZoomShot,

    /// <summary>
    /// Points at a thing in the inventory that can be used now, and a hand shows where. If that place lies in a closed close-up or panel, points at what opens
    /// it.
    /// </summary>
    Inventory,

    /// <summary>Points at what opens a panel: a button, or a thing in the inventory that the player can look into.</summary>
    InnerPanel,

    /// <summary>Points at a thing that can be picked up.</summary>
    DirectCollect,

    /// <summary>Shows the hint page of a lock or puzzle, or points at its button if <see cref="HintClueObjects.Lock"/> is null.</summary>
    Solving,

    /// <summary>
    /// Points at a button, unless the level's hint manager overrides <see cref="BaseHintManager.OnShowHintTypeCustom"/>. In hidden-object games, a hand shows
    /// where to drag a thing.
    /// </summary>
    Custom,
}
