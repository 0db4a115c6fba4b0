using Engine;

namespace Quor_Common.Quor_Level_727;

/// <summary>What the cut-scenes call while they run.</summary>
public sealed class cutsceneclicp727 : Component
{
    public BaseCutsceneManager CutsceneManager = null!;
    public LevelManager_727 levelManager_727 = null!;

    /// <summary>Dialogue 1 begins with its own line; the others go on where the last one stopped.</summary>
    public void PlayDialogueInTheCutscne(int ID)
    {
        if (ID == 1)
            CutsceneManager.CurrentCount = 1;
        CutsceneManager.PlayDialogInTheCutscene(ID);
    }

    public void FistCutscnehasEnded()
    {
        CutsceneManager.BaseLevelManager.AddCustomStringToSaveData("CutsnceOneHasEnded");
        levelManager_727.LeaveOpening();
        CutsceneManager.BaseLevelManager.TaskManager?.JustShowTask();
    }

    public void GameEnd() => CutsceneManager.GameEndFunc();
}
