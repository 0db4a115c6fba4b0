using Engine;

namespace Quor_Common;

public partial class TaskManager : Component
{
    public BaseLevelManager? BaseLevelManager;
    public void LoadTaskSaveData() { }
    public void Debug_ShowCompletedTask() { }
}
