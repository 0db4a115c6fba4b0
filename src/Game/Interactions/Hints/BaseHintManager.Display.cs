// Shows a hint that is free or was paid for: brings its place into view, points at it, and lets a hand show where a thing is used.
using System.Numerics;
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    private const float LastPlaceForHand = 8.5f; // Further to the right, most of the pointer's hand would lie outside of the screen.

    private Node? _pointedAt; // The pointer follows it.
    private Routine? _handMovement;

    /// <summary>Shows the hint with the id <see cref="HintIndex"/>. Called when it is free or was paid for.</summary>
    public virtual void OnHint()
    {
        if (GetHintClueObject(HintIndex) is not { } hint)
            return;
        IsShowingHint = true;
        if (FindPressable(TargetOf(hint)) is { } way)
            IsRedirect = !way.IsShown || IsCovered(way);
        ZoomOutIfNeeded(hint);
        if (IsNewHint && IsAlternateHint)
        {
            ShowExplainedHint(hint, dynamicOrderList[NewHintIndex]);
        }
        else if (WayToPuzzle(hint) is { } opener)
        {
            if (ViewOnWayTo(hint) is var (toPuzzle, _))
                SetShown(toPuzzle); // In the puzzle's room, the same pointer is free, too.
            ChangeBGIfNeeded(hint);
            PointAt(FindPressable(opener));
        }
        else if (hint.HasNewSolvingHint && IsAlternateHint)
        {
            hint.CustomSolvingHintInterChnageId++;
            AddSolvinCustomHintHints(hint.UniqueID, hint.CustomSolvingHintInterChnageId);
            OnShowHintTypeSolving(hint);
        }
        else
        {
            if (!hint.IsShown && FirstInside(hint) is { } first)
                SetShown(first); // The hint only shows where to look, so the player needn't pay again for what is there.
            SetShown(hint); // Until it is done, it can be shown again for free.
            if (HintOfCover(hint) is { } cover)
                SetShown(cover); // Both point at the same object now, so the player needn't pay for the other one.
            ChangeBGIfNeeded(hint);
            ByKind(hint.HintType, OnShowHintTypeBG, OnShowHintTypeZoomShot, OnShowHintTypeInventory, OnShowHintTypeInnerPanel,
                OnShowHintTypeDirectCollect, OnShowHintTypeSolving, OnShowHintTypeCustom)?.Invoke(hint);
        }
    }

    // How a hint is shown, for each type. Levels can override them.
    public virtual void OnShowHintTypeBG(HintClueObjects currentHint) => PointAt(FindPressable(currentHint.Button?.Node));

    public virtual void OnShowHintTypeZoomShot(HintClueObjects currentHint) => PointAt(FindPressable(currentHint.Button?.Node));

    public virtual void OnShowHintTypeDirectCollect(HintClueObjects currentHint) => PointAt(FindPressable(currentHint.Button?.Node));

    public virtual void OnShowHintTypeInventory(HintClueObjects currentHint)
    {
        Node? target = TargetOf(currentHint);
        if (FindPressable(target) is { } way && way != target)
            PointAt(way); // The place where the thing is used lies in a close-up or panel that must be opened first.
        else if (ShowSlot(currentHint))
            DisplayHandHint(currentHint);
    }

    public virtual void OnShowHintTypeInnerPanel(HintClueObjects currentHint)
    {
        if (currentHint.InventoryObjectUniqueID == -1)
            PointAt(FindPressable(currentHint.Button?.Node));
        else
            ShowSlot(currentHint);
    }

    public virtual void OnShowHintTypeSolving(HintClueObjects currentHint)
    {
        if (currentHint.Lock is { } frame)
            frame.ShowHelp();
        else
            PointAt(FindPressable(currentHint.Button?.Node));
    }

    public virtual void OnShowHintTypeCustom(HintClueObjects currentHint) => PointAt(FindPressable(currentHint.Button?.Node));

    /// <summary>
    /// Goes to the room of a hint. If the player is there already, or the hint has no room or points at the inventory, closes the open close-up or panel. Does
    /// nothing unless <see cref="IsRedirect"/> is set, and resets that.
    /// </summary>
    public void ChangeBGIfNeeded(HintClueObjects hint)
    {
        if (!IsRedirect)
            return;
        IsRedirect = false;
        int background = RoomFor(hint);
        if (background != -1 && background != BaseLevelManager.CurrentBGIndex)
        {
            BaseLevelManager.ChangeToBG(background, false);
        }
        else if (BaseLevelManager.IsInZoomShot)
        {
            BaseLevelManager.RevertQuorScrollRectScale();
            BaseLevelManager.ZoomShotManager?.CloseAllZoomShots(false);
        }
        else if (BaseLevelManager.IsInInnerPanel)
        {
            BaseLevelManager.RevertQuorScrollRectScale();
            BaseLevelManager.InnerPanelManager?.CloseCurrentInnerPanel(false);
        }
    }

    /// <summary>Whether the player can see a point of the screen well: it isn't at an edge, nor under the buttons in the corners.</summary>
    /// <param name="point">0,0 is the lower left corner of the screen, 1,1 the upper right one.</param>
    public static bool CheckIfInsideViewport(Vector2 point) => point.Y switch
    {
        > 0.2f and < 0.8f => point.X is > 0.15f and < 0.95f,
        >= 0.05f and <= 0.2f => point.X is > 0.25f and < 0.8f,
        >= 0.8f and <= 0.95f => point.X is >= 0.3f and <= 0.8f,
        _ => false,
    };

    /// <summary>Shows the pointer at a place in the world.</summary>
    /// <param name="z">Not used.</param>
    public void DisplayHintAt(float x, float y, float z = 0)
    {
        if (_isPreview)
            return;
        _pointedAt = null;
        ShowHintGameObject();
        PlacePointer(HintGameObject, new Vector2(x, y));
    }

    /// <summary>Puts the pointer of a hint at a place in the world. Near the right edge of the screen, its hand comes from the left.</summary>
    internal static void PlacePointer(Node? pointer, Vector2 place)
    {
        pointer?.WorldPosition = place;
        pointer?.Scale = new Vector2(place.X > LastPlaceForHand ? -1 : 1, 1);
    }

    public void ShowZoomShotCloseButton() => PointAt(BaseLevelManager.ZoomShotManager?.ZoomShotFramePanel.closeButton?.Node);

    public void ShowInnerPanelCloseButton() => PointAt(BaseLevelManager.InnerPanelManager?.InnerPanelFrame.closeButton?.Node);

    /// <summary>Lets the hand glide to where the hint's thing is used, twice. It begins at <see cref="InitialPosition"/>, which must be set before.</summary>
    public void DisplayHandHint(HintClueObjects hint) => MoveHandTo(DropPlaceOf(hint)?.WorldPosition ?? Vector2.Zero);

    /// <summary>Returns the object to which the hand glides when it shows where a hint's thing is used. Null if there is none.</summary>
    public Node? DropPlaceOf(HintClueObjects hint) => StepOf(hint)?.HintPlace ?? StepOf(hint)?.Place ?? TargetOf(hint);

    /// <summary>
    /// Lets the hand glide between two points of the world, twice. Shows a player who has found the first thing that things are dragged out of the inventory.
    /// </summary>
    internal void ShowDragging(Vector2 slot, Vector2 final)
    {
        InitialPosition = slot;
        MoveHandTo(final);
    }

    /// <summary>
    /// Lets the hand (<see cref="HandGameObject"/>) glide from <see cref="InitialPosition"/> to a point of the world, twice. Then hides the hand, and the
    /// pointer that marks the hint.
    /// </summary>
    /// <returns>The routine that does this. The caller has to run it.</returns>
    public IEnumerator<Wait?> MoveCursorObject(Vector2 final)
    {
        ShowHandGameObject();
        for (int round = 0; round < 2; round++)
        {
            for (float time = 0; time < HandGlideDuration; time += Time.Delta)
            {
                HandGameObject?.WorldPosition = Vector2.Lerp(InitialPosition, final, Ease.InOutSine.At(time / HandGlideDuration));
                yield return null;
            }
        }

        HideHintGameObject();
    }

    public void ShowHintGameObject() => HintGameObject?.Show();

    /// <summary>Hides the marks that show a hint: the pointer (<see cref="HintGameObject"/>) and the gliding hand (<see cref="HandGameObject"/>).</summary>
    public void HideHintGameObject()
    {
        HintGameObject?.Hide();
        _pointedAt = null;
        if (_handMovement is not { IsRunning: true })
            return;
        _handMovement.Stop();
        HideHandGameObject();
    }

    public void ShowHandGameObject() => HandGameObject?.Show();

    public void HideHandGameObject() => HandGameObject?.Hide();

    /// <summary>
    /// Moves the pointer with the object that it points at, and hides it when that object is hidden. Also updates the price on the hint button.
    /// </summary>
    protected override void EachFrameLate()
    {
        UpdateNextPrice();
        if (_pointedAt == null)
            return;
        if (_pointedAt.IsShown)
            PlacePointer(HintGameObject, _pointedAt.WorldPosition);
        else
            HideHintGameObject();
    }

    /// <summary>Shows the pointer at an object and lets it follow the object. Null does nothing.</summary>
    protected void PointAt(Node? target)
    {
        if (target == null || _isPreview)
            return;
        DisplayHintAt(target.WorldPosition.X, target.WorldPosition.Y);
        _pointedAt = target;
    }

    private void MoveHandTo(Vector2 final)
    {
        _handMovement?.Stop();
        _handMovement = Run(MoveCursorObject(final));
    }

    /// <summary>Scrolls the inventory to the hint's thing, and points at it.</summary>
    /// <returns>False if the thing isn't in the inventory.</returns>
    private bool ShowSlot(HintClueObjects hint)
    {
        if (BaseLevelManager.InventoryManager is not { } bar
            || BaseLevelManager.InventoryObjectManager?.FindInventoryObject(hint.InventoryObjectUniqueID)?.InventorySlot
            is not { CurrentSlotIndex: not -1 } slot)
            return false;
        NormalizedPosition = 1 - slot.CurrentSlotIndex / (float)Math.Max(1, bar.GetTotalInventoryUI());
        bar.ScrollTo(slot);
        InitialPosition = slot.Node.WorldPosition;
        PointAt(slot.Node);
        return true;
    }

    /// <summary>If the player has zoomed into the room, shows the whole room again, unless the hint can be seen well as it is.</summary>
    private void ZoomOutIfNeeded(HintClueObjects hint)
    {
        if (!BaseLevelManager.HasBGPinchZoom || BaseLevelManager.IsInZoomShot || BaseLevelManager.IsInInnerPanel)
            return;
        if (hint.HintType == HintType.Inventory || hint.Button is not { } button
            || !CheckIfInsideViewport((App.Screen.ToCanvas(button.Node.WorldPosition) / App.Screen.Size - Vector2.UnitY) * new Vector2(1, -1))
            || LiesUnderTray(button.Node))
            BaseLevelManager.RevertQuorScrollRectScale();
    }

    /// <summary>Whether the inventory, or anything else that is no part of a room, covers an object.</summary>
    private bool LiesUnderTray(Node thing) =>
        App.Pointer.At(thing.ToScreen(thing.WorldPosition)) is { } over && !BaseLevelManager.BGs.Any(over.IsWithin);
}
