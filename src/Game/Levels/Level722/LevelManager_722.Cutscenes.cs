// The dialogues and cut-scenes of the level, and its two tasks.
using Engine;

namespace Quor_Common.Quor_Level_722;

public sealed partial class LevelManager_722
{
    private const int WayIn = 0, WayOut = 1;
    private const int Mill = 1;
    private const int OpeningTalk = 0, ChangeTalk = 1, WeightTalk = 2;
    private const float SecondsToOpening = 0.2f, SecondsToTask = 1, SecondsToTalk = 1;

    /// <summary>Plays the dialogues on the bridge, in the first room.</summary>
    public BaseCutsceneManager BaseCutsceneManager = null!;

    /// <summary>Plays the cut-scenes, with their dialogues, and the dialogue in the mill.</summary>
    public BaseCutsceneManager baseCutsceneManager = null!;

    /// <summary>The skip button that both cut-scenes share.</summary>
    public Node CutsceneSkip = null!;

    private bool _hasBegun;

    /// <summary>Whether the player was shown the first task, now or at an earlier visit.</summary>
    public bool isTask { get; private set; }

    /// <summary>Whether the opening dialogue is over.</summary>
    public bool Istext { get; private set; }

    /// <summary>Whether the first cut-scene is over, contrary to what the name says. From then on, <see cref="CutsceneSkip"/> ends the level.</summary>
    public bool IstartingCutScene { get; private set; }

    protected override BaseCutsceneManager Cutscenes => baseCutsceneManager;

    /// <summary>Starts the opening dialogue. Further calls do nothing.</summary>
    public void Calldelay()
    {
        if (_hasBegun)
            return;
        _hasBegun = true;
        BaseCutsceneManager.PlayDialogueNew(OpeningTalk);
    }

    /// <summary>Called at the end of the opening dialogue. Shows the first task.</summary>
    public void taskPlay()
    {
        Istext = true;
        if (isTask)
            return;
        isTask = true;
        BaseLevelManager.TaskManager?.JustShowTask();
        SaveFlag("isTask_1");
    }

    /// <summary>Called when the toll rat has taken the player's penny. Starts the dialogue about the change that he owes.</summary>
    public void moneydragText()
    {
        SelectHint(Hint.Hatch);
        BaseCutsceneManager.PlayDialogueNew(ChangeTalk);
        OpenCloseUp(View.Hatch);
    }

    /// <summary>Starts the first cut-scene, in which the rat runs to the mill, and changes to that room behind it.</summary>
    public void bg1CutsceneHaStart()
    {
        ShowWayIn();
        BaseLevelManager.ChangeToBG(Mill, false);
    }

    /// <summary>Called when the first cut-scene has ended or is skipped. Then a dialogue in the mill begins. The second call does nothing.</summary>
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

    /// <summary>Skips the running cut-scene. If it is the last one, the level ends.</summary>
    public void Skip()
    {
        if (IstartingCutScene)
            EndLevel();
        else
            Bg1CutscneHasEnd();
    }

    /// <summary>Shows the first task as done, after a second.</summary>
    public void Task1Completed() => Later(SecondsToTask, task1);

    /// <summary>Shows the first task as done, and then the second one as the next to do.</summary>
    public void task1() => EndTask(0, 1);

    /// <summary>Shows the second task as done, after which the last cut-scene starts.</summary>
    public void task2() => EndTask(1, -1);

    /// <summary>
    /// Called when the player has hung the bag of change on the hook of the mill's gate. Completes the second task if <see cref="IsLadderDown"/> was called
    /// before; if not, that will complete it.
    /// </summary>
    public void IsCoinBagCollected()
    {
        IsCoinbagCollected = true;
        SaveFlag("IsCoinBagCollected_1");
        EndWhenBothAreDone();
    }

    /// <summary>
    /// Called when the ladder below the hook of the mill's gate is free. Completes the second task, if the bag of change hangs there already.
    /// </summary>
    public void IsLadderDown()
    {
        IsladderDown = true;
        SaveFlag("IsladderDown_1");
        EndWhenBothAreDone();
    }

    /// <summary>Starts the cut-scene that ends the level.</summary>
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
