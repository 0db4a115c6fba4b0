using Engine;

namespace Quor_Common;

// Players needn't wait for a movement that can be ended at once: a touch ends it, and meets what comes afterwards.
public sealed partial class BaseLevelManager
{
    /// <summary>
    /// Called before each touch. Ends a change of rooms if the old one can hardly be seen any more, and the movement of a close-up or panel that the player has
    /// opened or closed. A touch on the inventory ends all of them: whoever takes a thing knows already where it belongs.
    /// </summary>
    private void FinishMovements()
    {
        if (FullScreenCanvas is not { IsOn: true } || App.Pointer.Position is not { } place)
            return;
        bool isForInventory = App.Pointer.AimedAt(place)?.FindAbove<InventorySlot>() != null;
        if (isForInventory || RoomCurtain is not { Alpha: < 0.5f })
            FinishChangeOfRoom();
        ZoomShotManager?.FinishTransition(isForInventory);
        InnerPanelManager?.FinishTransition(isForInventory);
        App.RefreshDisplay();
    }
}
