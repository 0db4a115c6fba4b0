using Engine;

namespace Quor_Common;

/// <summary>An object that can't use any thing from the inventory, but has a remark of its own about things that are dropped on it.</summary>
public sealed class DropAnswer : Component, IPointerDrop
{
    /// <summary>Raised when a thing is dropped here, to show the remark. If the scene binds nothing to it, one of the shared remarks is shown.</summary>
    public SceneEvent OnDropped = new();

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<InventorySlot>() is { IsLifted: true } slot)
            Answer(slot);
    }

    /// <summary>Shows the remark, and notes that in the thing's slot.</summary>
    internal void Answer(InventorySlot slot)
    {
        slot.IsAnswered = OnDropped.HasListeners;
        OnDropped.Raise();
    }
}
