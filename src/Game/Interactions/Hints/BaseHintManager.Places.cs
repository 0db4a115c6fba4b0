// Finds the objects that hints point at, and the way to them.
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    /// <summary>Whether a hint has something to show now, in a room that the player can get to. If not, it must not be sold.</summary>
    private bool CanBeShown(HintClueObjects hint) => CanReach(RoomFor(hint)) && hint.HintType switch
    {
        _ when IsNewHint => FindPressable(hint.Button?.Node) != null,
        HintType.Nothing => false,
        HintType.Inventory => HasThing(hint) && (StepOf(hint) is not { } step || (step.CanDragDrop && FindPressable(step.Place ?? TargetOf(hint)) != null)),
        HintType.InnerPanel when hint.InventoryObjectUniqueID != -1 => HasThing(hint),
        HintType.Solving when WayToPuzzle(hint) is { } way => FindPressable(way) != null,
        HintType.Solving => FindPressable(hint.Button?.Node) != null || hint.Lock != null || IsOverridden(OnShowHintTypeSolving),
        HintType.Custom => FindPressable(hint.Button?.Node) != null || IsOverridden(OnShowHintTypeCustom),
        // Buttons of close-ups can't be used any more when nothing is left to do there.
        _ => FindPressable(hint.Button?.Node) is { } way && way.Get<Button>() is not { Interactable: false },
    };

    /// <summary>
    /// Whether a hint only points at the way to another room. If something has to be done first to open that way, the hint points at this instead.
    /// </summary>
    private bool OnlyShowsWay(HintClueObjects hint) => hint.LeadsToRoom && FindPressable(hint.Button!.Node) == hint.Button.Node;

    /// <summary>
    /// Returns what opens the close-up or panel in which a hint's lock or puzzle lies. Null if the player is there already, or the hint isn't about one.
    /// </summary>
    private Node? WayToPuzzle(HintClueObjects hint)
    {
        for (Node? at = hint.Lock?.Node; at != null; at = at.Parent)
        {
            if (ViewOf(at) is { } view)
                return OpenViews.Contains(view) ? null : OpenerOf(view);
        }

        return null;
    }

    /// <summary>The close-up and the panel that are open now, or the closed one for which a hint is being chosen as if it were open. Can contain null.</summary>
    private CloseUpRecord?[] OpenViews => _viewAhead != null
        ? [_viewAhead]
        : [BaseLevelManager.ZoomShotManager?.OpenedZoomShot, BaseLevelManager.InnerPanelManager?.OpenedInnerPanel];

    /// <summary>Whether a hint points at what opens one of the <see cref="OpenViews"/>.</summary>
    private bool LeadsToOpenView(HintClueObjects hint) => Array.Exists(OpenViews, view => Opens(hint, view));

    /// <summary>Whether a hint points at what opens a close-up or panel: its button, or the thing in the inventory that is looked into.</summary>
    private static bool Opens(HintClueObjects hint, CloseUpRecord? view) => hint.Button != null
        ? view?.TriggerButton == hint.Button
        : view is InnerPanels panel && panel.InnerPanelHintID == hint.UniqueID;

    /// <summary>Whether a hint is about a lock or puzzle that can't be solved yet, because the player hasn't seen its clue.</summary>
    private static bool IsClueMissing(HintClueObjects hint) =>
        hint.Lock?.Wheels is { IsAllCluesViewed: false } || hint is { Clues: not [], Lock: { Wheels: null, CanShowSolvingCanvas: false } };

    /// <summary>Returns the first hint on the way to the clue for a lock or puzzle that can be shown now; null if there is none.</summary>
    private HintClueObjects? NextTowardsClue(HintClueObjects locked)
    {
        foreach (int id in locked.Clues)
        {
            HintClueObjects? hint = GetHintClueObject(id);
            for (int i = 0; i < HintClueObjects.Count && hint is { IsCompleted: false }; i++) // Limited, because hints can lead to each other.
            {
                if (CanBeShown(hint))
                    return hint;
                hint = GetHintClueObject(hint.RedirectHintID);
            }
        }

        return null;
    }

    /// <summary>Whether the thing that a hint is about is in the inventory.</summary>
    private bool HasThing(HintClueObjects hint) =>
        BaseLevelManager.InventoryObjectManager?.FindInventoryObject(hint.InventoryObjectUniqueID) is { IsInTray: true };

    /// <summary>Whether the level's own hint manager overrides this method, which shows one type of hint.</summary>
    private static bool IsOverridden(Action<HintClueObjects> display) => display.Method.DeclaringType != typeof(BaseHintManager);

    /// <summary>
    /// Returns the object that a hint is about: its button, the way to its puzzle, or the object on which its thing is used. Null if there is none.
    /// </summary>
    private Node? TargetOf(HintClueObjects hint) => hint.Button?.Node ?? WayToPuzzle(hint) ?? BaseLevelManager.AnimationManager?.Animations
        .Find(animation => animation.AnimationTypes.Exists(step => step.HintUniqueID == hint.UniqueID))?.AnimationsControllerScript?.Node;

    /// <summary>Returns the step with which the hint is done; null if there is none.</summary>
    private AnimationType? StepOf(HintClueObjects hint) =>
        BaseLevelManager.AnimationManager?.Animations.SelectMany(animation => animation.AnimationTypes)
            .FirstOrDefault(step => step.HintUniqueID == hint.UniqueID);

    /// <summary>
    /// Returns the object that the player has to press first to get to another: that object itself if it is shown, or else what covers it, or what opens the
    /// close-up or panel in which it lies. Null if it can't be reached yet. A room that isn't shown now makes no difference, because the player can go there.
    /// </summary>
    /// <param name="depth">How many objects on the way were found so far. The search ends after five, so that it can't go round in circles.</param>
    private Node? FindPressable(Node? target, int depth = 0)
    {
        for (Node? at = target; at != null; at = at.Parent)
        {
            if (at.IsOn || BaseLevelManager.BGs.Contains(at) || BaseLevelManager.ZoomShots.Contains(at))
                continue;
            return depth < 5 ? FindPressable(ViewOf(at) is { CanClick: true } view ? OpenerOf(view) : FindCover(at), depth + 1) : null;
        }

        return target;
    }

    /// <summary>Returns the index of the room in which an object lies; -1 if it lies in none.</summary>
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

    /// <summary>Whether an object lies in a room while a close-up or panel is open in front of it.</summary>
    private bool IsCovered(Node thing)
    {
        if (!BaseLevelManager.IsInZoomShot && !BaseLevelManager.IsInInnerPanel)
            return false;
        Node? at = thing;
        while (at != null && !BaseLevelManager.BGs.Contains(at) && !BaseLevelManager.ZoomShots.Contains(at))
            at = at.Parent;
        return at != null;
    }

    /// <summary>
    /// Returns the object with a step that will reveal a hidden one, such as the cloth over a key. Null if no step that can be played now does so by a tap or
    /// by itself.
    /// </summary>
    private Node? FindCover(Node hidden)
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

    /// <summary>
    /// Returns the hint for the object that covers a hint's own object, such as the coats in front of a costume. Null if nothing covers it, or if no hint is
    /// about the cover alone. Until the cover is gone, both hints point at it.
    /// </summary>
    private HintClueObjects? HintOfCover(HintClueObjects hint) => hint.Button is { } button && FindPressable(button.Node) is { } cover && cover != button.Node
        ? HintClueObjects.Find(other => other is { IsLast: true, IsCompleted: false } && other.Button?.Node == cover && ClosedViewBehind(other) == null)
        : null;

    /// <summary>Returns the close-up or panel that the player sees while this object is shown; null if there is none.</summary>
    private CloseUpRecord? ViewOf(Node node) =>
        (CloseUpRecord?)BaseLevelManager.ZoomShotManager?.ZoomShots.Find(shot => shot.ZoomShotObject == node)
        ?? BaseLevelManager.InnerPanelManager?.InnerPanels.Find(panel => panel.InnerPanel == node);

    /// <summary>
    /// Returns what the player presses to open a close-up or panel: its button, or the thing in the inventory that is looked into. Null if there is neither.
    /// </summary>
    private Node? OpenerOf(CloseUpRecord view) => view.TriggerButton?.Node
        ?? BaseLevelManager.InventoryObjectManager?.InventoryObject.Find(kind => kind.HasInnerPanel && kind.InnerPanelIDToOpen == view.UniqueID)
        ?.InventorySlot?.Node;
}
