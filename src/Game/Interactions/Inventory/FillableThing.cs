using Engine;

namespace Quor_Common;

/// <summary>
/// A thing in the scene that can be collected and then be completed in its panel, such as a frame that needs its glass. If the player drops a missing part on
/// the thing while that still lies in the scene, the thing is collected, and the part is used. Added by the <see cref="InventoryObjectManager"/>.
/// </summary>
public sealed class FillableThing : LevelPart, IThingUser, IPointerDrop
{
    private InventoryObjectCollectable _piece = null!;

    public InventoryObjects Kind { get; private set; } = null!;

    /// <summary>Adds the component to the button of a thing, if its kind has a panel with objects that need other things.</summary>
    /// <param name="panels">The panels of the level; null if it has none.</param>
    internal static void AddTo(InventoryObjectCollectable piece, InventoryObjects kind, InnerPanelManager? panels)
    {
        if (panels?.FindInnerPanel(kind)?.InnerPanel?.Find<AnimatedObject>() != null)
            piece.TriggerButton?.Node.Add(new FillableThing { _piece = piece, Kind = kind });
    }

    public bool AcceptsNow(InventorySlot slot) => _piece is { CanClick: true, IsCollected: false }
        && slot.FindUsers(BaseLevelManager.InnerPanelManager?.FindInnerPanel(Kind)?.InnerPanel).Any();

    public Node PlaceFor(InventorySlot slot) => Node;

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<InventorySlot>() is { IsLifted: true, Tray: { } tray } slot && AcceptsNow(slot))
            tray.Hand.PutInto(this, slot);
    }
}
