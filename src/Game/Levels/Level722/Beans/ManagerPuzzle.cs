using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>
/// The puzzle in which the player leads a bean up three trellises, one after the other, by touching their pegs in the right order. Each peg bears a sign, and a
/// seed packet shows the order of the signs. Solved when the bean is at the top of the third trellis.
/// </summary>
public sealed class ManagerPuzzle : LevelPuzzle
{
    private const float LookSeconds = 0.5f, FlowerSeconds = 1.5f, PegSeconds = 0.2f;

    // The trellises, in their order: the objects, and their components.
    public Node[] allStages = [];
    public CurrentLevelManager[] allLevelManager = [];

    /// <summary>A flower for each trellis, shown beside the trellises when the bean has reached the top.</summary>
    public Node[] flowers = [];

    /// <summary>For each trellis, a bean in the flower box from which the puzzle is opened. Shown together with the flower.</summary>
    public Node[] BeansOutside = [];

    /// <summary>For each trellis, the drawing of the right way on the page of the paid hint. Only that of the present trellis is shown.</summary>
    public Node[] Paidhintpuzzle = [];

    /// <summary>Plays sounds by their index. 0: the bean climbs; 1: a flower appears; 2: a peg is touched.</summary>
    public AudioManager? audioManager;

    /// <summary>How long each trellis stays visible after the bean has grown to its top, when the player skips the puzzle; in seconds.</summary>
    public float skipStageDelay = 0.8f;

    private float _lastFlowerSeconds; // Until the last flower appears, if the player has solved the puzzle. The celebration begins that much later.

    /// <summary>Index of the present trellis. After the last one, the number of trellises.</summary>
    public int stageCount { get; private set; }

    protected override string SolvedFlag => "puzzleCompleted";
    protected override int SolvedHint => Hint.Beans;
    protected override float CompletionDelaySeconds => base.CompletionDelaySeconds + _lastFlowerSeconds;

    /// <summary>Shows the flower of the trellis whose top the bean has reached, and then the next trellis. After the last one, solves the puzzle.</summary>
    internal void FinishStage()
    {
        if (stageCount == allStages.Length - 1)
        {
            _lastFlowerSeconds = LookSeconds;
            Solve();
            Later(LookSeconds, NextStageActivator);
            return;
        }

        TrackMove(Node.Delay(LookSeconds)).Then(() =>
        {
            ShowFlower();
            TrackMove(Node.Delay(FlowerSeconds)).Then(() => ShowStage(stageCount + 1));
        });
    }

    protected override void Prepare() => SetInitialState();

    protected override void SetInitialState()
    {
        foreach (CurrentLevelManager stage in allLevelManager)
            stage.ResetSprite();
        foreach (Node plant in flowers.Concat(BeansOutside))
            plant.Hide();
        ShowStage(0);
    }

    protected override void SetSolvedState()
    {
        foreach (CurrentLevelManager stage in allLevelManager)
            Array.ForEach(stage.pclickAll[1..], stage.GrowTo);
        foreach (Node plant in flowers.Concat(BeansOutside))
            plant.Show();
        ShowStage(allStages.Length - 1);
        stageCount++;
    }

    /// <summary>Shows how the bean climbs all trellises that aren't done, peg by peg.</summary>
    /// <returns>How many seconds that takes, with a pause at the end.</returns>
    protected override float AnimateSkip()
    {
        float seconds = allLevelManager.Skip(stageCount).Sum(stage => stage.pclickAll.Length * PegSeconds + skipStageDelay);
        Run(GrowAll());
        return seconds + CompletionDelaySeconds;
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

    /// <summary>
    /// Shows the flower of the present trellis, and at once the next trellis, if there is one. Used for a skip, and at the top of the last trellis.
    /// </summary>
    private void NextStageActivator()
    {
        ShowFlower();
        if (stageCount + 1 < allStages.Length)
            ShowStage(stageCount + 1);
        else
            stageCount++; // The last trellis stays visible.
    }

    private void ShowFlower()
    {
        flowers[stageCount].Show();
        BeansOutside[stageCount].Show();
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
