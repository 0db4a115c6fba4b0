using Engine;

namespace Quor_Common.Quor_Level_734;

/// <summary>What the last cut-scene calls while it runs.</summary>
public sealed class CutSceneClipManage : Component
{
    public BaseCutsceneManager cutSceneManger = null!;
    public LevelManager_734 levelManager = null!;

    public void PlayDilougeOnOrder(int id) => cutSceneManger.PlayDialogInTheCutsceneNew(id);

    public void BG_OFF() => levelManager.BG_Sounds(false);

    public void BG_ON() => levelManager.BG_Sounds(true);

    public void GameEndFunc() => cutSceneManger.GameEndFunc();
}
