using Engine;

namespace Quor.Common.Quor_Level_Yrk_16_Puzzle_01;

/// <summary>
/// The puzzle of the star dial. A disc turns within a ring; the disc has the front halves of three animals, the ring their hind halves. An animal is complete
/// when both halves lie in the window that has its shadow. The animals have to be completed one after the other. Solved when all three are complete.
/// </summary>
public sealed class Manager : Quor_Common.LevelPuzzle
{
    private const float StepDegrees = 45, TurnSeconds = 0.5f, GlowSeconds = 1;

    // The buttons that turn the disc and the ring.
    public Buttons leftBtn = null!;
    public Buttons rightBtn = null!;

    /// <summary>
    /// The disc and the ring of the star dial, with everything on them. Hidden in the solved state, in which each window shows its whole animal.
    /// </summary>
    public Node[] allPieces = [];

    /// <summary>One window for each animal, in which its two halves have to meet. They are in the order in which the animals have to be completed.</summary>
    public Pieces[] pieces = [];

    // Masks of the physics layers on which the pictures on the disc and on the ring lie.
    public int Wlayer;
    public int TFlayer;

    /// <summary>Plays sounds by their index. 0: the disc or the ring turns.</summary>
    public Quor_Common.AudioManager? audioManager;

    private bool _isGlowing; // True while the light of an animal that was just completed is shown.

    protected internal override bool IsMoving => base.IsMoving || _isGlowing;
    protected override string SolvedFlag => "BG3puzzleHasCompleted";

    /// <summary>Turns the disc or the ring of the star dial by 45°, anticlockwise.</summary>
    public void Turn(Node disc)
    {
        audioManager?.StartPlayingAudio(0);
        float end = MathF.Round((disc.Turn + StepDegrees) / StepDegrees) * StepDegrees;
        TrackMove(disc.TurnBy(end - disc.Turn, TurnSeconds, Ease.Linear)).Then(CheckWindows);
    }

    protected override void StopMoving()
    {
        base.StopMoving();
        CancelCalls(EndGlow);
        EndGlow();
    }

    protected override void SetInitialState()
    {
        leftBtn.rotateObject.Turn = rightBtn.rotateObject.Turn = 0;
        foreach (Node half in allPieces)
            half.Show();
        foreach (Pieces piece in pieces)
            piece.Clear();
    }

    protected override void SetSolvedState()
    {
        foreach (Node half in allPieces)
            half.Hide();
        foreach (Pieces piece in pieces)
            piece.Complete();
    }

    protected override void Prepare() => SetInitialState();

    /// <summary>
    /// Completes the next animal if both its halves lie in its window, then the one after it, and so on. Solves the puzzle once all are complete.
    /// </summary>
    private void CheckWindows()
    {
        foreach (Pieces piece in pieces)
        {
            if (piece.isCrt)
                continue;
            if (!piece.IsRight())
                return;
            piece.HideHalves();
            piece.Complete();
            piece.glow1.Show();
            _isGlowing = true;
            CancelCalls(EndGlow);
            Later(GlowSeconds, EndGlow); // Runs even if the player has left the puzzle meanwhile.
        }

        Solve();
    }

    private void EndGlow()
    {
        _isGlowing = false;
        foreach (Pieces piece in pieces)
            piece.glow1.Hide();
    }
}
