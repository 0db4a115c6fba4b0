using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Opens and closes the close-ups of a level, one at a time. Opening and closing later, or without any movement, is in
/// ZoomShotManager.Forms.cs; what is kept of them in ZoomShotManager.Saves.cs.
/// </summary>
public partial class ZoomShotManager : CloseUpManager
{
    /// <summary>What moves in a view doesn't leave its frame.</summary>
    private static readonly Vector2 _viewSize = new(12.5f, 7.8125f);

    public delegate void onZoomShotOpening();

    public delegate void onZoomShotClosing();

    public List<ZoomShots> ZoomShots = [];
    public ZoomShotFramePanel ZoomShotFramePanel = new();

    /// <summary>For levels without a sound set: 0 opens, 1 closes.</summary>
    public AudioManager? ZoomShotAudioManager;

    public onZoomShotOpening? OnZoomShotOpening;
    public onZoomShotClosing? OnZoomShotClosing;

    // The same without a movement.
    public Action? OnZoomShotOpenNew;
    public Action? OnZoomShotCloseNow;

    public float ZoomShotAnimationDuration { get; set; } = 0.4f;
    public Ease ZoomShotAnimationType { get; set; } = Ease.InOutSine;

    /// <summary>The one on the screen.</summary>
    public ZoomShots? OpenedZoomShot { get; set; }

    private protected override Button? CloseButton => ZoomShotFramePanel.closeButton;

    private protected override bool CanClose { set => ZoomShotFramePanel.canClick = value; }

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

    public void OnZoomShotProcessed(int zoomShotUniqueID, bool CallOnNext) => CountCollected(FindZoomShot(zoomShotUniqueID), CallOnNext);

    /// <summary>A thing was dropped on something in the room: if that can be looked at closely, the player sees where the thing belongs.</summary>
    /// <returns>The close-up that opens, if any.</returns>
    internal ZoomShots? OpenCloseUpAt(Finger finger)
    {
        Node? under = App.Pointer.HandlerAt(finger.Position);
        if (under == null || ZoomShots.Find(shot => shot.CanClick && shot.TriggerButton?.Node == under) is not { TriggerButton: { IsTouchable: true } opener } found)
            return null;
        BaseLevelManager.AlphaTextManager?.HideNow(); // The thing's name would lie over what opens.
        opener.Click();
        return found;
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

    /// <summary>Puts one away without a word, as another takes its place.</summary>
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

        PlaySound(static sounds => sounds.PlayZoomShotOpenSound(), 0);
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
        if (OpenedZoomShot == null || !ZoomShotFramePanel.canClick)
            return;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // It was about what closes now.
        PlaySound(static sounds => sounds.PlayZoomShotCloseSound(), 1);
        CloseOpenedZoomShot();
    }

    /// <summary>In canvas units: some chapters have narrower frames.</summary>
    private static Vector2 CloseButtonPosition(EnumLevelCategory chapter) => chapter switch
    {
        EnumLevelCategory.Quor7 => new Vector2(440, 280),
        EnumLevelCategory.Quor11 => new Vector2(450, 310),
        EnumLevelCategory.Quor43 => new Vector2(475, 325),
        _ => new Vector2(460, 300),
    };

    private void PlaySound(Action<QuorAudioManager> play, int clip)
    {
        if (QuorAudioManager.Instance is { } sounds)
            play(sounds);
        else
            ZoomShotAudioManager?.StartPlayingAudio(clip);
    }
}
