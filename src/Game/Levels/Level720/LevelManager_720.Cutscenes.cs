using Engine;

namespace Quor_Common.Quor_Level_720;

/// <summary>A talk in the wood, a look through the fog, and an evening on firm ground.</summary>
public sealed partial class LevelManager_720
{
    private const int Fog = 0, Ending = 1; // Cut-scenes, and the buttons that skip them.
    private const float PhoneSeconds = 5.5f; // The task is ticked off first.

    /// <summary>The rooms' sounds. Cut-scenes have their own.</summary>
    public Node[] BG_S = [];

    /// <summary>The buttons that skip a cut-scene.</summary>
    public Node[] skips = [];

    /// <summary>Where Duchess sits in the wood.</summary>
    public Animator? Seat;

    /// <summary>Fettle has told what happened, at an earlier visit.</summary>
    public bool FirstDialougePlayeds { get; private set; }

    /// <param name="state">1 for on, 0 for off.</param>
    public void BG_Sounds(int state)
    {
        foreach (Node sound in BG_S)
            sound.IsOn = state == 1;
    }

    /// <summary>She has got her banana, and leaves.</summary>
    public void Task_1_Completed()
    {
        SaveFlag("Task_1_Completed");
        EndTask(0, 1);
        Later(PhoneSeconds, SecondBGEnteredDialoge);
    }

    /// <summary>The wagon is out.</summary>
    public void Task_2_Completed()
    {
        SaveFlag("Task_2_Completed");
        EndTask(1, -1);
    }

    /// <summary>Fog lies over the bog, and an enormous back walks away.</summary>
    public void SecondBGEnteredDialoge()
    {
        if (SaveManager.LevelData.customSave.Contains("FirstScutSCneeStarted"))
            return;
        SaveFlag("FirstScutSCneeStarted");
        ShowFog();
    }

    public void FirstCutSceneEnded()
    {
        LeaveCutscene(Fog, skips[Fog]);
        BG_Sounds(1);
        BaseLevelManager.ChangeToBG(Bog, false); // The wood was left long ago: there is nothing to fade out.
        SaveFlag("FirstCutSceneEnded");
        BaseLevelManager.TaskManager?.JustShowTask(); // Now the player knows what it is about.
    }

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

    /// <summary>The phone may not have ticked the task off yet, and the level can't end before it has.</summary>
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
