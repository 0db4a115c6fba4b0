using System.Numerics;
using Engine;
using Quor_Common;

namespace Tarnholt.level18;

/// <summary>
/// Scenery cases on a deck, each as long as two places. They slide one place at a time, also cornerwise, and every one wants to stand in its outline.
/// </summary>
public sealed class WyxLevel18Manager : LevelPuzzle
{
    private const float Speed = 5;

    public Tile[] tiles = [];

    /// <summary>The layers of places and cases, and of nothing else.</summary>
    public int TileMask;

    public AudioManager? audioManager;
    public PuzzleManager puzzleManager = null!;

    private bool _showsWays;

    /// <summary>The next swipe counts.</summary>
    public bool CanPlay => IsTouchable;

    protected internal override PuzzleHost? Host => puzzleManager;
    protected override string SolvedFlag => "BG3_PuzzleCompleted";
    protected override float CompletionDelaySeconds => 0.5f;

    public void SetCanPlay(bool value) => IsPaused = !value;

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

    /// <summary>Who leaves finds the cases as they had slid.</summary>
    protected override void Disabled() => Leave();

    private void WinCheck()
    {
        if (Array.TrueForAll(tiles, static tile => tile.IsPlaced))
            Solve();
    }
}
