using Engine;

namespace Quor_Common;

/// <summary>Opening and closing now, later, and without a movement.</summary>
public partial class ZoomShotManager
{
    /// <summary>Opens a close-up as a tap would.</summary>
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

    /// <summary>Opens a close-up over the one that is open; where the level allows it, closing leads back.</summary>
    public virtual void AddNewZoomShot([IdOf(typeof(ZoomShots))] int zoomShotUniqueID)
    {
        if (FindZoomShot(zoomShotUniqueID) is { } shot)
            OnZoomShotButtonClicked(shot);
    }

    public virtual void AddNewZoomShot(int zoomShotUniqueID, float delayTime) => OpenLater(zoomShotUniqueID, delayTime, true, true);

    public virtual void AddNewZoomShot(int zoomShotUniqueID, bool CanPlayAnim) => OpenLater(zoomShotUniqueID, 0, CanPlayAnim, true);

    public virtual void AddNewZoomShot(int zoomShotUniqueID, float delayTime, bool CanPlayAnim) =>
        OpenLater(zoomShotUniqueID, delayTime, CanPlayAnim, true);

    /// <summary>Closes what is open. If nothing is, it only lets the player act again.</summary>
    public void CloseCurrentZoomShot()
    {
        Transition.Finish();
        if (OpenedZoomShot == null)
        {
            UnblockTouches();
            return;
        }

        if (CanPlayOpenCloseAnimation)
            BlockLateTouches();
        CloseOpenedZoomShot();
    }

    public void CloseCurrentZoomShot(float delayTime) => CloseCurrentZoomShot(delayTime, true);

    public void CloseCurrentZoomShot(bool CanPlayAnim) => RunWithAnimation(CanPlayAnim, CloseCurrentZoomShot);

    public void CloseCurrentZoomShot(float delayTime, bool CanPlayAnim)
    {
        if (OpenedZoomShot is not { } shot)
        {
            UnblockTouches();
            return;
        }

        BlockTouches();
        CloseLater(delayTime, () =>
        {
            if (OpenedZoomShot == null || OpenedZoomShot == shot) // One that was opened meanwhile stays.
                CloseCurrentZoomShot(CanPlayAnim);
        });
    }

    /// <summary>Closes what is open, and all that it was opened from.</summary>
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

    /// <summary>Closing won't lead back to what was open before.</summary>
    private protected virtual void ForgetPrevious() { }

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
