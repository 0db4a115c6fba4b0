using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>What the cut-scenes call while they run.</summary>
public sealed class CutSceneClipPlay : Component
{
    public BaseCutsceneManager cutSceneManager = null!;
    public LevelManager_728 levelManager = null!;

    public void FirstCutSceneEnded()
    {
        cutSceneManager.SkipDialogIntheConversation();
        levelManager.Skips[0].Hide();
        levelManager.BG_Sounds_State(true);
        cutSceneManager.CutsceneBlockCanvas[0].Hide();
        levelManager.BaseLevelManager.AddCustomStringToSaveData("FirstCutSceneEnded");
    }
}
