using Engine;

namespace Quor_Common.Quor_Level_731;

/// <summary>What the cut-scenes call while they run.</summary>
public sealed class cutsceneclip731 : Component
{
    public BaseCutsceneManager CutsceneManager = null!;
    public LevelManager_731 LevelManager_731 = null!;

    /// <summary>Dialogue 1 begins with its own line; the others go on where the last one stopped.</summary>
    public void PlayDialogueInTheCutscne(int ID)
    {
        if (ID == 1)
            CutsceneManager.CurrentCount = 1;
        CutsceneManager.PlayDialogInTheCutscene(ID);
    }

    /// <summary>The first page waits for nobody: its line ends with it.</summary>
    public void FistCutscnehasEnded()
    {
        CutsceneManager.SkipDialogIntheConversation();
        CutsceneManager.BaseLevelManager.AddCustomStringToSaveData("CutsnceOneHasEnded");
        LevelManager_731.LeaveOpening();
        LevelManager_731.firsttaskstat();
    }

    public void GameEnd() => CutsceneManager.GameEndFunc();
}
