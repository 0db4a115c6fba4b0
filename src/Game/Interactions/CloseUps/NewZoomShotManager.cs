namespace Quor_Common;

/// <summary>Here a close-up can be opened from within another, and closing it leads back there.</summary>
public sealed class NewZoomShotManager : ZoomShotManager
{
    /// <summary>What was opened from what; the one on the screen is on top.</summary>
    public Stack<ZoomShots> QueuedZoomShot { get; } = [];

    protected override void OnZoomShotButtonClicked(ZoomShots zoomShot)
    {
        if (!zoomShot.CanClick)
            return;
        while (QueuedZoomShot.Contains(zoomShot))
            QueuedZoomShot.Pop(); // Opened from something that it had led to: no going round in circles.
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
