using Engine;

namespace Quor_Common.Quor_Level_733;

/// <summary>What the last cut-scene's clip calls at its times.</summary>
public sealed class CutScene_733 : Component
{
    public LevelManager_733 levelManager_733 = null!;

    private BaseCutsceneManager Cutscenes => levelManager_733.baseCutsceneManager;

    /// <summary>Everybody has had their say: the search for the guilty begins.</summary>
    public void StartCutsceneEnded()
    {
        levelManager_733.BaseLevelManager.AddCustomStringToSaveData("startingcutsceneEnded");
        Cutscenes.CutsceneBlockCanvas[0].Hide();
        levelManager_733.skipBtn1.Hide();
        levelManager_733.starEndCanvas.Hide();
    }
}
