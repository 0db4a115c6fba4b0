using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717;

/// <summary>Seven captains in plaster, packed anyhow. Whoever turns one also turns those tied to it; all of them want to stand upright.</summary>
public sealed class Manager : LevelPuzzle
{
    private const float Reach = 4; // The side of the square in which others turn along.
    private const float QuarterTurn = -90;
    private const float TurnSeconds = 0.5f;

    public Piece[] pieces = [];

    /// <summary>The captains' layers, and nothing else's.</summary>
    public int Wlayer;

    public AudioManager? audioManager;

    protected override string SolvedFlag => "puzzlecomplete";

    public void CanPlay(bool value) => IsPaused = !value;

    public void Press(Piece piece)
    {
        if (!IsTouchable)
            return;
        audioManager?.StartPlayingAudio(0);
        foreach (Collider near in App.Physics.AllInBox(piece.Node.WorldPosition, new Vector2(Reach), layers: Wlayer))
            TrackMove(near.Node.TurnBy(QuarterTurn, TurnSeconds, Ease.InOutSine)).Then(Check);
    }

    protected override void SetInitialState() => Array.ForEach(pieces, static piece => piece.GoToStart());

    protected override void SetSolvedState() => Array.ForEach(pieces, static piece => piece.Node.Turn = 0);

    /// <summary>Who leaves finds the captains as they were packed.</summary>
    protected override void Disabled() => Leave();

    private void Check()
    {
        if (!IsMoving && Array.TrueForAll(pieces, static piece => piece.IsUpright))
            Solve();
    }
}
