namespace Quor_Common.Quor_Level_731;

/// <summary>The prisms' rack. Each prism has a slot with a rim in its colour, at the other end of its rail.</summary>
public sealed class PointerManager_731 : SlidingBoard
{
    public MovableObject_731[] tiles = [];
    public SolvingManager solvingManager1 = null!;

    protected internal override PuzzleHost? Host => solvingManager1;
    protected override string SolvedFlag => "bg3customsolvingcompleted";

    /// <summary>Whoever has swiped has seen it; whoever has paid wants to.</summary>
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
