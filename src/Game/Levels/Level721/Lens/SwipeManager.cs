using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>The lens has come apart in its frame. Its quarters slide between dark plates until it is round again.</summary>
public sealed class SwipeManager : LevelPuzzle
{
    private const float SlideSeconds = 0.25f;

    public Point[] points = [];
    public Piece[] squarePieces = [];

    // The lens in pieces, and whole after a skip.
    public Node? GameFrame;
    public Node? SkipFrame;

    /// <summary>Sliding.</summary>
    public AudioManager? audioManager;

    /// <summary>The lens is round.</summary>
    public AudioManager? lastClick;

    /// <summary>The next pull counts.</summary>
    public bool AcceptsInput => IsTouchable;

    protected override string SolvedFlag => "BG2SolvingCompleted";
    protected override float CompletionDelaySeconds => 0.8f;

    /// <param name="value">Whether it has to wait.</param>
    public void CanPlay(bool value) => IsPaused = value;

    public void Slide(Piece piece, Point to)
    {
        audioManager?.StartPlayingAudio(0);
        piece.GoTo(to);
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

    /// <summary>Who leaves finds the lens in its first disorder.</summary>
    protected override void Disabled() => Leave();
}
