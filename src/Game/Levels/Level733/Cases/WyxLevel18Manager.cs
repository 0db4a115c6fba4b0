using System.Numerics;
using Engine;
using Quor_Common;

namespace Tarnholt.level18;

/// <summary>
/// The puzzle of the scenery cases. Five cases, each as long as two places, have slid over a deck, which is seen from above. A swipe pushes a case, also
/// diagonally. Solved when each case stands in its outline.
/// </summary>
public sealed class WyxLevel18Manager : LevelPuzzle
{
    private const float Speed = 5;

    /// <summary>The five scenery cases, in any order.</summary>
    public Tile[] tiles = [];

    /// <summary>Mask of the physics layers that hold the places, the cases and the mast, and nothing else.</summary>
    public int TileMask;

    public AudioManager? audioManager;
    public PuzzleManager puzzleManager = null!;

    private bool _showsWays; // Whether the arrows round the cases are shown.

    /// <summary>Whether the player can push a scenery case now.</summary>
    public bool CanPlay => IsTouchable;

    protected internal override PuzzleHost? Host => puzzleManager;
    protected override string SolvedFlag => "BG3_PuzzleCompleted";
    protected override float CompletionDelaySeconds => 0.5f;

    public void SetCanPlay(bool value) => IsPaused = !value;

    /// <summary>Moves a scenery case, without checking whether the place is free. When the case has arrived, checks whether the puzzle is solved.</summary>
    /// <param name="place">Where the case's middle goes, in the world.</param>
    internal void Glide(Tile tile, Vector2 place)
    {
        audioManager?.StartPlayingAudio(0);
        float seconds = Vector2.Distance(tile.Node.WorldPosition, place) / Speed;
        TrackMove(tile.Node.MoveToWorld(place, seconds, Ease.Linear)).Then(() =>
        {
            tile.IsPlacedFunc();
            WinCheck();
        });
    }

    protected override void EachFrame()
    {
        if (_showsWays == CanPlay)
            return;
        _showsWays = CanPlay;
        Array.ForEach(tiles, tile => tile.ShowWays(_showsWays));
    }

    protected override void SetInitialState()
    {
        Array.ForEach(tiles, static tile => tile.Restart());
        _showsWays = false;
    }

    protected override void SetSolvedState() => Array.ForEach(tiles, static tile => tile.Skip());

    private void WinCheck()
    {
        if (Array.TrueForAll(tiles, static tile => tile.IsPlaced))
            Solve();
    }
}
