using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>
/// The puzzle in the tin sentry's back: a round board with walls, a ball, his heart, and three drums with a slot. The player turns the whole board or a single
/// drum by a quarter, and then the ball falls. Solved when the ball has taken the heart along to its place.
/// </summary>
public sealed class RotatingManager : LevelPuzzle
{
    private const float QuarterTurn = 90;
    private const float StartTurn = 180, EndTurn = 270; // Angle of the board in the beginning (also that of the drums), and when the puzzle is solved.
    private const int TurnedDrum = 2; // The drum that stands at angle 0 in the solved puzzle.
    private const float CellSize = 1.2f;
    private const float SoundDelaySeconds = 1;

    // The ball has come to rest if it has moved less than this distance in so many steps. Between two walls it is never quite still.
    private const float RestDistance = 0.02f;
    private const int RestSteps = 8;

    private const float SettleSeconds = 0.15f;
    private const float BoardRadius = 3, DrumRadius = 0.6f;

    /// <summary>Whether the puzzle can be played. Becomes true when its close-up opens.</summary>
    public bool pieceDrag;

    /// <summary>How long a quarter turn takes, in seconds.</summary>
    public float rotationDuration = 0.5f;

    // The buttons that turn the board clockwise and anticlockwise.
    public Button clock = null!;
    public Button aniClock = null!;

    /// <summary>The three drums in the board. A touch turns a drum by a quarter, clockwise.</summary>
    public Button[] allRotates = [];

    /// <summary>Plays sounds by their index. 0: the board or a drum turns; 1: the ball hits something; 2: the ball takes the heart along.</summary>
    public AudioManager? audioManager;

    // The places where the heart and the ball are in the beginning, and where the ball is when the puzzle is solved.
    public Node initalgreen = null!;
    public Node initalMain = null!;
    public Node SKipPos = null!;

    /// <summary>The heart. Once the ball has touched it, it moves with the ball.</summary>
    public Node green = null!;

    /// <summary>The ball, which falls through the board after each turn.</summary>
    public Body MainObj = null!;

    public PlayerPiece playerPiece = null!;
    public Manager_726 manager_726 = null!;

    /// <summary>
    /// Covers the heart-shaped lid beside the board, and answers a touch with the remark that it is shut. Hidden when the puzzle is solved: a touch then opens
    /// the lid.
    /// </summary>
    public Node? lidRemark;

    private bool _isFalling;
    private int _steps; // Since the ball began to fall.
    private Vector2 _lastPlace; // Of the ball, when it was last checked whether it has come to rest.

    /// <summary>Whether the ball makes a sound when it hits something. Becomes true a second after the puzzle is shown.</summary>
    public bool canPlaySound { get; private set; }

    /// <summary>Whether the board and its drums can be turned now.</summary>
    public bool canPlay => pieceDrag && IsTouchable;

    protected internal override bool IsMoving => base.IsMoving || _isFalling;
    protected override bool HasToEndMoves => true;
    protected internal override IEnumerable<Node> MustStayVisible => Node.FindAll<Collider>().Select(static part => part.Node);
    protected override string SolvedFlag => "Bg2_CustomSolvingCompleted";
    protected override float CompletionDelaySeconds => 0;

    public void EnablePiece() => pieceDrag = true;

    public void RotateClockwise() => Turn(Node, -QuarterTurn);

    public void RotateAntiClockwise() => Turn(Node, QuarterTurn);

    public void RotateSeparateObj(Node drum) => Turn(drum, -QuarterTurn);

    /// <summary>Solves the puzzle. Called when the ball has brought the heart to its place.</summary>
    public void WinGame()
    {
        HoldBall();
        MainObj.Node.MoveTo(SKipPos.Position, SettleSeconds, Ease.OutQuad); // So far, only the ball's edge has touched the place.
        lidRemark?.Hide();
        Solve();
    }

    /// <summary>Resets the puzzle and tells the player why. Called when the ball has come to the heart's place without the heart.</summary>
    internal void RejectBall()
    {
        Restart();
        BaseLevelManager.ShowAlphaText("L726_NoHeart");
    }

