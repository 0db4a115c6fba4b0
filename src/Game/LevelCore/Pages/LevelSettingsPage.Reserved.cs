using Engine;

namespace Korb_Mirel;

public sealed partial class LevelSettingsPage
{
    public Button? ShareButton;

    public void CompleteTask()
    {
        taskManager?.Debug_ShowCompletedTask();
        Node.Hide();
    }
}
