using Engine;

namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>Heavy plates on the deck, which slide from one place to the next. The hatch opens when one lies on each of its pins.</summary>
public sealed class SavePoints : SlidingBoard
{
    public Movable[] Playebles = [];

    /// <summary>The places with a pin.</summary>
    public Node[] SaveParent1 = [];

    protected override string SolvedFlag => "customsol_1_completed";
    protected override IReadOnlyList<SlidingPiece> Pieces => Playebles;

    protected override void SetSolvedState()
    {
        for (int i = 0; i < SaveParent1.Length; i++)
            SetPlace(Playebles[i], Array.IndexOf(points, SaveParent1[i]));
    }

    protected override void OnMoveFinished(SlidingPiece piece)
    {
        if (Array.TrueForAll(SaveParent1, pin => Array.Exists(Playebles, tile => points[tile.curPos] == pin)))
            Solve();
    }
}