    protected override void Prepare()
    {
        clock.AddUse(() => !IsSolved, RotateClockwise);
        aniClock.AddUse(() => !IsSolved, RotateAntiClockwise);
        foreach (Button drum in allRotates)
            drum.OnClick.Add(() => RotateSeparateObj(drum.Node));
        HoldBall();
    }

    protected override void StopMoving()
    {
        base.StopMoving();
        HoldBall();
    }

    protected override void SetInitialState()
    {
        Node.Turn = StartTurn;
        foreach (Button drum in allRotates)
            drum.Node.Turn = StartTurn;
        playerPiece.Detach();
        MainObj.Node.WorldPosition = initalMain.WorldPosition;
        green.WorldPosition = initalgreen.WorldPosition;
        manager_726.onlyOneHit = false;
    }

    protected override void SetSolvedState()
    {
        allRotates[TurnedDrum].Node.Turn = 0;
        Node.Turn = EndTurn;
        playerPiece.AttachToBall();
        MainObj.Node.WorldPosition = SKipPos.WorldPosition;
        lidRemark?.Hide();
    }

    /// <summary>Lets the ball fall until it has come to rest. While the puzzle is paused, the ball stays where it is.</summary>
    protected override void EachStep()
    {
        if (!_isFalling)
            return;
        MainObj.Kind = IsPaused ? BodyKind.Kinematic : BodyKind.Dynamic;
        MainObj.Velocity = new Vector2(0, MainObj.Velocity.Y); // The ball falls straight down, and doesn't roll off what it lands on.
        if (IsPaused || ++_steps % RestSteps != 0)
            return;
        Vector2 place = MainObj.Node.WorldPosition;
        bool isAtRest = Vector2.Distance(place, _lastPlace) < RestDistance;
        _lastPlace = place;
        if (isAtRest)
            HoldBall();
    }

    /// <summary>
    /// A tap on the board while it turns is for the drum that will be at that place when it stops, unless the tap meets another drum, or a page over the board.
    /// </summary>
    protected override void EachFrameLate()
    {
        if (base.IsMoving && App.Pointer.Lifted is { IsDragging: false, Hit: { } ground } tap && Node.IsWithin(ground))
        {
            Vector2 place = Node.FromScreen(tap.Position);
            if (Vector2.Distance(place, Node.WorldPosition) < BoardRadius)
                TurnDrumAt(place);
        }

        base.EachFrameLate();
    }

    protected override void Enabled() => Later(SoundDelaySeconds, () => canPlaySound = Node.IsShown);

    /// <summary>Resets the puzzle if the player leaves while something is turning or the ball is falling. Otherwise everything stays as it is.</summary>
    protected override void Disabled()
    {
        canPlaySound = false;
        base.Disabled(); // After a turn, the ball begins to fall.
        if (_isFalling)
            Restart();
    }

    /// <summary>Turns the drum at a place of the world. Does nothing if there is none.</summary>
    private void TurnDrumAt(Vector2 place)
    {
        if (AcceptsTouch(() => TurnDrumAt(place)) && Array.Find(allRotates, drum => Vector2.Distance(drum.Node.WorldPosition, place) < DrumRadius) is { } there)
            RotateSeparateObj(there.Node);
    }

    /// <summary>Turns the board or a drum, and then lets the ball fall.</summary>
    /// <param name="degrees">Positive for anticlockwise.</param>
    private void Turn(Node what, float degrees)
    {
        if (!pieceDrag || !AcceptsTouch(() => Turn(what, degrees)))
            return;
        audioManager?.StartPlayingAudio(0);
        TrackMove(what.TurnBy(degrees, rotationDuration, Ease.Linear)).Then(LetFall);
    }

    /// <summary>
    /// Lets the ball fall. Before that, puts it into the middle of its column of cells, so that it doesn't catch on the wall on which it lay before the turn.
    /// </summary>
    private void LetFall()
    {
        Vector2 place = MainObj.Node.WorldPosition;
        float middle = Node.WorldPosition.X;
        place.X = middle + MathF.Round((place.X - middle) / CellSize) * CellSize;
        MainObj.Node.WorldPosition = _lastPlace = place;
        _steps = 0;
        _isFalling = true;
    }

    private void HoldBall()
    {
        _isFalling = false;
        MainObj.Velocity = Vector2.Zero;
        MainObj.Kind = BodyKind.Kinematic;
    }
}
