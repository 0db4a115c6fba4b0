using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>
/// The puzzle with three dials. Each shows twelve pictures of a post in the sea, with the water at different heights. Solved when on each dial the picture
/// without water is at the top.
/// </summary>
public sealed class Rotatesolving_Manager : LevelPuzzle
{
    private const float WinTurn = -90, Tolerance = 0.1f; // In degrees.
    private const float BlockSeconds = 0.5f; // The dials can't be touched for so long after one was turned without solving the puzzle.
    private const float TurnSeconds = 0.3f;

    /// <summary>The dials, in any order.</summary>
    public List<SwipeSG_208> RotateObj = [];

    /// <summary>The sound of a dial that turns by a notch.</summary>
    public AudioManager? audioManager;

    private float[] _rotation = [];
    private bool _isBlocked;

    protected internal override bool IsMoving => base.IsMoving || _isBlocked;
    protected override string SolvedFlag => "SolvingCompleted";
    protected override int SolvedHint => Hint.Dials;

    /// <summary>Turns a dial after a tap, and then checks whether the puzzle is solved.</summary>
    /// <param name="angle">The dial's new angle in degrees, anticlockwise.</param>
    internal void Turn(SwipeSG_208 dial, float angle)
    {
        audioManager?.StartPlayingAudio(0);
        TrackMove(dial.Node.TurnTo(angle, TurnSeconds)).Then(CheckSolved);
    }

    internal void CheckSolved()
    {
        if (RotateObj.TrueForAll(static dial => Math.Abs(MathF.IEEERemainder(dial.Node.Turn - WinTurn, 360)) <= Tolerance))
        {
            Solve();
            return;
        }

        _isBlocked = true;
        Later(BlockSeconds, () => _isBlocked = false);
    }

    protected override void Prepare() => _rotation = [.. RotateObj.Select(static dial => dial.Node.Turn)];

    protected override void SetInitialState()
    {
        _isBlocked = false;
        for (int i = 0; i < _rotation.Length; i++)
            RotateObj[i].Node.Turn = _rotation[i];
    }

    protected override void SetSolvedState() => RotateObj.ForEach(static dial => dial.Node.Turn = WinTurn);

    /// <summary>Resets the dials when their close-up is closed, unless they are solved: all locks with wheels do so.</summary>
    protected override void Disabled() => Leave();
}
