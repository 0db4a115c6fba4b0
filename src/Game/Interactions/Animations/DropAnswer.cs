using Engine;

namespace Quor_Common;

/// <summary>Something that has no use for anything, and says so.</summary>
public sealed class DropAnswer : Component, IPointerDrop
{
    public SceneEvent OnDropped = new();

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<InventorySlot>() is not { IsLifted: true } slot)
            return;
        slot.IsAnswered = OnDropped.HasListeners;
        OnDropped.Raise();
    }
}
