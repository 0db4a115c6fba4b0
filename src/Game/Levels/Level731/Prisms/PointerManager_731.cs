namespace Quor_Common.Quor_Level_731;

/// <summary>
/// The puzzle of the prisms: four coloured prisms slide from slot to slot along the rails of a rack. Solved when each is in the slot with a rim of its colour.
/// </summary>
public sealed class PointerManager_731 : SlidingBoard
{
    /// <summary>The four prisms, in any order.</summary>
    public MovableObject_731[] tiles = [];
    public SolvingManager solvingManager1 = null!;

    protected internal override PuzzleHost? Host => solvingManager1;
    protected override string SolvedFlag => "bg3customsolvingcompleted";

    /// <summary>No delay if the player has solved the puzzle. After a skip, the player sees the solved rack for a second.</summary>
    protected override float CompletionDelaySeconds => solvingManager1.IsSkipped ? 1 : 0;

    protected override IReadOnlyList<SlidingPiece> Pieces => tiles;

    protected override void OnMoveStarted(SlidingPiece piece)
    {
        base.OnMoveStarted(piece);
        ((MovableObject_731)piece).glowObject.Hide();
    }

    protected override void OnMoveFinished(SlidingPiece piece)
    {
        ((MovableObject_731)piece).ShowGlow();
        if (Array.TrueForAll(tiles, static tile => tile.IsHome))
            Solve();
    }

    protected override void SetInitialState()
    {
        base.SetInitialState();
        ShowGlows();
    }

    protected override void SetSolvedState()
    {
        foreach (MovableObject_731 tile in tiles)
            SetPlace(tile, tile.finalPos);
        ShowGlows();
    }

    private void ShowGlows()
    {
        foreach (MovableObject_731 tile in tiles)
            tile.ShowGlow();
    }
}
