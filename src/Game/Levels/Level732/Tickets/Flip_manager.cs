using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_732.SG1;

/// <summary>Torn tickets, face down. Two halves that belong together stay open; one mistake, and all are turned back.</summary>
public sealed class Flip_manager : LevelPuzzle
{
    private const float SecondsToSee = 0.5f;

    public Piece_flip[] woodPices = [];

    /// <summary>0: a ticket is turned.</summary>
    public AudioManager? ClickSound;

    public SolvingManager solvmanage = null!;

    private Piece_flip? _first;
    private bool _isFlippingBack;

    protected internal override PuzzleHost? Host => solvmanage;
    protected override string SolvedFlag => "BG_1_cusSolvingcom";

    private bool AcceptsInput => IsTouchable && !_isFlippingBack;

    /// <param name="value">Yes refuses touches, no allows them.</param>
    public void CanPlay(bool value) => IsPaused = value;

    internal void Turn(Piece_flip card)
    {
        if (!AcceptsInput || card.isFlipped)
            return;
        ClickSound?.StartPlayingAudio(0);
        Flip(card, () => SelectedCard(card));
    }

    protected override void Prepare()
    {
        foreach (Piece_flip card in woodPices)
            card.Node.Get<Button>()?.AddUse(() => AcceptsInput && !card.isFlipped, card.woodPiceClick);
    }

    protected override void SetInitialState()
    {
        _first = null;
        _isFlippingBack = false;
        foreach (Piece_flip card in woodPices)
            card.Lie(false);
    }

    protected override void SetSolvedState()
    {
        foreach (Piece_flip card in woodPices)
            card.Lie(true);
    }

    protected override float AnimateSkip()
    {
        _first = null;
        _isFlippingBack = false;
        foreach (Piece_flip card in woodPices)
        {
            card.Match();
            card.Node.Scale = Vector2.One; // It may have been stopped in the middle of a turn.
            if (!card.isFlipped)
                Flip(card);
            else
                card.ShowSide();
        }

        return 2 * Piece_flip.HalfTurn;
    }

    /// <summary>Who leaves finds all of them face down.</summary>
    protected override void Disabled() => Leave();

    /// <summary>It is narrow in the middle of its turn; then it shows its other side.</summary>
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
        yield return Wait.Seconds(SecondsToSee);
        foreach (Piece_flip card in woodPices)
        {
            card.Unmatch();
            if (card.isFlipped)
                Flip(card);
        }

        _isFlippingBack = false;
    }
}
