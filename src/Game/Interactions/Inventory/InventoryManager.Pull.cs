using System.Numerics;
using Engine;

namespace Quor_Common;

// Collecting a thing by dragging it. The thing then stays under the finger, so that the player can drop it where it belongs in the same drag.
public sealed partial class InventoryManager
{
    private const float PullDistance = 1; // In units. A shorter drag only collects the thing: it can be a click by an unsteady hand.

    private (InventoryItem Item, Finger Finger)? _pulled; // The thing that was just collected by a drag, until the finger has moved far enough or was lifted.

    /// <summary>Called when the player has collected a thing. If they did so by dragging it, it will follow the finger as soon as that has moved further.</summary>
    internal void OnCollectedByPlayer(InventoryItem item)
    {
        if (App.Pointer.Fingers is [{ IsDragging: true, Dragged: null } finger] && item.InventorySlot.InventoryObject is { HasInnerPanel: false })
            _pulled = (item, finger);
    }

    /// <summary>Lets the thing in <see cref="_pulled"/> follow its finger, as if the player had dragged it out of the inventory. Called each frame.</summary>
    private void FollowPull()
    {
        if (_pulled is not var (item, finger))
            return;
        if (!App.Pointer.Fingers.Contains(finger) || IsCovered)
        {
            _pulled = null;
            return;
        }

        if (Vector2.Distance(finger.Start, finger.Position) < PullDistance)
            return;
        _pulled = null;
        InventoryObjectManager?.FinishArrival(item);
        InventorySlot slot = item.InventorySlot;
        if (!slot.TryMoveToFront(item))
            return;
        finger.Dragged = slot.Node;
        BeginDrag(slot, finger);
    }

    /// <summary>Whether a drag of the slot's thing began in the scene, where it has collected the thing.</summary>
    private static bool IsPull(InventorySlot slot, Finger finger) => finger.Hit?.IsWithin(slot.Node) != true;

    /// <summary>Whether an object where the finger is needs the slot's thing, now or later, or the level has its own remark about dropping it there.</summary>
    private bool IsAnsweredAt(InventorySlot slot, Finger finger) =>
        HasDropLine(slot, finger) || BaseLevelManager.InventoryObjectManager?.IsNeededAt(slot, finger.Position) == true;
}
