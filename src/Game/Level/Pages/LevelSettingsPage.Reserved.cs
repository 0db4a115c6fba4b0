using Engine;

namespace Korb_Mirel;

public sealed partial class LevelSettingsPage
{
    public Button? HintPopUpButton, VoiceOverButton, LevelSkipButton, ShareButton, ReloadAssetsButton;

    public void CompleteTask()
    {
        taskManager?.Debug_ShowCompletedTask();
        Node.Hide();
    }
}
