using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>Dials with a post in the sea, at twelve heights of the water. The crabs above them want to see it dry.</summary>
public sealed class Rotatesolving_Manager : LevelPuzzle
{
    private const float WinTurn = -90, Tolerance = 0.1f;
    private const float LookSeconds = 0.5f, TurnSeconds = 0.3f;

    public List<SwipeSG_208> RotateObj = [];

    /// <summary>A dial turns on by a notch.</summary>
    public AudioManager? audioManager;

    private float[] _rotation = [];
    private bool _misrotating;

    /// <summary>The dials can be turned.</summary>
    public bool AcceptsInput => IsTouchable && !_misrotating;

    protected override string SolvedFlag => "SolvingCompleted";
    protected override int SolvedHint => Hint.Dials;

    /// <summary>A dial turns by itself to where it was told to by a tap.</summary>
    internal void Turn(SwipeSG_208 dial, float turn)
    {
        audioManager?.StartPlayingAudio(0);
        TrackMove(dial.Node.TurnTo(turn, TurnSeconds)).Then(Look);
    }

    /// <summary>A dial was let go.</summary>
    internal void Look()
    {
        if (RotateObj.TrueForAll(static dial => Math.Abs(MathF.IEEERemainder(dial.Node.Turn - WinTurn, 360)) <= Tolerance))
        {
            Solve();
            return;
        }

        _misrotating = true;
        Later(LookSeconds, () => _misrotating = false);
    }

    protected override void Prepare() => _rotation = [.. RotateObj.Select(static dial => dial.Node.Turn)];

    protected override void SetInitialState()
    {
        _misrotating = false;
        for (int i = 0; i < _rotation.Length; i++)
            RotateObj[i].Node.Turn = _rotation[i];
    }

    protected override void SetSolvedState() => RotateObj.ForEach(static dial => dial.Node.Turn = WinTurn);

    /// <summary>Who looks away finds the dials as they were.</summary>
    protected override void Disabled() => Leave();
}
