using Engine;

namespace Quor_Common;

/// <summary>Where the things lie that hints point at.</summary>
public partial class BaseHintManager
{
    /// <summary>Whether there is something to see for the player's money.</summary>
    private bool CanBeShown(HintClueObjects hint) => hint.HintType switch
    {
        _ when IsNewHint => WayTo(hint.Button?.Node) != null,
        HintType.Nothing => false,
        HintType.Inventory => HasThing(hint) && StepOf(hint) is null or { CanDragDrop: true },
        HintType.InnerPanel when hint.InventoryObjectUniqueID != -1 => HasThing(hint),
        HintType.Solving => WayTo(hint.Button?.Node) != null || hint.Lock != null || IsOwn(OnShowHintTypeSolving),
        HintType.Custom => WayTo(hint.Button?.Node) != null || IsOwn(OnShowHintTypeCustom),
        _ => WayTo(hint.Button?.Node) != null,
    };

    private bool HasThing(HintClueObjects hint) => BaseLevelManager.InventoryObjectManager?.FindInventoryObject(hint.InventoryObjectUniqueID) is { IsInTray: true };

    /// <summary>The level has its own way of showing such hints.</summary>
    private static bool IsOwn(Action<HintClueObjects> display) => display.Method.DeclaringType != typeof(BaseHintManager);

    /// <summary>The hint's button, or the object on which its thing belongs.</summary>
    private Node? TargetOf(HintClueObjects hint) => hint.Button?.Node ?? BaseLevelManager.AnimationManager?.Animations
        .Find(animation => animation.AnimationTypes.Exists(step => step.HintUniqueID == hint.UniqueID))?.AnimationsControllerScript?.Node;

    /// <summary>The step that does what the hint tells.</summary>
    private AnimationType? StepOf(HintClueObjects hint) =>
        BaseLevelManager.AnimationManager?.Animations.SelectMany(animation => animation.AnimationTypes).FirstOrDefault(step => step.HintUniqueID == hint.UniqueID);

    /// <summary>
    /// What the player can press to get to a thing: the thing itself, what it lies under, or what opens the view in which it lies.
    /// None if it can't be reached yet.
    /// </summary>
    private Node? WayTo(Node? target, int depth = 0)
    {
        for (Node? at = target; at != null; at = at.Parent)
        {
            if (at.IsOn || BaseLevelManager.BGs.Contains(at) || BaseLevelManager.ZoomShots.Contains(at))
                continue;
            return depth < 5 ? WayTo(ViewOf(at) is { CanClick: true } view ? Opener(view) : CoverOf(at), depth + 1) : null;
        }

        return target;
    }

    /// <summary>The background in which something lies; -1 if it lies elsewhere.</summary>
    private int RoomOf(Node? thing)
    {
        for (Node? at = thing; at != null; at = at.Parent)
        {
            int room = Math.Max(BaseLevelManager.BGs.IndexOf(at), BaseLevelManager.ZoomShots.IndexOf(at));
            if (room != -1)
                return room;
        }

        return -1;
    }

    /// <summary>It lies in the room, behind the view that is open.</summary>
    private bool IsCovered(Node thing)
    {
        if (!BaseLevelManager.IsInZoomShot && !BaseLevelManager.IsInInnerPanel)
            return false;
        Node? at = thing;
        while (at != null && !BaseLevelManager.BGs.Contains(at) && !BaseLevelManager.ZoomShots.Contains(at))
            at = at.Parent;
        return at != null;
    }

    /// <summary>What something hidden lies under: the object that shows it once it is tapped, or by itself.</summary>
    private Node? CoverOf(Node hidden)
    {
        foreach (Animations animation in BaseLevelManager.AnimationManager?.Animations ?? [])
        {
            foreach (AnimationType step in animation.AnimationTypes)
            {
                if (!step.IsDone && (step.CanClick || step.CanPlay) && step.InteractionState.objectsToShow.Contains(hidden))
                    return step.TriggerButton?.Node ?? animation.AnimationsControllerScript?.Node;
            }
        }

        return null;
    }

    private CloseUpRecord? ViewOf(Node node) =>
        (CloseUpRecord?)BaseLevelManager.ZoomShotManager?.ZoomShots.Find(shot => shot.ZoomShotObject == node)
        ?? BaseLevelManager.InnerPanelManager?.InnerPanels.Find(panel => panel.InnerPanel == node);

    private Node? Opener(CloseUpRecord view) => view.TriggerButton?.Node
        ?? BaseLevelManager.InventoryObjectManager?.InventoryObject.Find(kind => kind.HasInnerPanel && kind.InnerPanelIDToOpen == view.UniqueID)?.InventorySlot?.Node;
}
