using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Shows a remark when the player taps something in a room that had a close-up, but can't be opened any more. It is often still drawn, and would otherwise seem
/// to ignore the tap.
/// </summary>
public sealed class FinishedCloseUps : LevelPart
{
    private const float MaxWidth = 15; // In units. What was wider, such as water that filled the room, isn't drawn any more.

    private readonly HashSet<ZoomShots> _seen = []; // Close-ups whose button was shown at least once.

    private List<ZoomShots> All => BaseLevelManager.ZoomShotManager?.ZoomShots ?? [];

    /// <summary>Whether the player could touch a room now: no view and no dialogue lies over it, and nothing blocks touches.</summary>
    private bool IsRoomFree =>
        BaseLevelManager is { CanShowHint: true, IsInZoomShot: false, IsInInnerPanel: false, IsCovered: false, FullScreenCanvas.IsOn: false } level
        && level.TaskManager?.LevelPhone.LevelPhoneCanvas is not { IsShown: true } && !DialogueStage.WasJustShown;

    protected override void Created() => AddShown(); // Before a saved game hides the buttons that aren't needed any more.

    protected override void EachFrame()
    {
        AddShown();
        if (App.Pointer.Lifted is not { IsDragging: false } finger || !IsRoomFree || !IsInRoom(finger.Hit)
            || !IsNothing(App.Pointer.HandlerAt(finger.Position)))
            return;
        if (All.Exists(shot => _seen.Contains(shot) && IsFinished(shot) && Covers(shot.TriggerButton!, finger.Position)))
            BaseLevelManager.ShowAlphaText("CloseUp_Done");
    }

    private void AddShown()
    {
        foreach (ZoomShots shot in All)
        {
            if (shot.TriggerButton is { Node.IsOn: true })
                _seen.Add(shot);
        }
    }

    private static bool IsFinished(ZoomShots shot) =>
        shot.TriggerButton is { Node: { Parent.IsShown: true } } opener && (!opener.Node.IsOn || !opener.Interactable);

    /// <summary>Whether nothing answers a tap on this object.</summary>
    private bool IsNothing(Node? touched) => touched == null || touched.Get<IPointerGround>() != null
        || All.Exists(shot => shot.TriggerButton?.Node == touched && IsFinished(shot));

    /// <summary>Whether an object lies in a room, or is null. False for what lies over the room, such as the inventory or the window of a puzzle.</summary>
    private bool IsInRoom(Node? touched) => InventoryObjectManager.OutermostOf(touched) is not { } outermost
        || BaseLevelManager.BGs.Concat(BaseLevelManager.ZoomShots).Any(part => part.IsWithin(outermost));

    private static bool Covers(Button opener, Vector2 place) => opener.Bounds.Width < MaxWidth * Screen.CanvasPerUnit
        && opener.Bounds.Contains(Box.FromUnits(opener.Node.FromScreenToLocal(place)));
}
