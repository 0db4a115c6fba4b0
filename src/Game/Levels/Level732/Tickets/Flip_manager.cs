using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_732.SG1;

/// <summary>
/// The puzzle of the torn tickets: twelve half tickets lie face down. The player turns over two at a time. Halves that belong together stay face up; after a
/// mistake, all halves are turned face down again. Solved when all are face up.
/// </summary>
public sealed class Flip_manager : LevelPuzzle
{
    private const float MistakeSeconds = 0.5f; // How long two wrong halves stay face up.

    /// <summary>The half tickets.</summary>
    public Piece_flip[] woodPices = [];

    /// <summary>Plays sounds by their index. 0: a ticket is turned.</summary>
    public AudioManager? ClickSound;

    public SolvingManager solvmanage = null!;

    private Piece_flip? _first; // The half that was turned over first, while the player looks for the other one.
    private bool _isFlippingBack;

    protected internal override PuzzleHost? Host => solvmanage;
    protected override string SolvedFlag => "BG_1_cusSolvingcom";

    protected internal override bool IsMoving => base.IsMoving || _isFlippingBack;

    /// <summary>All, because a missing half would pair the next two wrongly, and a mistake costs all pairs.</summary>
    protected override int MaxEarlyTouches => woodPices.Length;

    /// <summary>Pauses the puzzle of the torn tickets, or continues it.</summary>
    /// <param name="isPaused">True pauses it, contrary to what the method's name says.</param>
    public void CanPlay(bool isPaused) => IsPaused = isPaused;

    /// <summary>Turns a half ticket face up. Does nothing if it is so already, or while any half is turning. Called when the player taps it.</summary>
    internal void Turn(Piece_flip card)
    {
        if (card.isFlipped || !AcceptsTouch(() => Turn(card)))
            return;
        ClickSound?.StartPlayingAudio(0);
        Flip(card, () => SelectedCard(card));
    }

    protected override void Prepare()
    {
        foreach (Piece_flip card in woodPices)
            card.Node.Get<Button>()?.AddUse(() => !card.isFlipped, card.woodPiceClick);
    }

    protected override void SetInitialState()
    {
        _first = null;
        _isFlippingBack = false;
        foreach (Piece_flip card in woodPices)
            card.SetOpen(false);
    }

    protected override void SetSolvedState()
    {
        foreach (Piece_flip card in woodPices)
            card.SetOpen(true);
    }

    protected override float AnimateSkip()
    {
        _first = null;
        _isFlippingBack = false;
        foreach (Piece_flip card in woodPices)
        {
            card.Match();
            card.Node.Scale = Vector2.One; // The half may have been stopped in the middle of a turn.
            if (!card.isFlipped)
                Flip(card);
            else
                card.ShowSide();
        }

        return 2 * Piece_flip.HalfTurnSeconds;
    }

    /// <summary>Resets the puzzle when the player leaves it, unless it is solved: all pairs have to be found in one go.</summary>
    protected override void Disabled() => Leave();

    /// <summary>Turns a half ticket over: it gets narrow, changes its picture, and gets wide again.</summary>
    /// <param name="shown">Called when the half shows its other side.</param>
    private void Flip(Piece_flip card, Action? shown = null)
    {
        card.isFlipped = !card.isFlipped;
        TrackMove(card.Narrow()).Then(() =>
        {
            card.ShowSide();
            TrackMove(card.Widen());
            shown?.Invoke();
        });
    }

    /// <summary>
    /// Compares a half ticket with the one that was turned before, if it is the second of two. If they differ, turns all face down. Called when it lies face
    /// up.
    /// </summary>
    private void SelectedCard(Piece_flip card)
    {
        if (_first is not { } first)
        {
            _first = card;
            return;
        }

        _first = null;
        if (first.value != card.value)
        {
            _isFlippingBack = true;
            Run(TurnAllBack());
            return;
        }

        first.Match();
        card.Match();
        if (Array.TrueForAll(woodPices, static other => other.isMatched))
            Solve();
    }

    private IEnumerator<Wait?> TurnAllBack()
    {
        yield return Wait.Seconds(MistakeSeconds);
        foreach (Piece_flip card in woodPices)
        {
            card.Unmatch();
            if (card.isFlipped)
                Flip(card);
        }

        _isFlippingBack = false;
    }
}
