using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Shows the hint that was chosen: brings its place into view, points, and lets a hand show where a thing belongs.</summary>
public partial class BaseHintManager
{
    private Node? _pointedAt;
    private Routine? _glide;

    /// <summary>Shows the hint <see cref="HintIndex"/>: it is free, or has been paid for.</summary>
    public virtual void OnHint()
    {
        if (GetHintClueObject(HintIndex) is not { } hint)
            return;
        IsShowingHint = true;
        if (WayTo(TargetOf(hint)) is { } way && (!way.IsShown || IsCovered(way)))
            IsRedirect = true;
        ShowWhole(hint);
        if (IsNewHint && IsAlternateHint)
        {
            ShowNewWay(hint, dynamicOrderList[NewHintIndex]);
        }
        else if (hint.HasNewSolvingHint && IsAlternateHint)
        {
            hint.CustomSolvingHintInterChnageId++;
            AddSolvinCustomHintHints(hint.UniqueID, hint.CustomSolvingHintInterChnageId);
            OnShowHintTypeSolving(hint);
        }
        else
        {
            hint.IsShown = true; // Until it is done, it can be seen again for nothing.
            AddShownHints(hint.UniqueID);
            ChangeBGIfNeeded(hint);
            ByKind(hint.HintType, OnShowHintTypeBG, OnShowHintTypeZoomShot, OnShowHintTypeInventory, OnShowHintTypeInnerPanel,
                OnShowHintTypeDirectCollect, OnShowHintTypeSolving, OnShowHintTypeCustom)?.Invoke(hint);
        }
    }

    public virtual void OnShowHintTypeBG(HintClueObjects currentHint) => PointAt(WayTo(currentHint.Button?.Node));

    public virtual void OnShowHintTypeZoomShot(HintClueObjects currentHint) => PointAt(WayTo(currentHint.Button?.Node));

    public virtual void OnShowHintTypeDirectCollect(HintClueObjects currentHint) => PointAt(WayTo(currentHint.Button?.Node));

    public virtual void OnShowHintTypeInventory(HintClueObjects currentHint)
    {
        Node? target = TargetOf(currentHint);
        if (WayTo(target) is { } way && way != target)
            PointAt(way); // Before the thing can be used, its place must be opened.
        else if (ShowSlot(currentHint))
            DisplayHandHint(currentHint);
    }

    public virtual void OnShowHintTypeInnerPanel(HintClueObjects currentHint)
    {
        if (currentHint.InventoryObjectUniqueID == -1)
            PointAt(WayTo(currentHint.Button?.Node));
        else
            ShowSlot(currentHint);
    }

    public virtual void OnShowHintTypeSolving(HintClueObjects currentHint)
    {
        if (currentHint.Lock is { } frame)
            frame.ShowHelp();
        else
            PointAt(WayTo(currentHint.Button?.Node));
    }

    public virtual void OnShowHintTypeCustom(HintClueObjects currentHint) => PointAt(WayTo(currentHint.Button?.Node));

