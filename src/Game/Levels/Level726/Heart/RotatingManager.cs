using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>
/// The works in the sentry's back. The board turns, and the drums on it, and whatever turns holds the ball; then the ball falls. It has to fetch the
/// heart and bring it home.
/// </summary>
public sealed class RotatingManager : LevelPuzzle
{
    private const float QuarterTurn = 90;
    private const float StartTurn = 180, EndTurn = 270; // How the board stands in the beginning, and when the heart is home.
    private const int DrumOfSkip = 2;
    private const float Cell = 1.2f;
    private const float SecondsToFirstKnock = 1;
    private const float Trembling = 0.02f; // A ball between two walls is never quite still.
    private const int StepsToRest = 8;
    private const float SettleSeconds = 0.15f;

    /// <summary>It may be turned.</summary>
    public bool pieceDrag;
    public float rotationDuration = 0.5f;

    // Turn the board.
    public Button clock = null!;
    public Button aniClock = null!;

    /// <summary>The drums. Each turns itself.</summary>
    public Button[] allRotates = [];

    /// <summary>0 turns, 1 is the ball's knock, 2 the heart that is caught.</summary>
    public AudioManager? audioManager;

    // Where heart and ball begin, and where the ball is after a skip.
    public Node initalgreen = null!;
    public Node initalMain = null!;
    public Node SKipPos = null!;

    /// <summary>The heart.</summary>
    public Node green = null!;

    /// <summary>The ball.</summary>
    public Body MainObj = null!;

    public PlayerPiece playerPiece = null!;
    public Manager_726 manager_726 = null!;

    /// <summary>The lid over the heart's place.</summary>
    public Node? lid;

    private bool _isFalling;
    private int _steps;
    private Vector2 _lastPlace;

    /// <summary>The ball's knocks are heard.</summary>
    public bool canPlaySound { get; private set; }

    public bool canPlay => pieceDrag && IsTouchable && !_isFalling;

    protected override string SolvedFlag => "Bg2_CustomSolvingCompleted";
    protected override float CompletionDelaySeconds => 0;

    public void EnablePiece() => pieceDrag = true;

    public void RotateClockwise() => Turn(Node, -QuarterTurn);

    public void RotateAntiClockwise() => Turn(Node, QuarterTurn);

    public void RotateSeparateObj(Node drum) => Turn(drum, -QuarterTurn);

    public void WinGame()
    {
        HoldBall();
        MainObj.Node.MoveTo(SKipPos.Position, SettleSeconds, Ease.OutQuad); // Its rim has touched the place, and it goes all the way.
        lid?.Hide();
        Solve();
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
        playerPiece.LetGo();
        MainObj.Node.WorldPosition = initalMain.WorldPosition;
        green.WorldPosition = initalgreen.WorldPosition;
        manager_726.onlyOneHit = false;
    }

    protected override void SetSolvedState()
    {
        allRotates[DrumOfSkip].Node.Turn = 0;
        Node.Turn = EndTurn;
        playerPiece.Ride();
        MainObj.Node.WorldPosition = SKipPos.WorldPosition;
        lid?.Hide();
    }

    /// <summary>Until the ball lies still. A page over the puzzle holds it where it is.</summary>
    protected override void EachStep()
    {
        if (!_isFalling)
            return;
        MainObj.Kind = IsPaused ? BodyKind.Kinematic : BodyKind.Dynamic;
        MainObj.Velocity = new Vector2(0, MainObj.Velocity.Y); // It never rolls off what it has landed on.
        if (IsPaused || ++_steps % StepsToRest != 0)
            return;
        Vector2 place = MainObj.Node.WorldPosition;
        if (Vector2.Distance(place, _lastPlace) < Trembling)
            HoldBall();
        _lastPlace = place;
    }

    protected override void Enabled() => Later(SecondsToFirstKnock, () => canPlaySound = Node.IsShown);

    /// <summary>Left while the ball falls, it begins anew next time.</summary>
    protected override void Disabled()
    {
        canPlaySound = false;
        if (_isFalling)
            Restart();
        base.Disabled();
    }

    private void Turn(Node what, float degrees)
    {
        if (!canPlay)
            return;
        audioManager?.StartPlayingAudio(0);
        TrackMove(what.TurnBy(degrees, rotationDuration, Ease.Linear)).Then(LetFall);
    }

    /// <summary>Down the middle of its row of cells: what it lay against is beside it now.</summary>
    private void LetFall()
    {
        Vector2 place = MainObj.Node.WorldPosition;
        float middle = Node.WorldPosition.X;
        place.X = middle + MathF.Round((place.X - middle) / Cell) * Cell;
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
