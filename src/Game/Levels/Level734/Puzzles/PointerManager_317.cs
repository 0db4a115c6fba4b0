using Engine;

namespace Quor_Common.Quor_Level_734;

/// <summary>The grating: each plate slides along the iron anchor to where its sign shines.</summary>
public sealed class PointerManager_317 : SlidingBoard
{
    public MovableObject_317[] tiles = [];
    public SolvingManager solvingManager1 = null!;

    [Flag(FlagUse.Written)] public string saveString = "";

    /// <summary>There is moonlight to see by.</summary>
    public bool CanPlay => solvingManager1.CanShowSolvingCanvas;

    public override bool AcceptsInput => CanPlay && base.AcceptsInput;

    protected internal override PuzzleHost? Host => solvingManager1;
    protected override string SolvedFlag => saveString;

    /// <summary>Whoever has swiped has seen it; whoever has paid wants to.</summary>
    protected override float CompletionDelaySeconds => solvingManager1.IsSkipped ? 1 : 0;

    protected override IReadOnlyList<SlidingPiece> Pieces => tiles;

    protected override void SetSolvedState()
    {
        foreach (MovableObject_317 tile in tiles)
            SetPlace(tile, tile.finalPos);
    }

    protected override void OnMoveFinished(SlidingPiece piece) => SolveIfRight();

    /// <summary>The last plate may have arrived while nobody looked.</summary>
    protected override void Enabled() => SolveIfRight();

    /// <summary>Who looks elsewhere finds the plates where they were left; one that was on its way has arrived.</summary>
    protected override void Disabled()
    {
        if (!IsMoving)
            return;
        StopMoving();
        foreach (MovableObject_317 tile in tiles)
            SetPlace(tile, tile.curPos);
    }

    private void SolveIfRight()
    {
        if (tiles.All(static tile => tile.curPos == tile.finalPos))
            Solve();
    }
}
