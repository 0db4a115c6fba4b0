using Engine;

namespace Quor_Common;

public partial class ZoomShotManager
{
    public void AddClickToZoomShot([IdOf(typeof(ZoomShots))] int zoomShotUniqueID) => SetCanClick(zoomShotUniqueID, true);

    public void RemoveClickToZoomShot([IdOf(typeof(ZoomShots))] int zoomShotUniqueID) => SetCanClick(zoomShotUniqueID, false);

    private void SetCanClick(int id, bool value)
    {
        FindZoomShot(id)?.CanClick = value;
        (List<int> to, List<int> from) = value
            ? (SaveManager.LevelData.addZoomShotClick, SaveManager.LevelData.removeZoomShotClick)
            : (SaveManager.LevelData.removeZoomShotClick, SaveManager.LevelData.addZoomShotClick);
        bool isNew = to.AddOnce(id);
        if (from.Remove(id) || isNew)
            BaseLevelManager.Save();
    }

    public ZoomShots? FindZoomShot(string zoomShotName) => ZoomShots.Find(shot => shot.Name == zoomShotName);

    public void OnZoomShotCompleted(int zoomShotUniqueID)
    {
        if (FindZoomShot(zoomShotUniqueID) is { } shot)
            Complete(shot, true);
    }
}
