using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>What the cut-scenes call while they run.</summary>
public sealed class CutSceneClipPlay : Component
{
    private const int OpeningLines = 2; // Dialogues 1 and 2 begin with the line of their own number.

    public BaseCutsceneManager cutSceneManager = null!;
    public LevelManager_728 levelManager = null!;

    public void PlayDialouge(int i)
    {
        if (i is > 0 and <= OpeningLines)
            cutSceneManager.CurrentCount = i;
        cutSceneManager.PlayDialogInTheCutscene(i);
    }

    public void FirstCutSceneEnded()
    {
        cutSceneManager.SkipDialogIntheConversation();
        levelManager.Skips[0].Hide();
        levelManager.BG_Sounds_State(true);
        cutSceneManager.CutsceneBlockCanvas[0].Hide();
        levelManager.BaseLevelManager.AddCustomStringToSaveData("FirstCutSceneEnded");
    }

    public void BG_ON() => levelManager.BG_Sounds_State(true);

    public void BG_OFF() => levelManager.BG_Sounds_State(false);

    public void GameEndFunction() => cutSceneManager.GameEndFunc();
}
