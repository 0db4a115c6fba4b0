using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>
/// Two dancers on two toy stages, who obey the same calls. Whoever has a rail or the rim in the way stays; whoever steps on a trapdoor is gone,
/// and both begin again. They bow when both stand on their stars.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    public PuzzleManager? puzzleManager;

    /// <summary>0: a step; 1: a trapdoor.</summary>
    public AudioManager? audioManager;

    public MoveObject[] objects = [];
    public Node? winText;

    /// <summary>They listen.</summary>
    public bool canPlay => IsTouchable;

    protected internal override PuzzleHost? Host => puzzleManager ?? base.Host;

    /// <summary>With a blank before it: so it stands in players' files.</summary>
    protected override string SolvedFlag => " BG3puzzleHasCompleted";

    public void CanPlay(bool value) => IsPaused = !value;

    public void ButtonClick(Direction direction)
    {
        if (!canPlay)
            return;
        foreach (MoveObject dancer in objects)
        {
            if (dancer.currentPoint.Neighbour(direction) is { } next)
                TrackMove(dancer.Dance(next)).Then(Arrive);
        }

        if (IsMoving)
            audioManager?.StartPlayingAudio(0);
    }

    protected override void Prepare() => SetInitialState();

    protected override void SetInitialState()
    {
        winText?.Hide();
        foreach (MoveObject dancer in objects)
            dancer.Stand(dancer.startPoint);
    }

    protected override void SetSolvedState()
    {
        foreach (MoveObject dancer in objects)
            dancer.Stand(dancer.endPoint);
        Bow();
    }

    /// <summary>Only when both have come to rest is it known how it went.</summary>
    private void Arrive()
    {
        if (IsMoving)
            return;
        MoveObject[] fallen = [.. objects.Where(static dancer => dancer.currentPoint.isWrong)];
        if (fallen.Length > 0)
        {
            audioManager?.StartPlayingAudio(1);
            foreach (MoveObject dancer in fallen)
                TrackMove(dancer.Fall()).Then(Restart);
        }
        else if (objects.All(static dancer => dancer.currentPoint.isCrt))
        {
            Bow();
            Solve();
        }
    }

    private void Bow()
    {
        winText?.Show();
        BaseLevelManager.AddCustomStringToSaveData("BG3puzzleHasCompleted");
    }
}
