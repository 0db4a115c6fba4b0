using Engine;

namespace Quor_Common;

// Opens and closes close-ups by code: at once or after some seconds, with animation or without.
public partial class ZoomShotManager
{
    /// <summary>
    /// Opens a close-up, and closes the open one or an open panel. Closing the new one leads back to the room, not to what was open before. Does nothing if
    /// the close-up's <c>CanClick</c> isn't set.
    /// </summary>
    public virtual void OpenNewZoomShot([IdOf(typeof(ZoomShots))] int zoomShotUniqueID)
    {
        if (FindZoomShot(zoomShotUniqueID) is not { CanClick: true } shot)
            return;
        ForgetPrevious();
        OnZoomShotButtonClicked(shot);
    }

    public virtual void OpenNewZoomShot(int zoomShotUniqueID, float delayTime) => OpenLater(zoomShotUniqueID, delayTime, true, false);

    public virtual void OpenNewZoomShot(int zoomShotUniqueID, bool CanPlayAnim) => OpenLater(zoomShotUniqueID, 0, CanPlayAnim, false);

    public virtual void OpenNewZoomShot(int zoomShotUniqueID, float delayTime, bool CanPlayAnim) =>
        OpenLater(zoomShotUniqueID, delayTime, CanPlayAnim, false);

    /// <summary>
    /// Opens a close-up from within the open one. Closing it leads back there with a <see cref="NewZoomShotManager"/>, otherwise to the room. Does nothing if
    /// the <c>CanClick</c> of the close-up to open isn't set.
    /// </summary>
    public virtual void AddNewZoomShot([IdOf(typeof(ZoomShots))] int zoomShotUniqueID)
    {
        if (FindZoomShot(zoomShotUniqueID) is { } shot)
            OnZoomShotButtonClicked(shot);
    }

    public virtual void AddNewZoomShot(int zoomShotUniqueID, float delayTime) => OpenLater(zoomShotUniqueID, delayTime, true, true);

    public virtual void AddNewZoomShot(int zoomShotUniqueID, bool CanPlayAnim) => OpenLater(zoomShotUniqueID, 0, CanPlayAnim, true);

    public virtual void AddNewZoomShot(int zoomShotUniqueID, float delayTime, bool CanPlayAnim) =>
        OpenLater(zoomShotUniqueID, delayTime, CanPlayAnim, true);

    /// <summary>Closes the open close-up. If none is open, it only unblocks touches.</summary>
    public void CloseCurrentZoomShot() => CloseByItself();

    public void CloseCurrentZoomShot(float delayTime) => CloseCurrentZoomShot(delayTime, true);

    public void CloseCurrentZoomShot(bool CanPlayAnim) => RunWithAnimation(CanPlayAnim, CloseCurrentZoomShot);

    /// <summary>
    /// Closes the open close-up after some seconds, or earlier if the player taps its close button or beside it. If none is open, this only unblocks touches.
    /// </summary>
    /// <param name="CanPlayAnim">Whether it closes with an animation.</param>
    public void CloseCurrentZoomShot(float delayTime, bool CanPlayAnim) => CloseByItself(delayTime, CanPlayAnim);

    /// <summary>Closes the open close-up and those from which it was opened, so that the room is seen.</summary>
    public virtual void CloseAllZoomShots()
    {
        ForgetPrevious();
        CloseCurrentZoomShot();
    }

    public virtual void CloseAllZoomShots(float delayTime) => CloseAllZoomShots(delayTime, true);

    public virtual void CloseAllZoomShots(bool CanPlayAnim)
    {
        ForgetPrevious();
        CloseCurrentZoomShot(CanPlayAnim);
    }

    public virtual void CloseAllZoomShots(float delayTime, bool CanPlayAnim)
    {
        ForgetPrevious();
        CloseCurrentZoomShot(delayTime, CanPlayAnim);
    }

    /// <summary>Forgets from which other close-ups the open one was opened, so that closing it leads to the room.</summary>
    private protected virtual void ForgetPrevious() { }

    /// <summary>Opens a close-up after some seconds, if its <c>CanClick</c> is set by then. Touches are blocked until then.</summary>
    /// <param name="id">Id of the close-up in <see cref="ZoomShots"/>.</param>
    /// <param name="canPlay">Whether it opens with an animation.</param>
    /// <param name="keepsOthers">Whether closing it leads back to the close-up that is open now.</param>
    private void OpenLater(int id, float seconds, bool canPlay, bool keepsOthers)
    {
        if (FindZoomShot(id) is not { } shot)
            return;
        BlockTouches();
        Later(seconds, () =>
        {
            if (!shot.CanClick)
            {
                UnblockTouches();
                return;
            }

            if (!keepsOthers)
                ForgetPrevious();
            RunWithAnimation(canPlay, () => OnZoomShotButtonClicked(shot));
        });
    }
}
