using Engine;

namespace Quor_Common.Quor_Level_727;

/// <summary>What the cut-scenes call while they run.</summary>
public sealed class cutsceneclicp727 : Component
{
    public BaseCutsceneManager CutsceneManager = null!;
    public LevelManager_727 levelManager_727 = null!;

    public void FistCutscnehasEnded()
    {
        CutsceneManager.BaseLevelManager.AddCustomStringToSaveData("CutsnceOneHasEnded");
        levelManager_727.LeaveOpening();
        CutsceneManager.BaseLevelManager.TaskManager?.JustShowTask();
    }
}
