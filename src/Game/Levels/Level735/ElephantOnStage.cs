using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// The elephant as the player sees her from the stage. If the thing that she waits for is dropped on her there, the player is brought in front of the stage,
/// where she takes it.
/// </summary>
public sealed class ElephantOnStage : LevelPart, IThingUser, IPointerDrop
{
    private const int InFrontOfStage = 2; // Index of the room.

    /// <summary>The elephant in the room in front of the stage.</summary>
    public AnimationController Elephant = null!;

    public bool AcceptsNow(InventorySlot slot) => Elephant.AcceptsNow(slot);

    public Node PlaceFor(InventorySlot slot) => Node;

    public void OnPointerDrop(Finger finger)
    {
        if (finger.Dragged?.Get<InventorySlot>() is not { IsLifted: true } slot || !AcceptsNow(slot))
            return;
        BaseLevelManager.ChangeToBG(InFrontOfStage, useEffect: false);
        Elephant.OnPointerDrop(finger);
    }
}
