using Engine;

namespace Quor_Common.Quor_Level_734;

/// <summary>
/// The puzzle of the grating in the cabin's floor: three plates slide along its iron bars from place to place. Solved when each is at its own sign, which
/// shines in the moonlight.
/// </summary>
public sealed class PointerManager_317 : SlidingBoard
{
    /// <summary>The three plates of the grating, in any order.</summary>
    public MovableObject_317[] tiles = [];
    public SolvingManager solvingManager1 = null!;

    [Flag(FlagUse.Written)]
    public string saveString = "";

    /// <summary>Whether moonlight shows the signs. The plates can't be moved before.</summary>
    public bool CanPlay => solvingManager1.CanShowSolvingCanvas;

    public override bool AcceptsInput => CanPlay && base.AcceptsInput;

    protected internal override PuzzleHost? Host => solvingManager1;
    protected override string SolvedFlag => saveString;

    /// <summary>No delay if the player has solved the puzzle. After a skip, the player sees the solved grating for a second.</summary>
    protected override float CompletionDelaySeconds => solvingManager1.IsSkipped ? 1 : 0;

    protected override IReadOnlyList<SlidingPiece> Pieces => tiles;

    protected override void SetSolvedState()
    {
        foreach (MovableObject_317 tile in tiles)
            SetPlace(tile, tile.finalPos);
    }

    protected override void OnMoveFinished(SlidingPiece piece)
    {
        if (tiles.All(static tile => tile.curPos == tile.finalPos))
            Solve();
    }
}
