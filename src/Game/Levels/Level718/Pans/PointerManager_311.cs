using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>The stove: pans slide along grooves, and a burner under a pan goes out. When all are out, the pot cools.</summary>
public sealed class PointerManager_311 : SlidingBoard
{
    public MovableObject_311[] tiles = [];

    /// <summary>The burning burners.</summary>
    public List<Node> Power = [];

    /// <summary>Rises from a burner that goes out: it stays out, though the pan moves on.</summary>
    public Particles? steam;

    /// <summary>Their layers, and nothing else's.</summary>
    public int LayerMask;

    /// <summary>A pan that slides.</summary>
    public AudioManager? managertwoaudio;

    [IdOf(typeof(HintClueObjects))] public int HindID = -1;

    public SolvingManager solvingManager = null!;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "BG2SolvingHasCompleted";
    protected override int SolvedHint => HindID;

    /// <summary>Whoever has swiped has seen it; whoever has paid wants to.</summary>
    protected override float CompletionDelaySeconds => solvingManager.IsSkipped ? 1 : 0;

    protected override IReadOnlyList<SlidingPiece> Pieces => tiles;

    protected override void OnMoveStarted(SlidingPiece piece)
    {
        base.OnMoveStarted(piece);
        managertwoaudio?.StartPlayingAudio(0);
    }

    protected override void SetInitialState()
    {
        base.SetInitialState();
        foreach (Node burner in Power)
            burner.Show();
    }

    protected override void SetSolvedState()
    {
        foreach (MovableObject_311 tile in tiles)
            SetPlace(tile, tile.finalPos);
        foreach (Node burner in Power)
            burner.Hide();
    }

    /// <summary>A burner under it goes out.</summary>
    protected override void OnMoveFinished(SlidingPiece piece)
    {
        if (App.Physics.At(((MovableObject_311)piece).player.WorldPosition, LayerMask) is { } burner)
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
