using Engine;

namespace Quor_Common.Quor_Level_723;

/// <summary>
/// The puzzle with two toy dancers, each on a stage of nine squares. Four buttons move both at once by a square; a dancer with a rail or the edge in the way
/// stays. If one steps on a trapdoor, both begin again. Solved when both stand on their stars.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    public PuzzleManager? puzzleManager;

    /// <summary>Plays sounds by their index. 0: the dancers step; 1: one falls through a trapdoor.</summary>
    public AudioManager? audioManager;

    /// <summary>The dancers, in any order.</summary>
    public MoveObject[] objects = [];

    /// <summary>The glows on both dancers' stars, shown when the puzzle is solved.</summary>
    public Node? winText;

    /// <summary>Whether the dancers can be moved now.</summary>
    public bool canPlay => IsTouchable;

    protected internal override PuzzleHost? Host => puzzleManager ?? base.Host;

    /// <summary>The flag of the solved puzzle. It begins with a space, and must keep that: saved games contain it like that.</summary>
    protected override string SolvedFlag => " BG3puzzleHasCompleted";

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Moves each dancer by a square, unless a rail or the edge of the stage is in the way.</summary>
    public void ButtonClick(Direction direction)
    {
        if (!canPlay)
            return;
        foreach (MoveObject dancer in objects)
        {
            if (dancer.currentPoint.Neighbour(direction) is { } next)
                TrackMove(dancer.StepTo(next)).Then(CheckDancers);
        }

        if (IsMoving)
            audioManager?.StartPlayingAudio(0);
    }

    protected override void Prepare() => SetInitialState();

    protected override void SetInitialState()
    {
        winText?.Hide();
        foreach (MoveObject dancer in objects)
            dancer.SetPlace(dancer.startPoint);
    }

    protected override void SetSolvedState()
    {
        foreach (MoveObject dancer in objects)
            dancer.SetPlace(dancer.endPoint);
        ShowSolved();
    }

    /// <summary>
    /// Solves the puzzle if both dancers are on their stars. If one stands on a trapdoor, lets it fall, and resets the puzzle. Does nothing while one still
    /// moves.
    /// </summary>
    private void CheckDancers()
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
            ShowSolved();
            Solve();
        }
    }

    /// <summary>
    /// Shows the glows on the dancers' stars. Also saves a second flag, because saved games have always had both; only <see cref="SolvedFlag"/> is read.
    /// </summary>
    private void ShowSolved()
    {
        winText?.Show();
        BaseLevelManager.AddCustomStringToSaveData("BG3puzzleHasCompleted");
    }
}
