using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Opens and closes a level's close-ups: parts of a room, seen from near in a frame over the room. Only one close-up or panel is open at a time. Closing
/// leads back to the room; with a <see cref="NewZoomShotManager"/>, it can lead back to another close-up.
/// </summary>
public partial class ZoomShotManager : CloseUpManager
{
    /// <summary>Size of a close-up's picture, in units. What moves out of it is cut off.</summary>
    private static readonly Vector2 _viewSize = new(12.5f, 7.8125f);

    public delegate void onZoomShotOpening();

    public delegate void onZoomShotClosing();

    public List<ZoomShots> ZoomShots = [];
    public ZoomShotFramePanel ZoomShotFramePanel = new();

    /// <summary>Sounds for scenes without a <see cref="QuorAudioManager"/>. 0: a close-up opens; 1: the player closes it.</summary>
    public AudioManager? ZoomShotAudioManager;

    // Raised when a close-up starts to open or close with an animation. One that makes way for another close-up raises nothing.
    public onZoomShotOpening? OnZoomShotOpening;
    public onZoomShotClosing? OnZoomShotClosing;

    // Raised instead when a close-up opens or closes without an animation.
    public Action? OnZoomShotOpenNew;
    public Action? OnZoomShotCloseNow;

    public float ZoomShotAnimationDuration { get; set; } = 0.4f;
    public Ease ZoomShotAnimationType { get; set; } = Ease.InOutSine;

    /// <summary>The close-up that is open; null if none is.</summary>
    public ZoomShots? OpenedZoomShot { get; set; }

    private protected override Button? CloseButton => ZoomShotFramePanel.closeButton;

    private protected override CloseUpRecord? OpenedView => OpenedZoomShot;

    private protected override bool CanClose { set => ZoomShotFramePanel.canClick = value; }

    private protected override void CloseOpenedView() => CloseOpenedZoomShot();

    public void SetUpZoomShotManager()
    {
        foreach (ZoomShots shot in ZoomShots)
        {
            BindTriggerButton(shot, () => OnZoomShotButtonClicked(shot));
            shot.OriginTransform ??= shot.TriggerButton?.Node;
            if (shot.ZoomShotObject is { } view && view.Get<Mask>() == null)
                view.Add(new Mask { Frame = _viewSize });
        }

        if (ZoomShotFramePanel.closeButton is not { } close)
            return;
        close.OnClick.Add(OnZoomShotCloseButtonClicked);
        close.Node.Position = CloseButtonPosition(BaseLevelManager.FolderName) / Screen.CanvasPerUnit;
    }

    public ZoomShots? FindZoomShot(int uniqueID) => ZoomShots.Find(shot => shot.UniqueID == uniqueID);

    /// <summary>Counts one thing as collected in a close-up. After the last one, the close-up is completed.</summary>
    /// <param name="CallOnNext">Whether the close-up's <c>DoNextOnComplete</c> follows then.</param>
    public void OnZoomShotProcessed(int zoomShotUniqueID, bool CallOnNext) => CountCollected(FindZoomShot(zoomShotUniqueID), CallOnNext);

    /// <summary>
    /// Opens the close-up whose button is under the finger. Called when a thing from the inventory is dropped there: the close-up shows where it belongs.
    /// </summary>
    /// <returns>The close-up; null if there is none, or it can't be opened now.</returns>
    internal ZoomShots? OpenCloseUpAt(Finger finger)
    {
        Node? under = App.Pointer.HandlerAt(finger.Position);
        if (under == null
            || ZoomShots.Find(shot => shot.CanClick && shot.TriggerButton?.Node == under) is not { TriggerButton: { IsTouchable: true } opener } found)
            return null;
        BaseLevelManager.AlphaTextManager?.HideNow(); // Hides the thing's name, which would cover the close-up.
        opener.Click();
        return found;
    }

    /// <summary>Whether a close-up is just being shown again after a look at a thing in the inventory. True only during a call of <see cref="ReturnTo"/>.</summary>
    internal bool IsReturning { get; private set; }

    /// <summary>
    /// Shows a close-up again that made way for a panel: without animation or sound, and in this frame, so that the room isn't seen in between.
    /// </summary>
    internal void ReturnTo(ZoomShots shot)
    {
        IsReturning = true;
        RunWithAnimation(false, () => OpenNewZoomShot(shot.UniqueID));
        IsReturning = false;
    }