    /// <summary>Leaves the view or the room if the hint lies elsewhere.</summary>
    public void ChangeBGIfNeeded(HintClueObjects hint)
    {
        if (!IsRedirect)
            return;
        IsRedirect = false;
        int background = BackgroundOf(HintClueObjects.FindIndex(other => other.UniqueID == hint.UniqueID));
        if (background == -1)
            background = RoomOf(WayTo(TargetOf(hint)));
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

    /// <summary>Whether the player sees a point well: not at an edge, nor under the buttons in the corners. 0,0 is the lower left corner, 1,1 the upper right one.</summary>
    public static bool CheckIfInsideViewport(Vector2 point) => point.Y switch
    {
        > 0.2f and < 0.8f => point.X is > 0.15f and < 0.95f,
        >= 0.05f and <= 0.2f => point.X is > 0.25f and < 0.8f,
        >= 0.8f and <= 0.95f => point.X is >= 0.3f and <= 0.8f,
        _ => false,
    };

    /// <summary>Puts the pointer on a place in the world.</summary>
    public void DisplayHintAt(float x, float y, float z = 0)
    {
        if (_isLookingAhead)
            return;
        _pointedAt = null;
        ShowHintGameObject();
        HintGameObject?.WorldPosition = new Vector2(x, y);
    }

    public void ShowZoomShotCloseButton() => PointAt(BaseLevelManager.ZoomShotManager?.ZoomShotFramePanel.closeButton?.Node);

    public void ShowInnerPanelCloseButton() => PointAt(BaseLevelManager.InnerPanelManager?.InnerPanelFrame.closeButton?.Node);

    /// <summary>A hand shows the way of a thing, twice.</summary>
    public void DisplayHandHint(HintClueObjects hint) => ShowWay((StepOf(hint)?.Place ?? TargetOf(hint))?.WorldPosition ?? Vector2.Zero);

    /// <summary>Shows once how things from the bar are used.</summary>
    internal void ShowDragging(Vector2 slot, Vector2 final)
    {
        InitialPosition = slot;
        ShowWay(final);
    }

    public IEnumerator<Wait?> MoveCursorObject(Vector2 final)
    {
        ShowHandGameObject(); // It holds nobody off: whoever has understood may act at once.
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

    /// <summary>The player has seen it, or it isn't right any more.</summary>
    public void HideHintGameObject()
    {
        HintGameObject?.Hide();
        _pointedAt = null;
        if (_glide is not { IsRunning: true })
            return;
        _glide.Stop();
        HideHandGameObject();
    }

    public void ShowHandGameObject() => HandGameObject?.Show();

    public void HideHandGameObject() => HandGameObject?.Hide();

    /// <summary>The pointer stays with what it points at, and goes with it.</summary>
    protected override void EachFrameLate()
    {
        FollowPrice();
        if (_pointedAt == null)
            return;
        if (_pointedAt.IsShown)
            HintGameObject?.WorldPosition = _pointedAt.WorldPosition;
        else
            HideHintGameObject();
    }

    protected void PointAt(Node? target)
    {
        if (target == null || _isLookingAhead)
            return;
        DisplayHintAt(target.WorldPosition.X, target.WorldPosition.Y);
        _pointedAt = target;
    }

    private void ShowWay(Vector2 final)
    {
        _glide?.Stop();
        _glide = Run(MoveCursorObject(final));
    }

    /// <summary>Scrolls the bar to the hint's thing and points there.</summary>
    private bool ShowSlot(HintClueObjects hint)
    {
        if (BaseLevelManager.InventoryManager is not { } bar
            || BaseLevelManager.InventoryObjectManager?.FindInventoryObject(hint.InventoryObjectUniqueID)?.InventorySlot is not { CurrentSlotIndex: not -1 } slot)
            return false;
        NormalizedPosition = 1 - slot.CurrentSlotIndex / (float)Math.Max(1, bar.GetTotalInventoryUI());
        bar.ScrollTo(slot);
        InitialPosition = slot.Node.WorldPosition;
        PointAt(slot.Node);
        return true;
    }

    /// <summary>A room that was pinched larger shows all of itself again if the hint would be missed.</summary>
    private void ShowWhole(HintClueObjects hint)
    {
        if (!BaseLevelManager.HasBGPinchZoom || BaseLevelManager.IsInZoomShot || BaseLevelManager.IsInInnerPanel)
            return;
        if (hint.HintType == HintType.Inventory || hint.Button is not { } button
            || !CheckIfInsideViewport((App.Screen.ToCanvas(button.Node.WorldPosition) / App.Screen.Size - Vector2.UnitY) * new Vector2(1, -1))
            || LiesUnderTray(button.Node))
            BaseLevelManager.RevertQuorScrollRectScale();
    }

    /// <summary>Or under anything else that is no part of the room.</summary>
    private bool LiesUnderTray(Node thing) =>
        App.Pointer.At(thing.ToScreen(thing.WorldPosition)) is { } over && !BaseLevelManager.BGs.Any(over.IsWithin);

    private int BackgroundOf(int row)
    {
        for (int i = 0; i < HintBGStartIndex.Length - 1; i++)
        {
            if (row >= HintBGStartIndex[i] && row < HintBGStartIndex[i + 1])
                return i;
        }

        return -1;
    }
}
