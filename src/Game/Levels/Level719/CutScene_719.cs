using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>What the cut-scenes' clips and skip buttons call.</summary>
public sealed class CutScene_719 : Component
{
    public BaseCutsceneManager baseCutsceneManager = null!;
    public BaseLevelManager baseLevelManager = null!;
    public LevelManager_719 levelManager_719 = null!;

    /// <summary>What is left of the wall, and who was behind it.</summary>
    public Node bricks = null!;

    public void ShowBricks()
    {
        bricks.Show();
        baseLevelManager.AddCustomStringToSaveData("BricksFall");
    }

    public void FistCutscnehasEnded()
    {
        baseLevelManager.AddCustomStringToSaveData("CutsnceOneHasEnded");
        levelManager_719.LeaveCutscene(LevelManager_719.Rain);
        baseLevelManager.TaskManager?.JustShowTask();
    }

    public void SecondCutsceneHasEnded()
    {
        baseLevelManager.AddCustomStringToSaveData("CutsnceTwoHasEnded");
        ShowBricks();
        levelManager_719.LeaveCutscene(LevelManager_719.Wall);
    }
}
