namespace Quor_Common;

/// <summary>Opens and closes close-ups, like its base class, but closing one that was opened from within another leads back to that one.</summary>
public sealed class NewZoomShotManager : ZoomShotManager
{
    /// <summary>The open close-up on top, and below it those from which it was opened.</summary>
    public Stack<ZoomShots> QueuedZoomShot { get; } = [];

    protected override void OnZoomShotButtonClicked(ZoomShots zoomShot)
    {
        if (!zoomShot.CanClick)
            return;
        while (QueuedZoomShot.Contains(zoomShot))
            QueuedZoomShot.Pop(); // Each close-up is in the stack once. Otherwise, closing could lead round in circles.
        QueuedZoomShot.Push(zoomShot);
        base.OnZoomShotButtonClicked(zoomShot);
    }

    protected override void CloseOpenedZoomShot()
    {
        if (QueuedZoomShot.TryPop(out ZoomShots? closed) && QueuedZoomShot.TryPeek(out ZoomShots? previous))
            OpenPreviousZoomShot(previous, closed);
        else
            base.CloseOpenedZoomShot();
    }

    private protected override void ForgetPrevious() => QueuedZoomShot.Clear();

    private void OpenPreviousZoomShot(ZoomShots previous, ZoomShots closed)
    {
        closed.SetZoomShotState(false);
        closed.OnZoomShotClosed.Raise();
        OpenedZoomShot = previous;
        previous.SetZoomShotState(true);
        ZoomShotFramePanel.SetFramePanelState(true);
        UnblockTouches();
        previous.OnZoomShotOpened.Raise();
        BaseLevelManager.OnZoomShotFullyOpened?.Invoke();
    }
}
