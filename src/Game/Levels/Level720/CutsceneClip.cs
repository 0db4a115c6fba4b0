using Engine;
using Quor_Common.Quor_Level_720;

namespace Quor_Common;

/// <summary>What the first cut-scene of level 720 calls while it runs.</summary>
public sealed class CutsceneClip : Component
{
    private const int NextRoom = 1;

    public BaseCutsceneManager cutSceneManger = null!;
    public LevelManager_720 levelManager = null!;

    public void FirstCutSceneEnded()
    {
        cutSceneManger.SkipDialogIntheConversation();
        BG_ON();
        levelManager.skips.FirstOrDefault()?.Hide();
        cutSceneManger.CutsceneBlockCanvas.FirstOrDefault()?.Hide();
        ChangeBG();
        levelManager.BaseLevelManager.AddCustomStringToSaveData("FirstCutSceneEnded");
    }

    public void BG_ON() => levelManager.BG_Sounds(1);

    public void ChangeBG() => levelManager.BaseLevelManager.ChangeToBG(NextRoom);
}
