using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>What the cut-scenes' clips and skip buttons call.</summary>
public sealed class cutsceneclip723 : Component
{
    public BaseCutsceneManager CutsceneManager = null!;
    public BaseLevelManager BaseLevelManager = null!;
    public LevelManager_723 levelManager_723 = null!;

    public void FistCutscnehasEnded()
    {
        BaseLevelManager.AddCustomStringToSaveData("CutsnceOneHasEnded");
        CutsceneManager.CutsceneBlockCanvas[0].Hide();
        BaseLevelManager.TaskManager?.JustShowTask();
        levelManager_723.Skipbtn.Hide();
        levelManager_723.IsEndCutscne = true;
    }
}
