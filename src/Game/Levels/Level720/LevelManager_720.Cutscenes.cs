using Engine;

namespace Quor_Common.Quor_Level_720;

// The opening dialogue in a wood, and the two cut-scenes: one follows the first task, the other ends the level.
public sealed partial class LevelManager_720
{
    private const int Fog = 0, Ending = 1; // Indices in BaseCutsceneManager.CutsceneBlockCanvas, and of the skip buttons.
    private const float PhoneSeconds = 5.5f; // How long the phone shows that the first task is done. The cut-scene begins while the phone closes.

    /// <summary>The background sounds of the rooms. Silent during the cut-scenes.</summary>
    public Node[] BG_S = [];

    /// <summary>The skip buttons. 0: for the first cut-scene; 1: for the last.</summary>
    public Node[] skips = [];

    /// <summary>
    /// Moves the elephant in the wood. During the opening dialogue, she sits between the two people who talk about her; afterwards she moves aside.
    /// </summary>
    public Animator? Seat;

    /// <summary>Whether the opening dialogue was played to its end at an earlier visit.</summary>
    public bool FirstDialougePlayeds { get; private set; }

    /// <summary>Turns the background sounds of the rooms on or off.</summary>
    /// <param name="state">1 for on, 0 for off.</param>
    public void BG_Sounds(int state)
    {
        foreach (Node sound in BG_S)
            sound.IsOn = state == 1;
    }

    /// <summary>Shows the first task as done, and then the first cut-scene. Called when the elephant has got a banana and leaves the wood.</summary>
    public void Task_1_Completed()
    {
        SaveFlag("Task_1_Completed");
        EndTask(0, 1);
        Later(PhoneSeconds, SecondBGEnteredDialoge);
    }

    /// <summary>Shows the second and last task as done. Called when the elephant has pulled the wagon out of the bog.</summary>
    public void Task_2_Completed()
    {
        SaveFlag("Task_2_Completed");
        EndTask(1, -1);
    }

    /// <summary>Starts the first cut-scene, in which the elephant walks away in the fog. Further calls do nothing.</summary>
    public void SecondBGEnteredDialoge()
    {
        if (SaveManager.LevelData.customSave.Contains("FirstScutSCneeStarted"))
            return;
        SaveFlag("FirstScutSCneeStarted");
        ShowFog();
    }

    /// <summary>Hides the first cut-scene, and shows the bog and the second task. Called when the cut-scene has ended or is skipped.</summary>
    public void FirstCutSceneEnded()
    {
        LeaveCutscene(Fog, skips[Fog]);
        BG_Sounds(1);
        BaseLevelManager.ChangeToBG(Bog, false); // Without a fade, because the cut-scene has covered the old room.
        SaveFlag("FirstCutSceneEnded");
        Tasks.JustShowTask(); // The second task is about the wagon, which the player has just seen.
    }

    /// <summary>Starts the cut-scene that ends the level.</summary>
    public void FinalCutSceneStarted()
    {
        SaveFlag("FinalCutSceneStarted");
        PlayEnding(Ending, skip: skips[Ending]);
    }

    protected override void Begin()
    {
        if (FirstDialougePlayeds)
            return;
        SaveFlag("FirtsDiaougeStarted");
        Seat?.Play("between");
        Cutscenes.PlayDialogueNew(0);
    }

    private void ReturnToFog()
    {
        if (!WasSaved("FirstCutSceneEnded"))
            ShowFog();
    }

    /// <summary>
    /// Shows the first task as done, because the player may have left before that was shown, and the level can't end without it. Then starts the first
    /// cut-scene, unless it had begun before.
    /// </summary>
    private void ReturnToFirstTask()
    {
        EndTask(0, 1);
        if (!WasSaved("FirstScutSCneeStarted"))
            Later(PhoneSeconds, SecondBGEnteredDialoge);
    }

    private void ShowFog()
    {
        Cutscenes.TurnonCutsceneBlockCanvas(Fog);
        skips[Fog].Show();
    }
}
