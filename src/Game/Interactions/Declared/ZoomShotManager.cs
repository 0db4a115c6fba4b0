using Engine;

namespace Quor_Common;

public partial class ZoomShotManager : Component
{
    public BaseLevelManager? BaseLevelManager;
    public event Action? OnZoomShotOpening, OnZoomShotClosing, OnZoomShotOpenNew, OnZoomShotCloseNow;
    public void SetUpZoomShotManager() { }
    public void LoadZoomShotSaveData() { }
    public void CloseAllZoomShots(bool useEffect) { }
    public void CloseCurrentZoomShot(float delayTime) { }
    public void OpenNewZoomShot(int id, float delayTime) { }
}
