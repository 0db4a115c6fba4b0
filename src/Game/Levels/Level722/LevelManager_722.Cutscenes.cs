using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>What is said on the bridge, the way into the mill and out of it, and the two tasks between them.</summary>
public sealed partial class LevelManager_722
{
    private const int WayIn = 0, WayOut = 1;
    private const int Mill = 1;
    private const int OpeningTalk = 0, ChangeTalk = 1, WeightTalk = 2;
    private const float SecondsToOpening = 0.2f, SecondsToTask = 1, SecondsToTalk = 1;

    /// <summary>Plays what is said on the bridge.</summary>
    public BaseCutsceneManager BaseCutsceneManager = null!;

    /// <summary>Plays the cut-scenes.</summary>
    public BaseCutsceneManager baseCutsceneManager = null!;

    public Node CutsceneSkip = null!;

    private bool _hasBegun;

    public bool isTask { get; private set; }
    public bool Istext { get; private set; }

    /// <summary>The first cut-scene is over: from now on, the button ends the level.</summary>
    public bool IstartingCutScene { get; private set; }

    protected override BaseCutsceneManager Cutscenes => baseCutsceneManager;

    /// <summary>Ninepence has a penny to earn.</summary>
    public void Calldelay()
    {
        if (_hasBegun)
            return;
        _hasBegun = true;
        BaseCutsceneManager.PlayDialogueNew(OpeningTalk);
    }

    public void taskPlay()
    {
        Istext = true;
        if (isTask)
            return;
        isTask = true;
        BaseLevelManager.TaskManager?.JustShowTask();
        SaveFlag("isTask_1");
    }

    /// <summary>That was far too much for a toll.</summary>
    public void moneydragText()
    {
        SelectHint(Hint.Hatch);
        BaseCutsceneManager.PlayDialogueNew(ChangeTalk);
        OpenCloseUp(View.Hatch);
    }

    public void bg1CutsceneHaStart()
    {
        ShowWayIn();
        BaseLevelManager.ChangeToBG(Mill, false);
    }

    /// <summary>It ran to its end, or was cut short.</summary>
    public void Bg1CutscneHasEnd()
    {
        if (IstartingCutScene)
            return;
        IstartingCutScene = true;
        LeaveCutscene(WayIn, CutsceneSkip);
        BaseLevelManager.ChangeToBG(Mill);
        SaveFlag("Bg1CutscneHasEnd");
        Later(SecondsToTalk, PLayconvo);
    }

    public void Skip()
    {
        if (IstartingCutScene)
            EndLevel();
        else
            Bg1CutscneHasEnd();
    }

    public void Task1Completed() => Later(SecondsToTask, task1);

    public void task1() => EndTask(0, 1);

    public void task2() => EndTask(1, -1);

    public void IsCoinBagCollected()
    {
        IsCoinbagCollected = true;
        SaveFlag("IsCoinBagCollected_1");
        EndWhenBothAreDone();
    }

    public void IsLadderDown()
    {
        IsladderDown = true;
        SaveFlag("IsladderDown_1");
        EndWhenBothAreDone();
    }

    public void EndingCutsceneHaStart()
    {
        SaveFlag("EndingCutsceneHaStart");
        PlayEnding(WayOut, skip: CutsceneSkip);
    }

    protected override void Begin()
    {
        if (!Istext)
            Later(SecondsToOpening, Calldelay);
    }

    private void PLayconvo() => Cutscenes.PlayDialogueNew(WeightTalk);

    private void EndWhenBothAreDone()
    {
        if (IsCoinbagCollected && IsladderDown)
            task2();
    }

    private void ShowWayIn()
    {
        Cutscenes.TurnonCutsceneBlockCanvas(WayIn);
        CutsceneSkip.Show();
    }
}
