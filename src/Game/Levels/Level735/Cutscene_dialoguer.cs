using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>What the clip of a cut-scene calls at its times. The level has two: the opening and the ending, which share a skip button.</summary>
public sealed class Cutscene_dialoguer : Component
{
    public BaseCutsceneManager cutsceneManager = null!;
    public BaseLevelManager levelManager = null!;
    public Node skip = null!;

    /// <summary>That of the other cut-scene.</summary>
    public Cutscene_dialoguer Cutscene_dialoguers = null!;

    /// <summary>The opening is over.</summary>
    public bool Istartingcutscene { get; internal set; }

    public void StartingcutsceneHasEnd()
    {
        if (Istartingcutscene)
            return; // Skipped in its last moment, it ends once.
        levelManager.AddCustomStringToSaveData("StartingcutsceneHasEnd");
        Istartingcutscene = Cutscene_dialoguers.Istartingcutscene = true;
        skip.Hide();
        cutsceneManager.CutsceneBlockCanvas[LevelManager_735.Opening].Hide();
        cutsceneManager.SkipDialogIntheConversation();
        levelManager.TaskManager?.JustShowTask();
    }

    /// <summary>Ends whichever of the two is shown.</summary>
    public void skipCustscene()
    {
        if (Istartingcutscene)
            GameHasEnd();
        else
            StartingcutsceneHasEnd();
    }

    public void GameHasEnd() => levelManager.OnLevelCompleted?.Invoke();
}
