using Engine;

namespace Quor_Common.Quor_Level_718;

/// <summary>
/// The puzzle of the stove: the player slides two pans along grooves. A burner goes out when a pan gets over it, and stays out. Solved when all burners are
/// out.
/// </summary>
public sealed class PointerManager_311 : SlidingBoard
{
    /// <summary>The two pans on the stove, in any order.</summary>
    public MovableObject_311[] tiles = [];

    /// <summary>The stove's burners that are on in the beginning. When one goes out, its object is hidden.</summary>
    public List<Node> Power = [];

    /// <summary>Steam that rises from a burner when it goes out.</summary>
    public Particles? steam;

    /// <summary>Bit mask of the physics layers in which the stove's burners are. By these, the burner below a pan is found.</summary>
    public int LayerMask;

    /// <summary>
    /// Plays sound 0 when a pan slides. The base class's <see cref="SlidingBoard.audioManager"/> also plays 0 then, and 1 when a burner goes out.
    /// </summary>
    public AudioManager? managertwoaudio;

    /// <summary>Id of the hint that is completed when the puzzle of the stove is solved; -1 if there is none.</summary>
    [IdOf(typeof(HintClueObjects))]
    public int HindID = -1;

    public SolvingManager solvingManager = null!;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "BG2SolvingHasCompleted";
    protected override int SolvedHint => HindID;

    /// <summary>1 after a skip, so that the player sees the solved puzzle; 0 if the player solved it, and so has seen it already.</summary>
    protected override float CompletionDelaySeconds => solvingManager.IsSkipped ? 1 : 0;

    protected override IReadOnlyList<SlidingPiece> Pieces => tiles;
    protected override bool FindsWay => false;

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

    /// <summary>Puts out the burner below the pan that has moved, and solves the puzzle if no burner is on any more.</summary>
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
