using Engine;

namespace Quor_Common;

public partial class AnimationManager : Component
{
    public BaseLevelManager? BaseLevelManager;
    public void SetUpAnimationManager() { }
    public void LoadAnimationSaveData() { }
}
