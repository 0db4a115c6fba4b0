using Engine;

namespace Quor_Common;

public partial class InnerPanelManager : Component
{
    public BaseLevelManager? BaseLevelManager;
    public void SetUpInnerPanelManager() { }
    public void LoadInnerShotSaveData() { }
    public void CloseCurrentInnerPanel(bool useEffect) { }
    public void CloseCurrentInnerPanel(float delayTime) { }
    public void OpenNewInnerPanel(int id, float delayTime) { }
}
