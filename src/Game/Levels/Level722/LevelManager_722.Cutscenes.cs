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

    /// <summary>Shows the first task, unless it was shown before. Called at the end of the opening dialogue.</summary>
    public void taskPlay()
    {
        Istext = true;
        if (isTask)
            return;
        isTask = true;
        Tasks.JustShowTask();
        SaveFlag("isTask_1");
    }

    /// <summary>
    /// Starts the dialogue about the change that the toll rat owes, in the close-up of his hatch. Called when he has taken the player's penny.
    /// </summary>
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

    /// <summary>
    /// Hides the first cut-scene, and starts the dialogue in the mill. Called when the cut-scene has ended or is skipped; the second call does nothing.
    /// </summary>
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
    /// Saves that the player has hung the bag of change on the hook of the mill's gate. Also shows the second task as done if the ladder below is
    /// free already. If it isn't yet, <see cref="IsLadderDown"/> shows that when it is.
    /// </summary>
    public void IsCoinBagCollected()
    {
        DoAndSave("IsCoinBagCollected_1");
        EndWhenBothAreDone();
    }

    /// <summary>
    /// Saves that the ladder below the hook of the mill's gate is free. If the bag of change hangs on the hook already, shows the second task as done.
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
