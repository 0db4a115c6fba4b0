namespace Quor_Common.Quor_Level_731;

/// <summary>The prisms' rack. Each prism has a slot with a rim in its colour, at the other end of its rail.</summary>
public sealed class PointerManager_731 : SlidingBoard
{
    public MovableObject_731[] tiles = [];
    public SolvingManager solvingManager1 = null!;

    protected internal override PuzzleHost? Host => solvingManager1;
    protected override string SolvedFlag => "bg3customsolvingcompleted";

    /// <summary>Whoever has swiped has seen it; whoever has paid wants to.</summary>
    protected override float FinishSeconds => solvingManager1.IsSkipped ? 1 : 0;

    protected override IReadOnlyList<SlidingPiece> Pieces => tiles;

    protected override void Depart(SlidingPiece piece)
    {
        base.Depart(piece);
        ((MovableObject_731)piece).glowObject.Hide();
    }

    protected override void Arrive(SlidingPiece piece)
    {
        ((MovableObject_731)piece).ShowGlow();
        if (Array.TrueForAll(tiles, static tile => tile.IsHome))
            Solve();
    }

    protected override void PutToStart()
    {
        base.PutToStart();
        ShowGlows();
    }

    protected override void PutToEnd()
    {
        foreach (MovableObject_731 tile in tiles)
            Put(tile, tile.finalPos);
        ShowGlows();
    }

    private void ShowGlows()
    {
        foreach (MovableObject_731 tile in tiles)
            tile.ShowGlow();
    }
}
