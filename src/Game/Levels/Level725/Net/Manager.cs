using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>
/// The puzzle with the torn net, which a brass spider mends. The player sends it in one of four directions; it runs from knot to knot, and ties each, until the
/// next one is missing or tied. Solved when it stops at the float, which it can only reach when all other knots are tied. If it gets stuck elsewhere, the
/// puzzle is reset.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float TurnSeconds = 0.5f, SpiderSpeed = 5;
    private const float ShakeDelaySeconds = 0.9f, ResetDelaySeconds = 2.1f; // After the touch that gets the spider stuck.

    private const float MinDragCosine = 0.8f; // Of the angle between a drag and an arrow, for the drag to count as a touch of the arrow.

    public Node spider = null!;

    /// <summary>All knots of the net, tied or not, in any order.</summary>
    public Pieces[] pieces = [];

    /// <summary>The knot where the spider is, or to which it is running. Scenes needn't set this: the puzzle begins with <see cref="startPiece"/>.</summary>
    public Pieces currentPiece = null!;
    public Pieces startPiece = null!;

    /// <summary>The knot at the float, where the spider has to stop.</summary>
    public Pieces endPiece = null!;

    /// <summary>The float. When the spider is stuck elsewhere, its clip "shake" plays, to show where the spider has to stop.</summary>
    public Animator? goal;

    /// <summary>
    /// The four arrows with which the player sends the spider over the net, in any order. Those for possible directions are shown on the knots beside it.
    /// </summary>
    public FunctionCaller[] arrows = [];

    /// <summary>The thread that the spider leaves behind it on the net, from its first knot on.</summary>
    public Line lr = null!;

    /// <summary>
    /// The thread along the right way through the torn net. Takes the place of <see cref="lr"/> if the puzzle was skipped, or solved at an earlier visit.
    /// </summary>
    public Node? toShow;

    public PuzzleManager? puzzleManager;

    /// <summary>The sound when the player presses one of the <see cref="arrows"/>.</summary>
    public AudioManager? audioManagerA;

    /// <summary>The sound of the brass spider while it runs over the net.</summary>
    public AudioManager? audioManagerB;

    /// <summary>The sound of knots that the spider ties.</summary>
    public AudioManager? audioManagerC;

    protected internal override PuzzleHost? Host => puzzleManager ?? base.Host;
    protected override string SolvedFlag => "BG1_PuzzleCompleted";
    protected override int SolvedHint => Hint.Mend;
    protected override float CompletionDelaySeconds => 0.5f;

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Lets the spider run in an arrow's direction, its <see cref="FunctionCaller.value"/>, as far as it can, and tie the knots on its way.</summary>
    public void ArrowClick(FunctionCaller arrow)
    {
        Vector2 place = arrow.Node.WorldPosition;
        if (!AcceptsTouch(() => PressAgain(arrow, place)))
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
        TrackMove(Node.Delay(TurnSeconds)).Then(() => MoveSpider(run));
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

    /// <summary>Presses an arrow that was touched while the spider was running, unless the arrow leads to another knot by now.</summary>
    /// <param name="place">Where the arrow was when it was touched.</param>
    private void PressAgain(FunctionCaller arrow, Vector2 place)
    {
        if (arrow.Node.IsOn && arrow.Node.WorldPosition == place)
            ArrowClick(arrow);
    }

    /// <summary>Presses the arrow towards which the player has dragged the spider, if there is one.</summary>
    /// <param name="drag">From the beginning of the drag to its end. Only the direction counts.</param>
    public void Drag(Vector2 drag)
    {
        FunctionCaller? arrow = Array.Find(arrows, arrow => arrow.Node.IsOn
            && Vector2.Dot(Vector2.Normalize(arrow.Node.WorldPosition - currentPiece.Node.WorldPosition), Vector2.Normalize(drag)) > MinDragCosine);
        if (arrow != null)
            ArrowClick(arrow);
    }

    /// <summary>Shows the arrows for the directions in which the spider can run. If it can't run anywhere, resets the puzzle after a moment.</summary>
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
        Later(ShakeDelaySeconds, ShakeGoal);
        Later(ResetDelaySeconds, Restart);
    }

    protected override void SetInitialState()
    {
        CancelCalls(ShakeGoal);
        CancelCalls(Restart);
        foreach (Pieces piece in pieces)
            piece.SetTied(false);
        SetPlace(startPiece);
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
            piece.SetTied(true);
        SetPlace(endPiece);
        lr.Node.Hide();
        toShow?.Show();
    }

    protected override void Prepare() => SetInitialState();

    /// <summary>
    /// Moves the spider and its thread along the given knots, in their order. Over many knots it runs faster, so that each run takes about as long.
    /// </summary>
    private void MoveSpider(List<Pieces> run)
    {
        run.ForEach(piece => lr.Points.Add(piece.Node.Position));
        audioManagerB?.StartPlayingAudio(0);
        Vector2 end = run[^1].Node.WorldPosition;
        float way = Vector2.Distance(spider.WorldPosition, end);
        TrackMove(spider.MoveToWorld(end, way / (SpiderSpeed * run.Count), Ease.Linear));
    }

    private void ShakeGoal() => goal?.Play("shake");

    private void SetPlace(Pieces piece)
    {
        currentPiece = piece;
        spider.WorldPosition = piece.Node.WorldPosition;
    }

    private void HideArrows() => Array.ForEach(arrows, static arrow => arrow.Node.Hide());
}
