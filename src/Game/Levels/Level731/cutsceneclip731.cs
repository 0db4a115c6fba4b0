using Engine;

namespace Quor_Common.Quor_Level_731;

/// <summary>What the cut-scenes call while they run.</summary>
public sealed class cutsceneclip731 : Component
{
    public BaseCutsceneManager CutsceneManager = null!;
    public LevelManager_731 LevelManager_731 = null!;

    /// <summary>The first page waits for nobody: its line ends with it.</summary>
    public void FistCutscnehasEnded()
    {
        CutsceneManager.SkipDialogIntheConversation();
        CutsceneManager.BaseLevelManager.AddCustomStringToSaveData("CutsnceOneHasEnded");
        LevelManager_731.LeaveOpening();
        LevelManager_731.firsttaskstat();
    }
}
