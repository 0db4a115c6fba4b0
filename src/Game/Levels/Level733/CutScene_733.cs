using Engine;

namespace Quor_Common.Quor_Level_733;

/// <summary>What the last cut-scene's clip calls at its times.</summary>
public sealed class CutScene_733 : Component
{
    /// <summary>The first line of each of the dialogues that it plays.</summary>
    private static readonly int[] _firstLines = [0, 1, 3, 4];

    public LevelManager_733 levelManager_733 = null!;

    private BaseCutsceneManager Cutscenes => levelManager_733.baseCutsceneManager;

    public void PlayDialogueInTheCutscne(int ID)
    {
        if (ID >= 0 && ID < _firstLines.Length)
            Cutscenes.CurrentCount = _firstLines[ID];
        Cutscenes.PlayDialogInTheCutscene(ID);
    }

    /// <summary>Everybody has had their say: the search for the guilty begins.</summary>
    public void StartCutsceneEnded()
    {
        levelManager_733.BaseLevelManager.AddCustomStringToSaveData("startingcutsceneEnded");
        Cutscenes.CutsceneBlockCanvas[0].Hide();
        levelManager_733.skipBtn1.Hide();
        levelManager_733.starEndCanvas.Hide();
    }

    public void GameEnd() => Cutscenes.GameEndFunc();
}
