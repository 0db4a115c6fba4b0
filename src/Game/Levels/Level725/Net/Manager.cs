using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>
/// A torn net. A brass spider runs from knot to knot and ties each, until the next is missing or tied. If it gets stuck anywhere but at the float,
/// everything comes undone again.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float TurnSeconds = 0.5f, SpiderSpeed = 5;
    private const float ShakeAfterSeconds = 0.9f, StuckSeconds = 2.1f; // From the touch that brings the spider there.

    private const float LeastAgreement = 0.8f; // Between a drag and an arrow: the cosine of the angle.

    public Node spider = null!;
    public Pieces[] pieces = [];

    /// <summary>Where the spider sits. The scene needn't say: at first it is <see cref="startPiece"/>.</summary>
    public Pieces currentPiece = null!;
    public Pieces startPiece = null!;
    public Pieces endPiece = null!;

    /// <summary>Shakes when the spider is stuck elsewhere, to show where it has to end. It has the clip shake.</summary>
    public Animator? goal;

    /// <summary>They lie on the knots to which the spider can run.</summary>
    public FunctionCaller[] arrows = [];

    /// <summary>The thread behind the spider.</summary>
    public Line lr = null!;

    /// <summary>The thread of somebody who knows the way, for those who have paid.</summary>
    public Node? toShow;

    public PuzzleManager? puzzleManager;

    /// <summary>An arrow is pressed.</summary>
    public AudioManager? audioManagerA;

    /// <summary>The spider runs.</summary>
    public AudioManager? audioManagerB;

    /// <summary>A knot is tied.</summary>
    public AudioManager? audioManagerC;

    protected internal override PuzzleHost? Host => puzzleManager ?? base.Host;
    protected override string SolvedFlag => "BG1_PuzzleCompleted";
    protected override int SolvedHint => Hint.Mend;
    protected override float CompletionDelaySeconds => 0.5f;

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>One run.</summary>
    public void ArrowClick(FunctionCaller arrow)
    {
        if (!IsTouchable)
            return;
        audioManagerA?.StartPlayingAudio(0);
        if (currentPiece.Neighbour(arrow.value) is not { isFill: false })
            return;
        List<Pieces> run = [currentPiece];
        while (run[^1].Neighbour(arrow.value) is { isFill: false } next)
            run.Add(next);
        currentPiece = run[^1];
        run.ForEach(static piece => piece.isFill = true);
        audioManagerC?.StartPlayingAudio(0);
        run.ForEach(piece => TrackMove(piece.TurnOver(TurnSeconds)));
        TrackMove(Node.Change(0, 1, TurnSeconds, static _ => { })).Then(() => Follow(run));
        if (currentPiece == endPiece)
        {
            HideArrows();
            Solve();
        }
        else
        {
            ShowArrow();
        }
    }

    /// <summary>Presses the arrow towards which the spider was dragged, if there is one.</summary>
    public void Pull(Vector2 drag)
    {
        FunctionCaller? arrow = Array.Find(arrows, arrow => arrow.Node.IsOn
            && Vector2.Dot(Vector2.Normalize(arrow.Node.WorldPosition - currentPiece.Node.WorldPosition), Vector2.Normalize(drag)) > LeastAgreement);
        if (arrow != null)
            ArrowClick(arrow);
    }

    /// <summary>They can be pressed as soon as the spider sits still. If there is none, the net comes undone.</summary>
    public void ShowArrow()
    {
        HideArrows();
        foreach (FunctionCaller arrow in arrows)
        {
            if (currentPiece.Neighbour(arrow.value) is not { isFill: false } next)
                continue;
            arrow.Node.WorldPosition = next.Node.WorldPosition;
            arrow.Node.Show();
        }

        if (Array.Exists(arrows, static arrow => arrow.Node.IsOn))
            return;
        Later(ShakeAfterSeconds, ShakeGoal);
        Later(StuckSeconds, Restart);
    }

    protected override void SetInitialState()
    {
        CancelCalls(ShakeGoal);
        CancelCalls(Restart);
        foreach (Pieces piece in pieces)
            piece.Put(false);
        Sit(startPiece);
        lr.Points = [startPiece.Node.Position];
        lr.Node.Show();
        toShow?.Hide();
        ShowArrow();
    }

    protected override void SetSolvedState()
    {
        CancelCalls(ShakeGoal);
        CancelCalls(Restart);
        HideArrows();
        foreach (Pieces piece in pieces)
            piece.Put(true);
        Sit(endPiece);
        lr.Node.Hide();
        toShow?.Show();
    }

    protected override void Prepare() => SetInitialState();

    /// <summary>The more knots it has tied, the faster the spider runs after them: each run takes about as long.</summary>
    private void Follow(List<Pieces> run)
    {
        run.ForEach(piece => lr.Points.Add(piece.Node.Position));
        audioManagerB?.StartPlayingAudio(0);
        Vector2 end = run[^1].Node.WorldPosition;
        float way = Vector2.Distance(spider.WorldPosition, end);
        TrackMove(spider.MoveToWorld(end, way / (SpiderSpeed * run.Count), Ease.Linear));
    }

    private void ShakeGoal() => goal?.Play("shake");

    private void Sit(Pieces piece)
    {
        currentPiece = piece;
        spider.WorldPosition = piece.Node.WorldPosition;
    }

    private void HideArrows() => Array.ForEach(arrows, static arrow => arrow.Node.Hide());
}
