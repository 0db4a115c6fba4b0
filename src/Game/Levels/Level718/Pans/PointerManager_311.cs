using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>The stove: pans slide along grooves, and a burner under a pan goes out. When all are out, the pot cools.</summary>
public sealed class PointerManager_311 : LevelPuzzle
{
    public List<Wayobserver> grids = [];
    public MovableObject_311[] tiles = [];

    /// <summary>Where the places of <see cref="grids"/> lie, in their order.</summary>
    public Node[] points = [];

    /// <summary>The burning burners.</summary>
    public List<Node> Power = [];

    /// <summary>Rises from a burner that goes out: it stays out, though the pan moves on.</summary>
    public Particles? steam;

    /// <summary>Their layers, and nothing else's.</summary>
    public int LayerMask;

    /// <summary>A pan that sets off, and a burner that goes out.</summary>
    public AudioManager? audioManager;

    /// <summary>A pan that slides.</summary>
    public AudioManager? managertwoaudio;

    [IdOf(typeof(HintClueObjects))] public int HindID = -1;

    public SolvingManager solvingManager = null!;

    /// <summary>The next swipe counts.</summary>
    public bool CanMove => IsTouchable;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "BG2SolvingHasCompleted";
    protected override int SolvedHint => HindID;

    /// <summary>Whoever has swiped has seen it; whoever has paid wants to.</summary>
    protected override float FinishSeconds => solvingManager.IsSkipped ? 1 : 0;

    public void MoveTile(MovableObject_311 tile, Swipe swipe)
    {
        Wayobserver from = grids[tile.curPos];
        if (!CanMove || from.Next(swipe) is not (>= 0 and var next) || !grids[next].isFree)
            return;
        from.isFree = true;
        grids[next].isFree = false;
        tile.curPos = next;
        audioManager?.StartPlayingAudio(0);
        managertwoaudio?.StartPlayingAudio(0);
        Vector2 place = points[next].WorldPosition;
        float way = Vector2.Distance(tile.Node.WorldPosition, place);
        Move(tile.Node.MoveToWorld(place, way / tile.smoothingFactor, Ease.InOutSine)).Then(() => PutOut(tile));
    }

    protected override void PutToStart()
    {
        foreach (Wayobserver place in grids)
            place.isFree = true;
        foreach (MovableObject_311 tile in tiles)
            Put(tile, tile.startpos);
        foreach (Node burner in Power)
            burner.Show();
    }

    protected override void PutToEnd()
    {
        foreach (MovableObject_311 tile in tiles)
            Put(tile, tile.finalPos);
        foreach (Node burner in Power)
            burner.Hide();
    }

    protected override void Prepare() => PutToStart();

    /// <summary>Who leaves finds the pans where they were in the beginning.</summary>
    protected override void Disabled() => Restart();

    private void Put(MovableObject_311 tile, int place)
    {
        tile.curPos = place;
        tile.Node.WorldPosition = points[place].WorldPosition;
        grids[place].isFree = false;
    }

    private void PutOut(MovableObject_311 tile)
    {
        if (App.Physics.At(tile.player.WorldPosition, LayerMask) is { } burner)
        {
            audioManager?.StartPlayingAudio(1);
            burner.Node.Hide();
            steam?.Node.WorldPosition = burner.Node.WorldPosition;
            steam?.Play();
        }

        if (!Power.Exists(static burner => burner.IsOn))
            Solve();
    }
}