    protected virtual void OnZoomShotButtonClicked(ZoomShots zoomShot)
    {
        if (zoomShot.CanClick)
            Open(zoomShot);
    }

    protected virtual void CloseOpenedZoomShot()
    {
        if (OpenedZoomShot is not { } shot)
            return;
        BlockTouches();
        if (!CanPlayOpenCloseAnimation)
        {
            OnZoomShotCloseNow?.Invoke();
            FinishClosing(shot);
            return;
        }

        Transition.Close([shot.ZoomShotObject, ZoomShotFramePanel.framePanel], ZoomShotFramePanel.backgroundBlurPanel, () => shot.Origin,
            ZoomShotAnimationDuration, ZoomShotAnimationType, () => FinishClosing(shot));
        OnZoomShotClosing?.Invoke();
    }

    /// <summary>Hides the open close-up and the frame at once, without animation, sound or events.</summary>
    private protected void HideOpened()
    {
        OpenedZoomShot?.SetZoomShotState(false);
        OpenedZoomShot = null;
        ZoomShotFramePanel.SetFramePanelState(false);
        BaseLevelManager.SetIsInZoomShot(false);
    }

    private void Open(ZoomShots shot)
    {
        Transition.Finish();
        if (BaseLevelManager.GetIsInInnerPanel())
            BaseLevelManager.InnerPanelManager?.CloseCurrentInnerPanel();
        if (BaseLevelManager.GetIsInZoomShot())
            HideOpened();
        StopBlockingLateTouches();
        BaseLevelManager.InnerPanelManager?.StopBlockingLateTouches();

        shot.SetZoomShotState(true);
        ZoomShotFramePanel.SetFramePanelState(true);
        OpenedZoomShot = shot;
        BaseLevelManager.SetIsInZoomShot(true);
        BaseLevelManager.HideHintObject(); // The close-up covers what the hint points at.
        if (!IsReturning)
            IgnoreLateInput();
        BlockTouches();
        if (CanPlayOpenCloseAnimation)
        {
            Transition.Open([shot.ZoomShotObject, ZoomShotFramePanel.framePanel], ZoomShotFramePanel.backgroundBlurPanel,
                () => shot.TriggerButton?.Node.WorldPosition ?? Vector2.Zero, ZoomShotAnimationDuration, ZoomShotAnimationType, () => FinishOpening(shot));
            OnZoomShotOpening?.Invoke();
        }
        else
        {
            CloseUpTransition.Centre(shot.ZoomShotObject);
            CloseUpTransition.Centre(ZoomShotFramePanel.framePanel);
            OnZoomShotOpenNew?.Invoke();
            UnblockTouches();
            shot.OnZoomShotOpened.Raise();
            BaseLevelManager.OnZoomShotFullyOpened?.Invoke();
        }

        if (!IsReturning)
            QuorAudioManager.Play(static sounds => sounds.PlayZoomShotOpenSound(), ZoomShotAudioManager, 0);
    }

    private void FinishOpening(ZoomShots shot)
    {
        UnblockTouches();
        BaseLevelManager.OnZoomShotFullyOpened?.Invoke();
        FindZSandActive(shot.UniqueID);
        shot.OnZoomShotOpened.Raise();
        if (BaseLevelManager.BaseHintManager?.SelectedHint is not { IsOpenedZS: false } hint)
            return;
        hint.IsOpenedZS = true;
        AddZoomShotShownNewHint(hint.UniqueID);
    }

    private void FinishClosing(ZoomShots shot)
    {
        HideOpened();
        UnblockTouches();
        shot.OnZoomShotClosed.Raise();
    }

    private void OnZoomShotCloseButtonClicked()
    {
        if (OpenedZoomShot == null || !ZoomShotFramePanel.canClick || StaysOpen() || !TryLeave(OnZoomShotCloseButtonClicked))
            return;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // Hides a remark about the close-up.
        QuorAudioManager.Play(static sounds => sounds.PlayZoomShotCloseSound(), ZoomShotAudioManager, 1);
        CloseOpenedZoomShot();
    }

    /// <summary>Position of the close button within its parent, in canvas units. It depends on the chapter, because their frames differ in size.</summary>
    private static Vector2 CloseButtonPosition(EnumLevelCategory chapter) => chapter switch
    {
        EnumLevelCategory.Quor7 => new Vector2(440, 280),
        EnumLevelCategory.Quor11 => new Vector2(450, 310),
        EnumLevelCategory.Quor43 => new Vector2(475, 325),
        _ => new Vector2(460, 300),
    };
}
