using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>
/// The puzzle of the captains: seven plaster heads lie in crates, turned in all directions. A tap turns one of them by a quarter, together with its neighbours.
/// Solved when all are upright.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float NeighbourSquare = 4; // Side of the square around the tapped head in which all heads turn.
    private const float QuarterTurn = -90;
    private const float TurnSeconds = 0.5f;

    public Piece[] pieces = [];

    /// <summary>Bit mask of the physics layers in which the plaster heads of the captains' puzzle are.</summary>
    public int Wlayer;

    /// <summary>Sounds of the captains' puzzle. 0: plaster heads turn.</summary>
    public AudioManager? audioManager;

    protected override string SolvedFlag => "puzzlecomplete";

    public void CanPlay(bool value) => IsPaused = !value;

    public void Press(Piece piece)
    {
        if (!AcceptsTouch(() => Press(piece)))
            return;
        audioManager?.StartPlayingAudio(0);
        foreach (Collider near in App.Physics.AllInBox(piece.Node.WorldPosition, new Vector2(NeighbourSquare), layers: Wlayer))
            TrackMove(near.Node.TurnBy(QuarterTurn, TurnSeconds, Ease.InOutSine)).Then(Check);
    }

    protected override void SetInitialState() => Array.ForEach(pieces, static piece => piece.GoToStart());

    protected override void SetSolvedState() => Array.ForEach(pieces, static piece => piece.Node.Turn = 0);

    private void Check()
    {
        if (!IsMoving && Array.TrueForAll(pieces, static piece => piece.IsUpright))
            Solve();
    }
}
