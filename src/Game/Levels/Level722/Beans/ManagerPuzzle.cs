using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>Snake-beans climb three trellises, one after the other. They only go where somebody taps the way.</summary>
public sealed class ManagerPuzzle : LevelPuzzle
{
    private const float LookSeconds = 0.5f, FlowerSeconds = 1.5f, PegSeconds = 0.2f;

    public Node[] allStages = [];
    public CurrentLevelManager[] allLevelManager = [];

    /// <summary>One for each trellis that is done.</summary>
    public Node[] flowers = [];

    /// <summary>The way up each trellis, drawn for who has paid.</summary>
    public Node[] Paidhintpuzzle = [];

    /// <summary>0: the bean climbs; 1: it flowers; 2: a peg is touched.</summary>
    public AudioManager? audioManager;

    /// <summary>How long a trellis that was skipped can be looked at.</summary>
    public float skipStageDelay = 0.8f;

    private bool _isFlowering;
    private float _pictureSeconds; // What is still to be seen of the end.

    /// <summary>The present trellis; after the last one, their number.</summary>
    public int stageCount { get; private set; }

    /// <summary>The next tap counts.</summary>
    public bool AcceptsInput => IsTouchable && !_isFlowering;

    protected override string SolvedFlag => "puzzleCompleted";
    protected override int SolvedHint => Hint.Beans;
    protected override float CompletionDelaySeconds => base.CompletionDelaySeconds + _pictureSeconds;

    /// <summary>The bean has reached the top. The last one needn't be watched until it flowers.</summary>
    internal void FinishStage()
    {
        if (stageCount == allStages.Length - 1)
        {
            _pictureSeconds = LookSeconds;
            Solve();
            Later(LookSeconds, NextStageActivator);
            return;
        }

        _isFlowering = true;
        Run(Flower());
    }

    protected override void Prepare() => SetInitialState();

    protected override void SetInitialState()
    {
        _isFlowering = false;
        foreach (CurrentLevelManager stage in allLevelManager)
            stage.ResetSprite();
        foreach (Node flower in flowers)
            flower.Hide();
        ShowStage(0);
    }

    protected override void SetSolvedState()
    {
        foreach (CurrentLevelManager stage in allLevelManager)
            Array.ForEach(stage.pclickAll[1..], stage.GrowTo);
        foreach (Node flower in flowers)
            flower.Show();
        ShowStage(allStages.Length - 1);
        stageCount++;
    }

    /// <summary>The beans take their time: whoever has paid may watch.</summary>
    protected override float AnimateSkip()
    {
        float seconds = allLevelManager.Skip(stageCount).Sum(stage => stage.pclickAll.Length * PegSeconds + skipStageDelay);
        Run(GrowAll());
        return seconds + CompletionDelaySeconds;
    }

    private IEnumerator<Wait?> Flower()
    {
        yield return Wait.Seconds(LookSeconds);
        ShowFlower();
        yield return Wait.Seconds(FlowerSeconds); // Whoever has led it up there wants to see it.
        _isFlowering = false;
        ShowStage(stageCount + 1);
    }

    private IEnumerator<Wait?> GrowAll()
    {
        while (stageCount < allStages.Length)
        {
            CurrentLevelManager stage = allLevelManager[stageCount];
            stage.ResetSprite();
            foreach (PointClicks peg in stage.pclickAll.Skip(1))
            {
                stage.GrowTo(peg);
                yield return Wait.Seconds(PegSeconds);
            }

            yield return Wait.Seconds(skipStageDelay);
            NextStageActivator();
        }
    }

    private void NextStageActivator()
    {
        ShowFlower();
        if (stageCount + 1 < allStages.Length)
            ShowStage(stageCount + 1);
        else
            stageCount++; // The last one stays to be looked at.
    }

    private void ShowFlower()
    {
        flowers[stageCount].Show();
        audioManager?.StartPlayingAudio(1);
    }

    private void ShowStage(int stage)
    {
        stageCount = stage;
        for (int i = 0; i < allStages.Length; i++)
        {
            allStages[i].IsOn = i == stage;
            Paidhintpuzzle[i].IsOn = i == stage;
        }
    }
}
