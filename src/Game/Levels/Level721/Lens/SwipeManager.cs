using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// The puzzle in which the player puts a lens together: its four quarters and three dark plates slide on a board of twelve places. Solved when each quarter is
/// at its own place.
/// </summary>
public sealed class SwipeManager : LevelPuzzle
{
    private const float SlideSeconds = 0.25f;

    public Point[] points = [];
    public Piece[] squarePieces = [];

    /// <summary>Holds the pieces of the lens and the dark plates. Hidden while <see cref="SkipFrame"/> is shown.</summary>
    public Node? GameFrame;

    /// <summary>Picture of the whole lens. Shown in place of its pieces if the puzzle was skipped or solved at an earlier visit.</summary>
    public Node? SkipFrame;

    /// <summary>The sound of a sliding piece.</summary>
    public AudioManager? audioManager;

    /// <summary>The sound when the puzzle is solved, by the player or by a skip.</summary>
    public AudioManager? lastClick;

    protected override string SolvedFlag => "BG2SolvingCompleted";
    protected override float CompletionDelaySeconds => 0.8f;

    /// <summary>Pauses the lens puzzle, or continues it.</summary>
    /// <param name="isPaused">True pauses it, contrary to what the method's name says.</param>
    public void CanPlay(bool isPaused) => IsPaused = isPaused;

    public void Slide(Piece piece, Point to)
    {
        audioManager?.StartPlayingAudio(0);
        piece.SetPlace(to);
        TrackMove(piece.Node.MoveToWorld(to.Node.WorldPosition, SlideSeconds)).Then(CheckWin);
    }

    public void CheckWin()
    {
        if (!points.All(static point => point.IsRight))
            return;
        lastClick?.StartPlayingAudio(0);
        Solve();
    }

    protected override void Prepare() => SetInitialState();

    protected override void SetInitialState()
    {
        foreach (Point point in points)
            point.piece = null;
        foreach (Piece piece in squarePieces)
            piece.GoToStart();
        SkipFrame?.Hide();
        GameFrame?.Show();
    }

    protected override void SetSolvedState()
    {
        GameFrame?.Hide();
        SkipFrame?.Show();
    }

    protected override float AnimateSkip()
    {
        lastClick?.StartPlayingAudio(0);
        return base.AnimateSkip();
    }
}
