using Engine;

namespace Quor_Common;

public partial class BaseHintManager : Component
{
    public BaseLevelManager? BaseLevelManager;
    public void LoadFromSaveData() { }
    public void OnHint() { }
    public void HideHintGameObject() { }
}
