using Engine;

namespace Quor.Common.Quor_Level_Yrk_16_Puzzle_01;

/// <summary>
/// The star dial: a disc turns within a ring. An animal is complete when both its halves lie in its own window, and only the first that is still
/// missing counts.
/// </summary>
public sealed class Manager : Quor_Common.LevelPuzzle
{
    private const float Step = 45, TurnSeconds = 0.5f, GlowSeconds = 1;

    public Buttons leftBtn = null!;
    public Buttons rightBtn = null!;

    /// <summary>Both discs and the halves on them, gone when the dial is skipped: then the windows show whole animals.</summary>
    public Node[] allPieces = [];

    /// <summary>In the order in which they count.</summary>
    public Pieces[] pieces = [];

    // The layers of the zones on the disc and on the ring.
    public int Wlayer;
    public int TFlayer;

    /// <summary>A disc that turns.</summary>
    public Quor_Common.AudioManager? audioManager;

    private bool _isGlowing;

    public bool CanTurn => IsTouchable && !_isGlowing;

    protected override string SolvedFlag => "BG3puzzleHasCompleted";

    public void Turn(Node disc)
    {
        if (!CanTurn)
            return;
        audioManager?.StartPlayingAudio(0);
        float end = MathF.Round((disc.Turn + Step) / Step) * Step;
        TrackMove(disc.TurnBy(end - disc.Turn, TurnSeconds, Ease.Linear)).Then(CheckDepth);
    }

    protected override void StopMoving()
    {
        base.StopMoving();
        _isGlowing = false;
    }

    protected override void SetInitialState()
    {
        leftBtn.rotateObject.Turn = rightBtn.rotateObject.Turn = 0;
        foreach (Node half in allPieces)
            half.Show();
        foreach (Pieces piece in pieces)
            piece.Forget();
    }

    protected override void SetSolvedState()
    {
        foreach (Node half in allPieces)
            half.Hide();
        foreach (Pieces piece in pieces)
            piece.Complete();
    }

    protected override void Prepare() => SetInitialState();

    /// <summary>Who leaves finds the sky as it was.</summary>
    protected override void Disabled() => Leave();

    private void CheckDepth()
    {
        foreach (Pieces piece in pieces)
        {
            if (piece.isCrt)
                continue;
            if (!piece.IsRight())
                return;
            piece.TakeHalves();
            piece.Complete();
            Run(Glow(piece));
        }

        Solve();
    }

    private IEnumerator<Wait?> Glow(Pieces piece)
    {
        _isGlowing = true;
        piece.glow1.Show();
        yield return Wait.Seconds(GlowSeconds);
        piece.glow1.Hide();
        _isGlowing = false;
    }
}
