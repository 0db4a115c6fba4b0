using Engine;

namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>The puzzle of the deck plates: six heavy plates slide from place to place. Solved when one lies on each of six pins; then a hatch opens.</summary>
public sealed class SavePoints : SlidingBoard
{
    /// <summary>The six heavy plates of the deck plates' puzzle, in any order.</summary>
    public Movable[] Playebles = [];

    /// <summary>
    /// The six places with a pin. In the end, a plate must lie on each, no matter which one. These places are also in <see cref="SlidingBoard.points"/>.
    /// </summary>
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
